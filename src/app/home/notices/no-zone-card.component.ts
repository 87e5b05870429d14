import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

/** The card of a home without rooms. Who uses the home for its electricity prices alone can close it. */
@Component({
  selector: 'app-no-zone-card',
  imports: [SvgSymbolDirective],
  template: `
    <ng-content />
    @if (canClose()) {
      <button type="button" i18n-aria-label aria-label="Close" (click)="closed.emit()">
        <svg appSvgSymbol="close" aria-hidden="true"></svg>
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 16px;
      height: 100%;
      padding: 24px 20px 20px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-0);
      text-align: center;
    }
    :host ::ng-deep h2 {
      padding: 0 28px;
      font: var(--kvd-text-headline);
    }
    :host ::ng-deep .c-btn {
      margin-top: auto;
    }
    button {
      position: absolute;
      top: 0;
      right: 0;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      margin: 4px;
      border-radius: 50%;
      color: var(--color-text-secondary);
    }
    button svg {
      width: 20px;
      height: 20px;
    }
  `,
})
export class NoZoneCardComponent {
  protected readonly canClose = toSignal(inject(PublicTariffAPI).canAccessElectricityPrices$, { initialValue: false });
  readonly closed = output();
}
