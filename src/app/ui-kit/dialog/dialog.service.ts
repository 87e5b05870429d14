import { Dialog, DialogConfig, DialogRef } from '@angular/cdk/dialog';
import { ComponentType } from '@angular/cdk/overlay';
import { Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { DIALOG_OPENS_MS, shield } from '../floating/shield';

/**
 * Opens any component as a modal dialog. The component injects `DIALOG_DATA` for `data` and `DialogRef` to close itself
 * with a result, which `closed` of the returned reference emits.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly dialogs = inject(Dialog);
  private readonly injector = inject(Injector);

  /** Emits at once while no dialog is open. */
  readonly afterAllClosed$ = this.dialogs.afterAllClosed;

  open<R = unknown, D = unknown, C = unknown>(
    component: ComponentType<C>,
    config?: DialogConfig<D, DialogRef<R, C>>,
  ): DialogRef<R, C> {
    const dialog = this.dialogs.open<R, D, C>(component, {
      panelClass: 'app-dialog',
      backdropClass: 'dialog-backdrop',
      ...config,
    });
    shield(dialog.overlayRef, DIALOG_OPENS_MS);
    // The control that gets the focus may lie far below the beginning of a long text.
    afterNextRender(() => (dialog.overlayRef.overlayElement.scrollTop = 0), { injector: this.injector });
    return dialog;
  }

  /** The open dialog that was given this `id`. */
  getDialogById<R, C>(id: string): DialogRef<R, C> | undefined {
    return this.dialogs.getDialogById<R, C>(id);
  }
}
