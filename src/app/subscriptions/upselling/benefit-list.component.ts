/*
 * Draws a list of short texts, each with a check mark, or with a cross in a quieter colour when
 * the benefits are about to end.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

/**
 * Each text is its own tracking key, so the texts must differ from one another. The icons are
 * hidden from screen readers, so a heading nearby has to say that the benefits end.
 */
@Component({
  selector: 'app-benefit-list',
  imports: [SvgSymbolDirective],
  template: `
    <ul>
      @for (text of texts(); track text) {
        <li>
          @if (areEnding()) {
            <svg class="ending" appSvgSymbol="close" aria-hidden="true"></svg>
          } @else {
            <svg appSvgSymbol="checkmark" appSvgSpriteFile="sorvoUpsellingIcons" aria-hidden="true"></svg>
          }
          <span>{{ text }}</span>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 10px;
    }
    li {
      display: flex;
      gap: 10px;
    }
    svg {
      flex: none;
      color: var(--color-success);
    }
    .ending {
      color: var(--color-text-secondary);
    }
    span {
      align-self: center;
      min-width: 0;
      overflow-wrap: break-word;
    }
  `,
})
export class BenefitListComponent {
  readonly texts = input.required<readonly string[]>();
  /**
   * The transform lets the bare attribute, as the unsubscribe body writes it, count as true.
   */
  readonly areEnding = input(false, { transform: booleanAttribute });
}
