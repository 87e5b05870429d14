import { DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable } from 'rxjs';
import { ScheduleBlock } from '../../core/schedules/schedule';
import { injectLeave } from '../../host/navigation/leave';

/** What all pages share that add or edit one block of a schedule. */
@Directive({ host: { style: 'display: block; height: 100%' } })
export abstract class BlockPage {
  private readonly destroyRef = inject(DestroyRef);

  /** From the tap until the page is gone or the change has failed, so that nothing is saved twice. */
  protected readonly isSaving = signal(false);
  protected readonly goBack = injectLeave();

  /** Tells the schedule's page which block to show. */
  protected abstract showNext(block: ScheduleBlock | null): void;

  protected saveAndLeave(block: ScheduleBlock | null, save: () => Observable<boolean>): void {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    save()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isSaved) => {
        if (!isSaved) return this.isSaving.set(false);
        this.showNext(block);
        this.goBack();
      });
  }
}
