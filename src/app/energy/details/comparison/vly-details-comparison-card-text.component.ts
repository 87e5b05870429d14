/*
 * Turns one month comparison into a translated phrase. The trend picks a stem from SENTENCES, a
 * check against today's date may add "LastMonth", and the template switches on the resulting key.
 */
import { Component, computed, input } from '@angular/core';
import { isSameMonth, subMonths } from 'date-fns';
import { now, toDateTime } from '../../../base/time/date-time';
import { monthAndYear } from '../../../base/time/format-date';
import { MonthComparison } from '../../../core/energy/consumption';

const SENTENCES = { INCREASE: 'higherThan', DECREASE: 'lowerThan', SIMILAR: 'similarTo' } as const;

/** The words behind a trend chip. "Last month" is meant from today, not from the month that is shown. */
@Component({
  selector: 'app-vly-details-comparison-card-text',
  template: `
    @switch (comparisonType()) {
      @case ('higherThanLastMonth') {
        <span i18n>higher compared to <b>last month</b></span>
      }
      @case ('higherThan') {
        <span i18n
          >higher compared to <b>{{ month() }}</b></span
        >
      }
      @case ('lowerThanLastMonth') {
        <span i18n>lower compared to <b>last month</b></span>
      }
      @case ('lowerThan') {
        <span i18n
          >lower compared to <b>{{ month() }}</b></span
        >
      }
      @case ('similarToLastMonth') {
        <span i18n>similar to <b>last month</b></span>
      }
      @case ('similarTo') {
        <span i18n
          >similar to <b>{{ month() }}</b></span
        >
      }
    }
  `,
  styles: 'b { font-weight: 600; }',
})
export class VlyDetailsComparisonCardTextComponent {
  readonly data = input.required<MonthComparison>();

  protected readonly month = computed(() => monthAndYear(this.data().comparedToMonth));
  protected readonly comparisonType = computed(() => {
    const { trend, comparedToMonth } = this.data();
    // On 31 March 2025, subMonths gives 28 February, so a comparison with 2025-02-01 counts as
    // last month. One with 2024-02-01 does not and names its month.
    const isComparingToLastMonth = isSameMonth(subMonths(now(), 1), toDateTime(comparedToMonth));
    return isComparingToLastMonth ? (`${SENTENCES[trend]}LastMonth` as const) : SENTENCES[trend];
  });
}
