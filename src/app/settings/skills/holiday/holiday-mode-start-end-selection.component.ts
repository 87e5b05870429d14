/*
 * Shows the start and the end of a holiday and turns a change of either into a whole new period.
 * It keeps no dates of its own: they come in as inputs, the helpers from `holiday-mode` work out
 * the new period, and the result leaves through `dateRangeChange`. What is shown moves once the
 * parent passes the new dates back.
 */
import { Component, computed, input, output } from '@angular/core';
import { startOfDay } from 'date-fns';
import { DateTime, now } from '../../../base/time/date-time';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { HolidayPeriod, earliestEnd, movedEnd, movedStart } from './holiday-mode';
import { HolidayMomentComponent } from './holiday-moment.component';

@Component({
  selector: 'app-holiday-mode-start-end-selection',
  imports: [HolidayMomentComponent, ListComponent],
  template: `
    <app-list>
      <app-holiday-moment
        i18n-label
        label="Starts"
        [moment]="startDate()"
        [earliest]="today"
        [disabled]="startDisabled()"
        (momentChange)="moveStart($event)"
      />
      <app-holiday-moment
        i18n-label
        label="Ends"
        [moment]="endDate()"
        [earliest]="earliestEnd()"
        [disabled]="endDisabled()"
        (momentChange)="moveEnd($event)"
      />
    </app-list>
  `,
})
export class HolidayModeStartEndSelectionComponent {
  readonly startDate = input.required<DateTime>();
  readonly endDate = input.required<DateTime>();
  readonly startDisabled = input(false);
  readonly endDisabled = input(false);
  readonly dateRangeChange = output<HolidayPeriod>();

  private readonly period = computed(() => ({ startDate: this.startDate(), endDate: this.endDate() }));
  /** An earlier hour of today starts the holiday at once. */
  protected readonly today = startOfDay(now());
  /**
   * The bare name inside the arrow function is the imported helper; this field would need `this`.
   */
  protected readonly earliestEnd = computed(() => earliestEnd(this.startDate(), now()));

  protected moveStart(start: DateTime): void {
    // The whole period is passed because a new start can take the end along.
    this.dateRangeChange.emit(movedStart(this.period(), start));
  }

  protected moveEnd(end: DateTime): void {
    // The end must lie after the start and after the present, so this helper gets the time as
    // well, read when the user picks and not when the page opens.
    this.dateRangeChange.emit(movedEnd(this.period(), end, now()));
  }
}
