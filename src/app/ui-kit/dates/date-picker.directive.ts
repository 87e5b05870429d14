import { Directive, ElementRef, effect, inject, input, output } from '@angular/core';
import { DateInput, DateTime, now } from '../../base/time/date-time';
import { CalendarOverlayBase } from './calendar-overlay-base.directive';

/** A click on the element opens the calendar. */
@Directive({
  selector: '[appDatePicker]',
  host: { '(click)': 'openCalendar(element)', 'aria-haspopup': 'dialog' },
})
export class DatePickerDirective extends CalendarOverlayBase {
  readonly initialDate = input<DateInput>(now());
  readonly dateSelected = output<DateTime>();
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    super();
    effect(() => this.value.set(this.initialDate()));
  }

  protected onSelected(date: DateTime): void {
    this.value.set(date);
    this.dateSelected.emit(date);
  }
}
