import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, take } from 'rxjs';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { SmartScheduleFacade } from '../../core/schedules/smart-schedule.facade';
import { injectLeave } from '../../host/navigation/leave';

/** What the pages that add and that edit a room's block share. */
@Directive({ host: { style: 'display: block; height: 100%' } })
export abstract class RoomBlockPage {
  protected readonly facade = inject(SmartScheduleFacade);
  private readonly destroyRef = inject(DestroyRef);

  /** As it was when the page opened: the editor must not change under the user's hands. */
  protected readonly scheduleDisplayData = toSignal(this.facade.scheduleDisplayData$.pipe(take(1)));
  protected readonly isLineLumo = toSignal(inject(IS_LINE_LUMO));
  protected readonly isLoading = toSignal(this.facade.isLoading$, { requireSync: true });
  protected readonly isUpdating = toSignal(this.facade.isUpdating$, { requireSync: true });
  /** From the tap until the page is gone or the change has failed, so that nothing is saved twice. */
  protected readonly isSaving = signal(false);
  protected readonly goBack = injectLeave();

  protected saveAndLeave(block: ScheduleBlock, save: () => Observable<boolean>): void {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    save()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isSaved) => {
        if (!isSaved) return this.isSaving.set(false);
        this.facade.lastUpdatedBlock = block;
        this.goBack();
      });
  }
}
