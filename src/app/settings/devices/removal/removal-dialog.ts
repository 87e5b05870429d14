import { DestroyRef, Directive, inject, output, signal } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { injectReloadAfterChange } from '../reload-after-change';

/** What the three removal dialogs share: one removal at a time, and the way back to a freshly loaded list. */
@Directive({ host: { style: 'display: none' } })
export abstract class RemovalDialog {
  private readonly goTo = inject(GoToNavigator);
  private readonly stackRouter = inject(StackRouter);
  private readonly sync = inject(WebViewSyncService);
  private readonly owner = inject(DestroyRef);
  private readonly reloadData = injectReloadAfterChange();

  readonly canceled = output();

  protected readonly isLoading = signal(false);

  /** The device is still there when `removal$` gives false or fails; telling the user is its job. */
  protected async remove(removal$: Observable<unknown>): Promise<void> {
    if (this.isLoading()) return;
    this.isLoading.set(true);
    const outcome = await firstValueFrom(removal$).catch(() => false);
    if (outcome !== false) await this.returnToList();
    this.isLoading.set(false);
  }

  private async returnToList(): Promise<unknown> {
    // A user who has gone elsewhere meanwhile is not pulled away from there.
    if (this.owner.destroyed) return this.reloadData();
    this.sync.triggerDeviceReload();
    await this.goTo.roomsAndDevices({ replaceUrl: true });
    return this.stackRouter.reloadAndRestore('REMOVE_DEVICE_TO_RAD_NAVIGATION');
  }
}
