/*
 * Shows one moment as two buttons, one for its day and one for its time of day, and tells the
 * parent when either is changed. It keeps no moment of its own: a choice goes out through the
 * output and shows only once the parent passes a new value in. Both pickers end in choose(), which
 * joins the new half with the half that stays.
 */
import { Component, computed, input, output } from '@angular/core';
import { isSameDay, set } from 'date-fns';
import { languageFromPath } from '../../../base/languages';
import { DateTime } from '../../../base/time/date-time';
import { padTwoDigits } from '../../../base/time/day-time-helpers';
import { DatePickerDirective } from '../../../ui-kit/dates/date-picker.directive';
import { DayTimePickerDirective } from '../../../ui-kit/pickers/day-time-picker.directive';
import { DayDatePipe } from '../../../ui-kit/temperature/day-date';

/** A row with a day, which opens the calendar, and a time of day, which opens the wheels. */
@Component({
  selector: 'app-holiday-moment',
  imports: [DatePickerDirective, DayDatePipe, DayTimePickerDirective],
  template: `
    <span class="label" aria-hidden="true">{{ label() }}</span>
    <span class="values">
      <button
        type="button"
        class="value"
        appDatePicker
        [initialDate]="moment()"
        [minDate]="earliest()"
        [disabled]="disabled()"
        [attr.disabled]="disabled() ? '' : null"
        [textContent]="moment() | dayDate: dayFormat"
        (dateSelected)="choose($event, time())"
      ></button>
      <button
        type="button"
        class="value"
        aria-haspopup="dialog"
        appDayTimePicker
        [time]="time()"
        [minimumTimeInSeconds]="earliestSeconds()"
        [attr.disabled]="disabled() ? '' : null"
        [textContent]="moment() | dayDate: 'LT'"
        (timeChange)="choose(moment(), $event)"
      ></button>
    </span>
  `,
  styleUrls: ['./value-box.css', './holiday-moment.component.css'],
  host: { role: 'group', '[attr.aria-label]': 'label()', '[class.is-disabled]': 'disabled()' },
})
export class HolidayMomentComponent {
  readonly label = input.required<string>();
  readonly moment = input.required<DateTime>();
  readonly earliest = input.required<DateTime>();
  readonly disabled = input(false);
  readonly momentChange = output<DateTime>();

  protected readonly dayFormat = languageFromPath() === 'en' ? 'MMM D, Y' : 'MMM D Y';
  protected readonly time = computed(() =>
    [this.moment().getHours(), this.moment().getMinutes()].map(padTwoDigits).join(':'),
  );
  /**
   * The lower limit for the wheels counts only on the day of the earliest moment, and is 0 on
   * other days. An earliest moment at 14:30 gives (14 * 60 + 30) * 60 = 52200 seconds.
   */
  protected readonly earliestSeconds = computed(() => {
    const earliest = this.earliest();
    return isSameDay(this.moment(), earliest) ? (earliest.getHours() * 60 + earliest.getMinutes()) * 60 : 0;
  });

  protected choose(day: DateTime, time: string): void {
    const [hours, minutes] = time.split(':').map(Number);
    const chosen = set(day, { hours, minutes, seconds: 0, milliseconds: 0 });
    // The plus signs compare milliseconds; without them two date objects for the same moment would
    // count as different. Choosing the moment that is already set emits nothing.
    if (+chosen !== +this.moment()) this.momentChange.emit(chosen);
  }
}
