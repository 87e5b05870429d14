/*
 * Puts one of two waiting times into the shared confirm dialog: up to 40 minutes when
 * changeTakesLongTime is true, otherwise some minutes. The confirmation is only passed on, so
 * saving the offset and taking the dialog away again are up to the parent.
 */
import { Component, input, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';

/** Tells how long a new offset takes to show. */
@Component({
  selector: 'app-change-offset-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      message
      i18n-titleText
      titleText="Adjust Temperature Measurement"
      (confirmed)="confirmed.emit()"
    >
      @if (changeTakesLongTime()) {
        <p i18n>It may take up to 40 minutes for the changes to become active.</p>
      } @else {
        <p i18n>It may take some minutes for the changes to become active.</p>
      }
    </app-confirm-dialog>
  `,
  styles: ':host { display: none; }',
})
export class ChangeOffsetDialogComponent {
  readonly changeTakesLongTime = input(false);
  readonly confirmed = output();
}
