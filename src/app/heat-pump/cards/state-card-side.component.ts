import { Component, booleanAttribute, computed, input } from '@angular/core';
import { injectElementSize } from '../../ui-kit/charts/element-size';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';

const WIDTH_BEFORE_LAYOUT = 58;
/** The head of the arrow reaches this far beyond its line. */
const ARROW_PX = 7;

/** One thing that the heat pump can heat, with the line that leads to it. While it is heated the line is an arrow. */
@Component({
  selector: 'app-state-card-side',
  imports: [SvgSymbolDirective],
  template: `
    <svg class="line" height="47" aria-hidden="true" [attr.width]="line().width"><path [attr.d]="line().path" /></svg>
    <svg appSvgSize="56px" aria-hidden="true" [appSvgSymbol]="symbol()"></svg>
    <span class="label">{{ label() }}</span>
    @if (isActive()) {
      <span class="cdk-visually-hidden" i18n="Heating or hot water|">On</span>
    } @else {
      <span class="cdk-visually-hidden" i18n="Heating or hot water|">Off</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      /* The line begins at half the height of the heat pump's picture. */
      padding-top: 30px;
      text-align: center;
      color: var(--color-text-secondary);
    }
    :host(.is-active) {
      color: #e64d00;
    }
    .line {
      align-self: flex-end;
      fill: none;
      stroke: currentColor;
    }
    :host(.is-active) .line {
      fill: currentColor;
      stroke: none;
    }
    :host(.is-mirrored) .line {
      align-self: flex-start;
      transform: scaleX(-1);
    }
    .label {
      max-width: 100%;
      font: var(--kvd-text-caption);
      overflow-wrap: anywhere;
      hyphens: auto;
    }
    /* Large text leaves the column too narrow for a word, so the label reaches below the middle of the card. */
    @container rows (max-width: 15rem) {
      .label {
        align-self: flex-start;
        width: 39cqw;
        max-width: none;
        font-size: 6cqw;
        text-align: start;
      }
      :host(.is-mirrored) .label {
        align-self: flex-end;
        text-align: end;
      }
    }
    /* The orange is too pale for small text. */
    :host(.is-active) .label {
      font-weight: 600;
      color: var(--color-text-primary);
    }
  `,
  host: { '[class.is-active]': 'isActive()', '[class.is-mirrored]': 'isMirrored()' },
})
export class StateCardSideComponent {
  private readonly size = injectElementSize();

  readonly symbol = input.required<SymbolName>();
  readonly label = input.required<string>();
  readonly isActive = input(false);
  readonly isMirrored = input(false, { transform: booleanAttribute });

  protected readonly line = computed(() => {
    const half = Math.round(this.size().width / 2) || WIDTH_BEFORE_LAYOUT;
    if (!this.isActive()) return { width: half, path: `M${half - 1} 1H9C4.58172 1 1 4.58172 1 9V46` };
    const width = half + ARROW_PX;
    return { width, path: `M${width - 1} 0H16a9 9 0 0 0-9 9V39H2l6 8 6-8H9V9a7 7 0 0 1 7-7H${width - 1}Z` };
  });
}
