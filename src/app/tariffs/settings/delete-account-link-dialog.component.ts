/*
 * Asks for confirmation before the customer number is unlinked. It only emits the choice: the
 * parent sends the request, reports its progress through the inputs and decides when the dialog
 * goes away.
 */
import { Component, input, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

@Component({
  selector: 'app-delete-account-link-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      i18n-titleText
      titleText="Unlink customer number"
      i18n-text
      text="Are you sure you want to unlink your kivo⁠° Energy or Kelbrix customer number? You will loose access to tariff related functionality and data."
      i18n-confirmText
      confirmText="Unlink customer number"
      destructive
      advisesCancel
      stacked
      [busy]="busy()"
      (confirmed)="deleteAccountLink.emit()"
      (cancelled)="closeDialog.emit()"
    >
      @if (failed()) {
        <p role="alert" i18n>The customer number could not be unlinked. Try again in a moment.</p>
      }
    </app-confirm-dialog>
  `,
  styles: 'p { color: var(--color-error); }',
})
export class DeleteAccountLinkDialogComponent {
  readonly busy = input(false);
  /**
   * Shows the error inside the open dialog, so the user can confirm again from there.
   */
  readonly failed = input(false);
  readonly closeDialog = output();
  /**
   * Emitted on confirmation, before anything has been deleted.
   */
  readonly deleteAccountLink = output();
}
