/*
 * Puts a fixed question to the user and passes the answer to the parent through `confirmed` or
 * `canceled`. It neither moves the device nor closes itself: the parent does both.
 */
import { Component, input, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';

/** Asks before a move that takes the last device away from its room. */
@Component({
  selector: 'app-select-room-dialog-confirmation',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      destructive
      i18n-titleText
      titleText="Assigning device to another room"
      i18n-text
      text="Assigning the last device of a room to another room will delete the current room. Do you want to assign this device to another room and delete the current room?"
      i18n-confirmText
      confirmText="Proceed"
      [busy]="busy()"
      (confirmed)="confirmed.emit()"
      (cancelled)="canceled.emit()"
    />
  `,
  styles: ':host { display: none; }',
})
export class SelectRoomDialogConfirmationComponent {
  /**
   * Set by the parent while its request runs, and handed on to the dialog. Without a binding the
   * dialog is never busy.
   */
  readonly busy = input(false);
  readonly confirmed = output();
  readonly canceled = output();
}
