/*
 * Tells the user that no address could be determined and passes the confirmation on as `dismiss`;
 * it does not hide itself, so the parent must remove it.
 */
import { Component, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

@Component({
  selector: 'app-no-address-found-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      message
      i18n-titleText
      titleText="No address found"
      i18n-text
      text="Could not determine address for current location."
      (confirmed)="dismiss.emit()"
    />
  `,
})
export class NoAddressFoundDialogComponent {
  readonly dismiss = output();
}
