/*
 * Prepares a day's periods for the schedule template, which gets them as they are and also as a
 * derived list of the optimized ones.
 */
import { Component, computed, input } from '@angular/core';
import { formatFigure } from '../../../base/format-number';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { InfoIconButtonComponent } from '../../../ui-kit/panel/info-icon-button.component';
import { SchedulePeriod } from './schedule-periods';

/** The day's schedule as a strip below the chart, and a row for each period that Equira has changed. */
@Component({
  selector: 'app-equira-schedule',
  imports: [InfoIconButtonComponent, SvgSymbolDirective],
  templateUrl: './equira-schedule.component.html',
  styleUrl: './equira-schedule.component.css',
})
export class EquiraScheduleComponent {
  readonly periods = input.required<readonly SchedulePeriod[]>();
  readonly showingSpaceHeating = input.required<boolean>();
  readonly isPastDay = input.required<boolean>();

  /**
   * An empty array drops a period without an optimization. One from 06:00 to 08:00 gets the range
   * "06:00 – 08:00", and `before` keeps the temperature from the entry itself.
   */
  protected readonly optimizations = computed(() =>
    this.periods().flatMap(({ start, end, value: { temperature, optimization } }) =>
      optimization ? [{ ...optimization, range: `${start} – ${end}`, before: temperature }] : [],
    ),
  );

  /**
   * Tests the type and not truthiness, so 0 reads as a temperature and not as "Off".
   */
  protected stateText(celsius: number | null | undefined): string {
    return typeof celsius === 'number' ? `${formatFigure(celsius)}°` : $localize`Off`;
  }
}
