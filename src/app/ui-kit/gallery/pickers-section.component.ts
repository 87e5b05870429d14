/*
 * Keeps one writable signal for each sample value that can change; the class has no methods and
 * doesn't tie the signals to each other. Where a signal's type admits null, the value may be
 * absent, and flow and date begin that way. Nothing is stored, so a new instance starts from the
 * same values again, apart from month and day, which take the time of creation.
 */
import { JsonPipe } from '@angular/common';
import { Component, signal } from '@angular/core';
import { DateInput, now } from '../../base/time/date-time';
import { DatePickerV2Component } from '../dates/date-picker-v2.component';
import { DateSliderComponent } from '../dates/date-slider.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { DayTimePickerComponent } from '../pickers/day-time-picker.component';
import { DayTimePickerDirective } from '../pickers/day-time-picker.directive';
import { TemperatureOrOffPickerComponent } from '../pickers/temperature-or-off-picker.component';
import { TemperaturePickerComponent } from '../pickers/temperature-picker.component';
import { TimePickerV2Component } from '../pickers/time-picker-v2.component';
import { DropDownListItemComponent } from '../select/drop-down-list-item.component';
import { DropDownListTriggerDirective } from '../select/drop-down-list-trigger.directive';
import { DropDownListComponent } from '../select/drop-down-list.component';
import { OptionComponent } from '../select/option.component';
import { SegmentControlItemComponent } from '../select/segment-control-item.component';
import { SegmentControlComponent } from '../select/segment-control.component';
import { SelectComponent } from '../select/select.component';

/** The kit's controls for choosing: segments, lists, wheels and dates. */
@Component({
  selector: 'app-gallery-pickers',
  imports: [
    DatePickerV2Component,
    DateSliderComponent,
    DayTimePickerComponent,
    DayTimePickerDirective,
    DropDownListComponent,
    DropDownListItemComponent,
    DropDownListTriggerDirective,
    JsonPipe,
    OptionComponent,
    SegmentControlComponent,
    SegmentControlItemComponent,
    SelectComponent,
    SvgSymbolDirective,
    TemperatureOrOffPickerComponent,
    TemperaturePickerComponent,
    TimePickerV2Component,
  ],
  templateUrl: './pickers-section.component.html',
  styleUrl: './pickers-section.component.css',
})
export class PickersSectionComponent {
  protected readonly segment = signal(0);
  protected readonly unit = signal<string | null>('kWh');
  protected readonly temperature = signal<number | null>(21.5);
  /**
   * Begins below zero and with a fraction, unlike the other numbers here.
   */
  protected readonly offset = signal<number | null>(-0.3);
  protected readonly flow = signal<number | null>(null);
  protected readonly duration = signal<number | null>(5400);
  protected readonly minutes = signal<number | null>(600);
  /**
   * A text with a leading zero in the hour, not a number or a Date.
   */
  protected readonly time = signal<string | null>('07:30');
  /**
   * now() is called once, when the component is created, so the value doesn't move on with the
   * clock. The call for day is a separate one, and the two signals change independently.
   */
  protected readonly month = signal<DateInput>(now());
  protected readonly day = signal<DateInput>(now());
  /**
   * A fixed text, neither a signal nor worked out from now().
   */
  protected readonly yearAgo = '2025-01-15';
  /**
   * Null is the start without a chosen date.
   */
  protected readonly date = signal<DateInput>(null);
}
