/*
 * Shows a heating time in a card, together with a trend when no column is selected. The selection
 * comes from the service, the summary and the segment from the inputs. Time and trend both check
 * the selection first, so title, figure and trend switch together when it changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatFigure } from '../../../base/format-number';
import { isNumber } from '../../../base/values';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { TrendChipComponent } from '../../cards/trend-chip.component';
import { HeatingActivityService } from '../heating-activity.service';
import { HeatingActivitySegment } from '../running-times';
import { HeatingActivitySummary } from '../summary';

/**
 * The outer keys are the directions of a summary's trend and the inner ones the segments, as both
 * are used for the lookup below. The trend value is what the chip receives.
 */
const TRENDS = {
  BELOW: {
    trend: 'DECREASE',
    MONTH: $localize`less than the previous 30 days`,
    YEAR: $localize`less than the previous 12 months`,
  },
  ABOVE: {
    trend: 'INCREASE',
    MONTH: $localize`more than the previous 30 days`,
    YEAR: $localize`more than the previous 12 months`,
  },
  SAME: {
    trend: 'SIMILAR',
    MONTH: $localize`Same as the previous 30 days`,
    YEAR: $localize`Same as the previous 12 months`,
  },
} as const;

/** The heating time of the selected column, or else of all columns in view with their trend. */
@Component({
  selector: 'app-heating-time-and-trend',
  imports: [CardComponent, CardTitleComponent, TrendChipComponent],
  template: `
    <app-card backgroundColor="secondary-lvl-1" [showShadow]="false">
      @if (selected()) {
        <app-card-title i18n>Heating Time</app-card-title>
      } @else {
        <app-card-title i18n>Total Heating Time</app-card-title>
      }
      @if (time().minutes; as minutes) {
        <p class="time" i18n>
          <b>{{ time().hours }}</b> h <b>{{ minutes }}</b> min
        </p>
      } @else {
        <p class="time" i18n>
          <b>{{ time().hours }}</b> h
        </p>
      }
      @if (trend(); as trend) {
        <p class="trend">
          <app-trend-chip [data]="trend" showPercentage [moreIsBetter]="false" />
          {{ trend.phrase }}
        </p>
      }
    </app-card>
  `,
  styles: `
    .time b {
      font: var(--kvd-text-value);
    }
    .trend {
      display: flex;
      gap: 8px;
      align-items: center;
      margin-top: 8px;
      color: var(--color-text-secondary);
    }
    app-trend-chip {
      flex: none;
    }
  `,
})
export class HeatingTimeAndTrendComponent {
  readonly summary = input.required<HeatingActivitySummary | null>();
  readonly segment = input.required<HeatingActivitySegment>();

  /**
   * Undefined until the service's stream has emitted. Undefined and null both count as no
   * selection.
   */
  protected readonly selected = toSignal(inject(HeatingActivityService).selectedPoint$);
  protected readonly time = computed(() => {
    // The summary supplies whole hours only, so its minutes are set to 0, and the template leaves
    // out minutes that are 0: a column with 2 hours and 0 minutes shows just the hours. Without a
    // selection and a summary, hours is undefined and becomes '--'.
    const { hours, minutes } = this.selected()?.heatingTime ?? { hours: this.summary()?.totalHeatingTime, minutes: 0 };
    return { hours: isNumber(hours) ? formatFigure(hours) : '--', minutes };
  });
  protected readonly trend = computed(() => {
    const trend = this.summary()?.trend;
    // The trend belongs to the whole summary, so it would not fit the time of a single column.
    if (!trend || this.selected()) return undefined;
    // ABOVE in the MONTH segment, for example, gives the chip INCREASE and the phrase "more than
    // the previous 30 days".
    const words = TRENDS[trend.direction];
    return { value: trend.difference, trend: words.trend, phrase: words[this.segment()] };
  });
}
