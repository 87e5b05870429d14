import { Component, input } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** The mark of an entry that can be chosen: an empty ring, and a tick on a disc once it is. */
@Component({
  selector: 'app-radiocheck',
  imports: [SvgSymbolDirective],
  template: `
    @if (checked()) {
      <svg appSvgSymbol="radiocheck" aria-hidden="true"></svg>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: 24px;
      height: 24px;
      border: 1.75px solid var(--color-input-border);
      border-radius: 50%;
    }
    :host(.is-checked) {
      border-color: transparent;
      color: var(--color-text-on-accent);
      background: var(--color-accent);
    }
    :host(.is-disabled) {
      opacity: 0.38;
    }
    svg {
      width: 16px;
      height: 16px;
      stroke-width: 3;
    }
  `,
  host: { '[class.is-checked]': 'checked()', '[class.is-disabled]': 'disabled()' },
})
export class RadiocheckComponent {
  readonly checked = input(false);
  readonly disabled = input(false);
}
