/*
 * Adds a block to the active schedule of a room. Nothing is rendered until the schedule snapshot
 * of RoomBlockPage has arrived; then the room's type picks the air-conditioning or the heating
 * editor. Neither gets a timeBlock, so the editor knows it is working on a new one. The finished
 * block comes back through saveTimeBlock.
 */
import { Component, input } from '@angular/core';
import { BlockDayType, ScheduleBlock } from '../../core/schedules/schedule';
import { AcBlockComponent } from './ac-block.component';
import { HeatingRelatedBlockComponent } from './heating-related-block.component';
import { RoomBlockPage } from './room-block-page';

@Component({
  selector: 'app-smart-schedule-add-block',
  imports: [AcBlockComponent, HeatingRelatedBlockComponent],
  template: `
    @if (scheduleDisplayData()?.room; as room) {
      @if (room.type === 'AIR_CONDITIONING') {
        <app-smart-schedule-edit-or-add-ac-block
          [titleText]="titleText"
          [roomId]="room.id"
          [dayType]="dayType()"
          [isLoading]="isLoading()"
          [isUpdating]="isUpdating() || isSaving()"
          (saveTimeBlock)="saveTimeBlock($event)"
          (goBack)="goBack()"
        />
      } @else {
        <app-smart-schedule-edit-or-add-heating-related-block
          [titleText]="titleText"
          [roomType]="room.type"
          [temperatureScale]="room.temperatureScale"
          [dayType]="dayType()"
          [showGeofencingControl]="!isLineLumo()"
          [isLoading]="isLoading()"
          [isUpdating]="isUpdating() || isSaving()"
          (saveTimeBlock)="saveTimeBlock($event)"
          (goBack)="goBack()"
        />
      }
    }
  `,
})
export class SmartScheduleAddBlockComponent extends RoomBlockPage {
  /** From the address. */
  readonly dayType = input.required<BlockDayType>();

  protected readonly titleText = $localize`Add time block`;

  /**
   * The request is wrapped in a function, so it is saveAndLeave that starts it. The facade also
   * receives the blocks as they were when the page opened, which are the ones the user based the
   * new block on.
   */
  protected saveTimeBlock(block: ScheduleBlock): void {
    this.saveAndLeave(block, () => this.facade.addBlockToActiveSchedule(block, this.seenBlocks()));
  }
}
