/*
 * Shows the start and end of a block in two expandable wheel rows and emits both times together
 * whenever one of them changes. It keeps no times of its own: the parent takes the emitted pair
 * and hands it back through the inputs. The only state here is which row is open. The aria picker
 * of a row is removed while that row's wheels are open, so the same time is not offered twice.
 */
import { Component, booleanAttribute, computed, input, output, signal } from '@angular/core';
import { BlockTimes, MINIMUM_BLOCK_MINUTES, endWithinDay, midnightTime } from '../../core/schedules/block-times';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../ui-kit/lists/wheel-row.component';
import { DayTimePickerComponent } from '../../ui-kit/pickers/day-time-picker.component';
import { TimePickerAriaComponent } from '../../ui-kit/pickers/time-picker-aria.component';
import { withStart } from './block-time-rules';

/** Start and end of a block, each with its wheels. The end of the day is "24:00". */
@Component({
  selector: 'app-schedule-block-times',
  imports: [DayTimePickerComponent, ListComponent, TimePickerAriaComponent, WheelRowComponent],
  template: `
    <app-list [elevationLevel]="1">
      <app-wheel-row
        expandable
        i18n-label="Of a time block"
        label="Start"
        [value]="startTimeValue()"
        [expanded]="openRow() === 'start'"
        (expandedChange)="openRow.set($event ? 'start' : null)"
      >
        <app-day-time-picker [value]="startTimeValue()" [disabled]="disabled()" (valueChange)="changeStart($event)" />
      </app-wheel-row>
      <app-wheel-row
        expandable
        i18n-label="Of a time block"
        label="End"
        [value]="shownEnd()"
        [expanded]="openRow() === 'end'"
        (expandedChange)="openRow.set($event ? 'end' : null)"
      >
        <app-day-time-picker [value]="shownEnd()" [disabled]="disabled()" (valueChange)="changeEnd($event)" />
      </app-wheel-row>
    </app-list>
    @if (openRow() !== 'start') {
      <app-time-picker-aria
        i18n-prefixLabel="Of a time block"
        prefixLabel="Start"
        [time]="startTimeValue()"
        [stepSizeForMinutes]="step"
        [disabled]="disabled()"
        (timeChanged)="changeStart($event)"
      />
    }
    @if (openRow() !== 'end') {
      <app-time-picker-aria
        i18n-prefixLabel="Of a time block"
        prefixLabel="End"
        [time]="shownEnd()"
        [stepSizeForMinutes]="step"
        [disabled]="disabled()"
        (timeChanged)="changeEnd($event)"
      />
    }
  `,
  host: { style: 'position: relative; display: block' },
})
export class ScheduleBlockTimesComponent {
  readonly startTimeValue = input.required<string>();
  readonly endTimeValue = input.required<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly blockTimesChanged = output<BlockTimes>();

  protected readonly step = MINIMUM_BLOCK_MINUTES;
  /**
   * One value serves both rows, so opening one closes the other; null means that both are closed.
   */
  protected readonly openRow = signal<keyof BlockTimes | null>(null);
  protected readonly shownEnd = computed(() => midnightTime(this.endTimeValue()));

  /**
   * A null or empty value is ignored. The current pair and the new start go through withStart, and
   * its result is emitted, so the end may be adjusted along with the start.
   */
  protected changeStart(start: string | null): void {
    if (start)
      this.blockTimesChanged.emit(withStart({ start: this.startTimeValue(), end: this.endTimeValue() }, start));
  }

  /**
   * Keeps the start as it is and passes the picked end through endWithinDay, because the picker
   * works on the midnightTime form of the end and not on the raw input.
   */
  protected changeEnd(end: string | null): void {
    if (end) this.blockTimesChanged.emit({ start: this.startTimeValue(), end: endWithinDay(end) });
  }
}
