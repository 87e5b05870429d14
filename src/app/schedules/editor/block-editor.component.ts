import { Component, booleanAttribute, computed, input, linkedSignal, model, output } from '@angular/core';
import { deepEqual } from '../../base/values';
import { BlockTimes, MINIMUM_BLOCK_MINUTES, endWithinDay } from '../../core/schedules/block-times';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { NEW_BLOCK_TIMES, timesProblem } from './block-time-rules';
import { ScheduleBlockTimesComponent } from './schedule-block-times.component';

/**
 * The page on which a block of any schedule is added or changed. Its content is the control of the block's value; what
 * is marked `afterTimes` follows the times. Saved times always lie within one day, whose end is "24:00".
 */
@Component({
  selector: 'app-block-editor',
  imports: [ButtonComponent, ConfirmDialogComponent, ScheduleBlockTimesComponent, SettingsPageComponent],
  templateUrl: './block-editor.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    .controls {
      display: contents;
    }
    .delete {
      margin-top: auto;
    }
  `,
})
export class BlockEditorComponent {
  readonly titleText = input.required<string>();
  /** The days on which the block holds. It stands over the times. */
  readonly daysText = input.required<string>();
  /** The times with which the editor begins. Without them it proposes the usual ones for a new block. */
  readonly start = input<string>();
  readonly end = input<string>();
  readonly minimumMinutes = input(MINIMUM_BLOCK_MINUTES);
  /** Without it, time that the block gives up goes to no other block. */
  readonly adjustsNeighbours = input(true);
  /** Something is being loaded or saved. */
  readonly busy = input(false, { transform: booleanAttribute });
  readonly canDelete = input(false, { transform: booleanAttribute });
  readonly canSave = input(true, { transform: booleanAttribute });
  /** The message of a `ScheduleBlockError`, shown as a dialog until the user dismisses it. */
  readonly refusal = model<string | null>(null);

  readonly save = output<BlockTimes>();
  readonly delete = output();
  readonly back = output();

  private readonly givenTimes = computed(() => ({
    start: this.start() ?? NEW_BLOCK_TIMES.start,
    end: endWithinDay(this.end() ?? NEW_BLOCK_TIMES.end),
  }));
  protected readonly times = linkedSignal(this.givenTimes);
  readonly hasChangedTimes = computed(() => !deepEqual(this.times(), this.givenTimes()));
  protected readonly problem = computed(() => timesProblem(this.times(), this.minimumMinutes()));
  protected readonly isSaveBlocked = computed(() => this.busy() || !this.canSave() || !!this.problem());
}
