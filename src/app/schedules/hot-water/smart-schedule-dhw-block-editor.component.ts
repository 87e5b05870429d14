/*
 * Edits one block of the hot water's week with the heating editor. With an id the block is looked
 * up in the shared state and updated; without one the weekday decides which day receives a new
 * block. The state service does the writing and also remembers the block to return to, which the
 * week page reads when it opens.
 */
import { Component, OnInit, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Weekday, dayTypeOf } from '../../core/schedules/day-types';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { BlockPage } from '../editor/block-page';
import { HeatingRelatedBlockComponent } from '../editor/heating-related-block.component';
import { SmartScheduleDhwStateService } from './smart-schedule-dhw-state.service';

/** Adds a block to the hot water's week, or changes one. */
@Component({
  selector: 'app-smart-schedule-dhw-edit-block',
  imports: [HeatingRelatedBlockComponent],
  template: `
    @let edited = block();
    <app-smart-schedule-edit-or-add-heating-related-block
      roomType="HOT_WATER"
      [titleText]="titleText()"
      [timeBlock]="edited"
      [dayType]="dayType()"
      [showDelete]="edited?.start !== edited?.end"
      [showGeofencingControl]="false"
      [isUpdating]="isBusy() || isSaving()"
      (saveTimeBlock)="save($event)"
      (deleteBlock)="delete()"
      (goBack)="goBack()"
    />
  `,
})
export class SmartScheduleDhwBlockEditorComponent extends BlockPage implements OnInit {
  private readonly state = inject(SmartScheduleDhwStateService);

  /** The address holds one of the two. */
  readonly id = input<string>();
  /**
   * Matters only while no block is found, since a block brings its own day.
   */
  readonly weekday = input<Weekday>();

  /** As it was when the editor opened. */
  protected readonly block = computed(() => this.state.getSmartScheduleBlockById(this.id()));
  /**
   * An edited block keeps its dayType. For a new one the weekday is converted, and Monday is used
   * when neither is given.
   */
  protected readonly dayType = computed(() => this.block()?.dayType ?? dayTypeOf(this.weekday() ?? 'monday'));
  protected readonly titleText = computed(() => (this.id() ? $localize`Edit time block` : $localize`Add time block`));
  protected readonly isBusy = toSignal(this.state.isBusy$, { requireSync: true });

  /**
   * Runs here and not in the constructor because the inputs are not yet set there. Adding stores
   * null, so an older block is not taken for the one opened last.
   */
  ngOnInit(): void {
    this.state.lastOpenScheduleBlock.set(this.block() ?? null);
  }

  /**
   * The id decides between update and add, and is read only when saveAndLeave runs the function.
   */
  protected save(block: ScheduleBlock): void {
    this.saveAndLeave(block, () =>
      this.id() ? this.state.updateScheduleBlock(block) : this.state.addScheduleBlock(block),
    );
  }

  /**
   * Passes null because there is no block left to return to. The id and the day are enough for the
   * state to remove it.
   */
  protected delete(): void {
    this.saveAndLeave(null, () => this.state.deleteScheduleBlock(this.id(), this.dayType()));
  }

  /**
   * The signal takes the whole block, but the week page uses only its day and start to find it
   * again.
   */
  protected showNext(block: ScheduleBlock | null): void {
    this.state.lastOpenScheduleBlock.set(block);
  }
}
