/*
 * Shows the state of one step as a small icon: a spinner while it runs, otherwise the symbol that
 * the parent names, coloured when the state is success.
 */
import { Component, input } from '@angular/core';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import type { SymbolName } from '../../../ui-kit/icons/symbol-names';

/**
 * The template and the host binding compare with these values as plain strings, so a changed value
 * must be changed there too.
 */
export enum ConnectionStateIconType {
  Spinner = 'Spinner',
  Pending = 'Pending',
  Success = 'Success',
}

@Component({
  selector: 'app-connection-state-icon',
  imports: [LoadingSpinnerComponent, SvgSymbolDirective],
  template: `
    @if (iconType() === 'Spinner') {
      <app-loading-spinner />
    } @else {
      <svg [appSvgSymbol]="svgSymbolName()" aria-hidden="true"></svg>
    }
  `,
  styles: `
    :host {
      --color: currentColor;
      --size: 20px;
      --thickness: 2px;

      display: grid;
      width: 24px;
      height: 24px;
      color: var(--color-text-secondary);
    }
    :host(.is-success) {
      color: var(--color-success);
    }
  `,
  host: { '[class.is-success]': "iconType() === 'Success'" },
})
export class ConnectionStateIconComponent {
  readonly iconType = input.required<ConnectionStateIconType>();
  /**
   * Required in every state, though the spinner branch does not read it.
   */
  readonly svgSymbolName = input.required<SymbolName>();
}
