/*
 * Wraps the confirm dialog around a fixed message about the pairing time and passes its
 * confirmation on to the parent, which decides what follows.
 */
import { Component, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';

@Component({
  selector: 'app-pairing-started-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      message
      i18n-titleText
      titleText="Pairing mode will remain active for 12 hours."
      (confirmed)="confirmed.emit()"
    />
  `,
  styles: ':host { display: none; }',
})
export class PairingStartedDialogComponent {
  readonly confirmed = output();
}
