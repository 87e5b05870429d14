import { Component, computed, inject, input } from '@angular/core';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { CurrencyService } from '../data/currency.service';
import { consumptionChange, costChange } from './change-texts';

@Component({
  selector: 'app-cost-simulator-summary-card',
  imports: [CardComponent, CardTitleComponent],
  template: `
    <app-card [showShadow]="false">
      <app-card-title i18n>Spendings</app-card-title>
      <dl aria-live="polite" aria-atomic="true">
        <div>
          <dt i18n>Consumption</dt>
          <dd [class.placeholder]="!consumptionText()">{{ consumptionText() || '–' }}</dd>
        </div>
        <div>
          <dt i18n>Spendings</dt>
          <dd class="amount" [class.placeholder]="!costsText()" [class.rises]="(costs() ?? 0) > 0">
            {{ costsText() || '–' }}
          </dd>
        </div>
      </dl>
    </app-card>
  `,
  styles: `
    dl {
      display: flex;
      flex-wrap: wrap;
      gap: 12px 16px;
      margin: 0;
    }
    dl > div {
      flex: 1 1 0;
    }
    dt {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    dd {
      margin: 0;
      font: 400 min(1.5rem, 40px) / min(2.5rem, 56px) var(--kvd-font);
      white-space: nowrap;
    }
    .amount {
      font-size: min(2.125rem, 48px);
      color: #21a85f;
    }
    .rises {
      color: #ff2b00;
    }
    .placeholder {
      font-weight: 300;
      color: var(--color-text-secondary);
    }
  `,
})
export class CostSimulatorSummaryCardComponent {
  readonly consumption = input<number>();
  readonly consumptionUnit = input<string>();
  /** In cents. */
  readonly costs = input<number>();

  private readonly currency = inject(CurrencyService).currency;

  protected readonly consumptionText = computed(() => {
    const change = this.consumption();
    return change === undefined ? '' : consumptionChange(change, this.consumptionUnit());
  });
  protected readonly costsText = computed(() => {
    const cents = this.costs();
    return cents ? costChange(cents, this.currency()) : '';
  });
}
