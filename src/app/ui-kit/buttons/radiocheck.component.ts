import { Component, input } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** The mark of the chosen entry in a list. */
@Component({
  selector: 'app-radiocheck',
  imports: [SvgSymbolDirective],
  template: `
    @if (checked()) {
      <svg appSvgSymbol="radiocheck" aria-hidden="true" [class.disabled]="disabled()"></svg>
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: 24px;
      height: 24px;
    }
    svg {
      display: block;
      width: 100%;
      height: 100%;
    }
    .disabled {
      opacity: 0.38;
    }
  `,
})
export class RadiocheckComponent {
  readonly checked = input(false);
  readonly disabled = input(false);
}
