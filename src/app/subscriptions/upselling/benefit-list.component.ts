import { Component, input } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

@Component({
  selector: 'app-benefit-list',
  imports: [SvgSymbolDirective],
  template: `
    <ul>
      @for (text of texts(); track text) {
        <li>
          <svg appSvgSymbol="checkmark" appSvgSpriteFile="sorvoUpsellingIcons" aria-hidden="true"></svg
          ><span>{{ text }}</span>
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
    span {
      align-self: center;
      min-width: 0;
      overflow-wrap: break-word;
    }
  `,
})
export class BenefitListComponent {
  readonly texts = input.required<readonly string[]>();
}
