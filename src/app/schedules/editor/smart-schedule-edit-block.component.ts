/*
 * Changes or deletes one block of a room's active schedule. The id from the address is looked up
 * in the snapshot taken when the page opened, and the editor appears once both room and block are
 * found. The type of the block's own setting picks the editor. Saving and deleting both run
 * through saveAndLeave, with the request wrapped in a function.
 */
import { Component, computed, input } from '@angular/core';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { AcBlockComponent } from './ac-block.component';
import { HeatingRelatedBlockComponent } from './heating-related-block.component';
import { RoomBlockPage } from './room-block-page';

@Component({
  selector: 'app-smart-schedule-edit-block',
  imports: [AcBlockComponent, HeatingRelatedBlockComponent],
  template: `
    @let room = scheduleDisplayData()?.room;
    @let block = timeBlock();
    @if (room && block) {
      @if (block.setting.type === 'AIR_CONDITIONING') {
        <app-smart-schedule-edit-or-add-ac-block
          [titleText]="titleText"
          [roomId]="room.id"
          [timeBlock]="block"
          [dayType]="block.dayType"
          [showDelete]="showDeleteButton()"
          [isLoading]="isLoading()"
          [isUpdating]="isUpdating() || isSaving()"
          (saveTimeBlock)="editTimeBlock($event)"
          (deleteBlock)="deleteTimeBlock(block)"
          (goBack)="goBack()"
        />
      } @else {
        <app-smart-schedule-edit-or-add-heating-related-block
          [titleText]="titleText"
          [roomType]="room.type"
          [temperatureScale]="room.temperatureScale"
          [timeBlock]="block"
          [dayType]="block.dayType"
          [showDelete]="showDeleteButton()"
          [showGeofencingControl]="!isLineLumo()"
          [isLoading]="isLoading()"
          [isUpdating]="isUpdating() || isSaving()"
          (saveTimeBlock)="editTimeBlock($event)"
          (deleteBlock)="deleteTimeBlock(block)"
          (goBack)="goBack()"
        />
      }
    }
  `,
})
export class SmartScheduleEditBlockComponent extends RoomBlockPage {
  /** The block's id, from the address. */
  readonly id = input.required<string>();

  protected readonly titleText = $localize`Edit time block`;
  /**
   * Undefined while the snapshot is missing or when no block has this id; the page then renders
   * nothing. Since the snapshot is taken once, a reload in the background cannot swap the block
   * during editing.
   */
  protected readonly timeBlock = computed(() => this.seenBlocks().find(({ id }) => id === this.id()));
  /** The only block of a day runs from "00:00" to "00:00". */
  protected readonly showDeleteButton = computed(() => this.timeBlock()?.start !== this.timeBlock()?.end);

  /**
   * The facade gets the edited block together with the blocks the user saw, so it can tell the
   * change from the state it was based on.
   */
  protected editTimeBlock(block: ScheduleBlock): void {
    this.saveAndLeave(block, () => this.facade.editBlockInActiveSchedule(block, this.seenBlocks()));
  }

  /**
   * The block here is the one from the snapshot, not the editor's unsaved input. The id names what
   * to delete, and the block's dayType names the day it belongs to.
   */
  protected deleteTimeBlock(block: ScheduleBlock): void {
    this.saveAndLeave(block, () =>
      this.facade.deleteBlockFromActiveSchedule(this.id(), block.dayType, this.seenBlocks()),
    );
  }
}
