import { Dialog, DialogConfig, DialogRef } from '@angular/cdk/dialog';
import { ComponentType } from '@angular/cdk/overlay';
import { Injectable, inject } from '@angular/core';
import { DIALOG_OPENS_MS, shield } from '../floating/shield';

/**
 * Opens any component as a modal dialog. The component injects `DIALOG_DATA` for `data` and `DialogRef` to close itself
 * with a result, which `closed` of the returned reference emits.
 */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly dialogs = inject(Dialog);

  /** Emits at once while no dialog is open. */
  readonly afterAllClosed$ = this.dialogs.afterAllClosed;

  open<R = unknown, D = unknown, C = unknown>(
    component: ComponentType<C>,
    config?: DialogConfig<D, DialogRef<R, C>>,
  ): DialogRef<R, C> {
    const dialog = this.dialogs.open<R, D, C>(component, {
      panelClass: 'app-dialog',
      backdropClass: 'dialog-backdrop',
      ariaModal: true,
      ...config,
    });
    shield(dialog.overlayRef, DIALOG_OPENS_MS);
    return dialog;
  }

  /** The open dialog that was given this `id`. */
  getDialogById<R, C>(id: string): DialogRef<R, C> | undefined {
    return this.dialogs.getDialogById<R, C>(id);
  }
}
