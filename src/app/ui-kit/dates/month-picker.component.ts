/*
 * Offers the months and years around a date and reports a changed date when it is moved by a
 * number of months. The incoming value becomes one date signal, from which month and year are
 * derived. The list of years follows that year but is also widened by hand, so it is state of its
 * own.
 */
import { Component, computed, linkedSignal } from '@angular/core';
import { addMonths } from 'date-fns';
import { DateInput, DateTime, inHomeTimeZone, isValidDate, now } from '../../base/time/date-time';
import { monthNames } from '../../base/time/format-date';
import { EndlessList, WheelEnd } from '../pickers/endless-list';
import { PickerBaseDirective } from '../pickers/picker-base.directive';
import { PickerOptionComponent } from '../pickers/picker-option.component';
import { PickerWheelComponent } from '../pickers/picker-wheel.component';

const MONTHS = Array.from({ length: 12 }, (_, month) => month);
const YEARS_AROUND = 10;
/**
 * The length of a fresh list: 10 years before, the year itself and 10 after make 21.
 */
const YEARS_MORE = 2 * YEARS_AROUND + 1;

/**
 * Both ends are included: `range(2015, 2035)` gives 21 years.
 */
const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);

/** Month and year of a date. The day stays, unless the new month is too short for it. */
@Component({
  selector: 'app-month-picker',
  imports: [PickerOptionComponent, PickerWheelComponent],
  templateUrl: './month-picker.component.html',
  styleUrl: '../pickers/picker.css',
})
export class MonthPickerComponent extends PickerBaseDirective<DateInput> {
  /**
   * A missing or invalid value counts as the present moment, so the first move starts from today.
   */
  private readonly date = computed<DateTime>(() => (isValidDate(this.value()) ? inHomeTimeZone(this.value()) : now()));
  protected readonly month = computed(() => this.date().getMonth());
  protected readonly year = computed(() => this.date().getFullYear());
  protected readonly monthsInYear = computed(() => monthNames());
  protected readonly months = new EndlessList(MONTHS, { threshold: 36, dropped: 24 });
  protected readonly years = linkedSignal<number, number[]>({
    source: this.year,
    // A list that holds the year is kept, with all that `addYears` added. From 2015 to 2035, a
    // change to 2030 keeps the list, while 2040 gives 2030 to 2050.
    computation: (year, previous) =>
      previous?.value.includes(year) ? previous.value : range(year - YEARS_AROUND, year + YEARS_AROUND),
  });

  protected moveBy(months: number): void {
    this.report(addMonths(this.date(), months));
  }

  protected addYears(end: WheelEnd): void {
    this.years.update((years) => {
      const first = years[0];
      const last = years[years.length - 1];
      // Only the end that was reached grows: 2015 to 2035 becomes 1994 to 2035 at the top, or 2015
      // to 2056 otherwise.
      return end === 'top' ? range(first - YEARS_MORE, last) : range(first, last + YEARS_MORE);
    });
  }
}
