import { Component, booleanAttribute, computed, input, linkedSignal, output } from '@angular/core';
import { addDays, addMonths, startOfDay, startOfMonth } from 'date-fns';
import { DateInput, DateTime, inHomeTimeZone, now } from '../../base/time/date-time';
import { FormattedDatePipe } from '../../base/time/formatted-date.pipe';
import { formattedDate } from '../../base/time/format-date';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { BELOW_MIDDLE } from './calendar-overlay-base.directive';
import { DatePickerDirective } from './date-picker.directive';
import { SliderBarItemComponent } from './slider-bar-item.component';
import { SliderBarComponent } from './slider-bar.component';

/** Steps through months or days; a tap on the date opens the calendar. The owner sets the new date. */
@Component({
  selector: 'app-date-slider',
  imports: [DatePickerDirective, FormattedDatePipe, SliderBarComponent, SliderBarItemComponent, SvgSymbolDirective],
  templateUrl: './date-slider.component.html',
  styleUrls: ['./step-button.css', './date-slider.component.css'],
  host: { '[class.disabled]': 'disabled()', '[class.has-weekday]': 'format() === "weekday"' },
})
export class DateSliderComponent {
  readonly format = input<'month' | 'weekday' | 'day'>('month');
  readonly currentDate = input<DateInput>(now());
  readonly minDate = input<DateInput>();
  readonly maxDate = input<DateInput>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly currentDateChange = output<DateTime>();

  /** What was asked for last. Quick taps build on it before the owner's answer is drawn. */
  protected readonly shownDate = linkedSignal(() => this.currentDate());
  protected readonly dateUnit = computed(() => (this.format() === 'month' ? 'month' : 'day'));
  protected readonly dateFormat = computed(() => (this.format() === 'month' ? 'MMMM YYYY' : 'DD.MM.YYYY'));
  protected readonly weekday = computed(() => formattedDate(this.shownDate(), 'dddd'));
  protected readonly previousDate = computed(() => (this.compare(this.minDate()) > 0 ? this.move(-1) : undefined));
  /** Without a limit, the future stays closed. */
  protected readonly lastDate = computed(() => (this.maxDate() === undefined ? now() : this.maxDate()));
  protected readonly nextDate = computed(() => (this.compare(this.lastDate()) < 0 ? this.move(1) : undefined));
  protected readonly previousLabel = computed(() =>
    this.dateUnit() === 'month' ? $localize`Previous month` : $localize`Previous day`,
  );
  protected readonly nextLabel = computed(() =>
    this.dateUnit() === 'month' ? $localize`Next month` : $localize`Next day`,
  );
  protected readonly calendarPosition = BELOW_MIDDLE;

  protected change(date: DateTime | undefined): void {
    if (!date || this.disabled()) return;
    this.shownDate.set(date);
    this.currentDateChange.emit(date);
  }

  /** Whole months or days count. Without a limit, the present is one; a limit that is no date allows nothing. */
  private compare(limit: DateInput): number {
    const startOf = this.dateUnit() === 'month' ? startOfMonth : startOfDay;
    return (
      startOf(inHomeTimeZone(this.shownDate())).getTime() -
      startOf(limit === undefined ? now() : inHomeTimeZone(limit)).getTime()
    );
  }

  private move(steps: number): DateTime {
    return (this.dateUnit() === 'month' ? addMonths : addDays)(inHomeTimeZone(this.shownDate()), steps);
  }
}
