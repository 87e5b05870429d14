import { Directive, booleanAttribute, computed, input, linkedSignal, output } from '@angular/core';
import { BlockTimes, midnightTime } from '../../core/schedules/block-times';
import { BlockDayType, ScheduleBlock, ScheduleSetting } from '../../core/schedules/schedule';
import { blockDaysText } from '../widgets/schedule-texts';

/** What the editors of heated and of air-conditioned rooms share. */
@Directive({ host: { style: 'display: block; height: 100%' } })
export abstract class RoomBlockEditor {
  readonly titleText = input.required<string>();
  /** The edited block, missing for a new one. */
  readonly timeBlock = input<ScheduleBlock>();
  readonly dayType = input.required<BlockDayType>();
  readonly isLoading = input(false);
  readonly isUpdating = input(false);
  readonly showDelete = input(false, { transform: booleanAttribute });
  readonly showGeofencingControl = input(true, { transform: booleanAttribute });

  readonly saveTimeBlock = output<ScheduleBlock>();
  readonly deleteBlock = output();
  readonly goBack = output();

  protected readonly daysText = computed(() => blockDaysText(this.dayType()));
  /** The block gives way to the away settings. */
  protected readonly geolocationOverrideDisabled = linkedSignal(() => !this.timeBlock()?.geolocationOverride);

  /** Fields that only the backend knows stay with the block. */
  protected emitBlock({ start, end }: BlockTimes, setting: ScheduleSetting): void {
    this.saveTimeBlock.emit({
      ...this.timeBlock(),
      dayType: this.dayType(),
      start,
      end: midnightTime(end),
      setting,
      ...(this.showGeofencingControl() && { geolocationOverride: !this.geolocationOverrideDisabled() }),
    });
  }
}
