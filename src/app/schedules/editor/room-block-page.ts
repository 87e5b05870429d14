import { Directive, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { BlockPage } from './block-page';

/** What the pages that add and that edit a room's block share. */
@Directive()
export abstract class RoomBlockPage extends BlockPage {
  protected readonly facade = inject(SmartScheduleFacade);

  /** As it was when the page opened: the editor must not change under the user's hands. */
  protected readonly scheduleDisplayData = toSignal(this.facade.scheduleDisplayData$.pipe(take(1)));
  protected readonly seenBlocks = computed(() => this.scheduleDisplayData()?.schedule.blocks ?? []);
  protected readonly isLineLumo = toSignal(inject(IS_LINE_LUMO));
  protected readonly isLoading = toSignal(this.facade.isLoading$, { requireSync: true });
  protected readonly isUpdating = toSignal(this.facade.isUpdating$, { requireSync: true });

  protected showNext(block: ScheduleBlock | null): void {
    this.facade.lastUpdatedBlock = block;
  }
}
