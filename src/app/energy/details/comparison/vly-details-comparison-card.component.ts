/*
 * Shows how the chosen figure, cost or consumption, compares with the month before and the year
 * before. The type selects the branch of the comparison data, and each comparison present becomes
 * one row of a trend chip and its phrase. The chip is told that more is not better, so a rise
 * counts as negative.
 */
import { Component, computed, input } from '@angular/core';
import { isSameMonth } from 'date-fns';
import { DateInput, inHomeTimeZone, now } from '../../../base/time/date-time';
import { ConsumptionComparison, ConsumptionType } from '../../../core/energy/consumption';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { TrendChipComponent } from '../../cards/trend-chip.component';
import { VlyDetailsComparisonCardTextComponent } from './vly-details-comparison-card-text.component';

@Component({
  selector: 'app-vly-details-comparison-card',
  imports: [CardComponent, CardTitleComponent, TrendChipComponent, VlyDetailsComparisonCardTextComponent],
  template: `
    <app-card backgroundColor="tertiary-lvl-0" [showShadow]="false">
      <app-card-title>{{ cardTitle() }}</app-card-title>
      <div class="rows">
        @for (row of comparisonCardTextData(); track $index) {
          <app-trend-chip showPercentage [moreIsBetter]="false" [data]="{ value: row.percentage, trend: row.trend }" />
          <app-vly-details-comparison-card-text [data]="row" />
        }
      </div>
    </app-card>
  `,
  styles: `
    .rows {
      display: grid;
      grid-template-columns: min-content minmax(0, 1fr);
      gap: 8px;
      align-items: center;
    }
  `,
})
export class VlyDetailsComparisonCardComponent {
  readonly type = input.required<ConsumptionType>();
  readonly consumptionComparison = input.required<ConsumptionComparison>();
  /**
   * When left out, the current month is assumed.
   */
  readonly requestedMonth = input<DateInput>();

  protected readonly cardTitle = computed(() => {
    const isCost = this.type() === 'costInCents';
    // The current month gets the "same period" title, any other month the plain one. With today at
    // 31 March 2025, a request for 2025-03-01 reads "Your cost for the same period is", and
    // 2025-01-01 reads "Your cost is".
    if (isSameMonth(inHomeTimeZone(this.requestedMonth() ?? now()), now()))
      return isCost ? $localize`Your cost for the same period is` : $localize`Your consumption for the same period is`;
    return isCost ? $localize`Your cost is` : $localize`Your consumption is`;
  });
  protected readonly comparisonCardTextData = computed(() => {
    // The type's name differs from the data's key here: 'costInCents' reads the branch called
    // cost.
    const compared = this.consumptionComparison()[this.type() === 'costInCents' ? 'cost' : 'consumption'];
    // The month before comes first, then the year before. A missing comparison is dropped, so the
    // card may have two rows, one, or just its title.
    return [compared?.comparedToMonthBefore, compared?.comparedToYearBefore].filter((row) => !!row);
  });
}
