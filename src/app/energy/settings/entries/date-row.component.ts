import { Component, input, output } from '@angular/core';
import { DateInput } from '../../../base/time/date-time';
import { formattedDate } from '../../../base/time/format-date';
import { DatePickerV2Component } from '../../../ui-kit/dates/date-picker-v2.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';

/** A row of a list with one day of the home, written "YYYY-MM-DD"; empty while none is chosen. */
@Component({
  selector: 'app-date-row',
  imports: [DatePickerV2Component, ListItemComponent],
  template: `
    <app-list-item role="group" [attr.aria-label]="label()" [error]="error()">
      <span primary-text>{{ label() }}</span>
      <app-date-picker-v2
        item-data
        [value]="day() || null"
        [minDate]="min()"
        [maxDate]="max()"
        [error]="error()"
        (valueChange)="choose($event)"
      />
    </app-list-item>
  `,
  styleUrl: '../../../ui-kit/lists/row-divider.css',
})
export class DateRowComponent {
  readonly label = input.required<string>();
  readonly day = input.required<string>();
  readonly min = input<DateInput>();
  readonly max = input<DateInput>();
  readonly error = input(false);
  readonly dayChange = output<string>();

  protected choose(date: DateInput): void {
    this.dayChange.emit(formattedDate(date, 'YYYY-MM-DD'));
  }
}
