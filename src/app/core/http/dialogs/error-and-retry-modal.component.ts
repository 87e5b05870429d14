import { DialogRef } from '@angular/cdk/dialog';
import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DIALOG_V2_SLOTS } from '../../../ui-kit/dialog/dialog-v2-slots';

@Component({
  selector: 'app-error-and-retry-modal',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  template: `
    <h1 app-dialog-v2-header i18n>Error</h1>
    <p app-dialog-v2-body i18n>Changes could not be applied.</p>
    <app-dialog-v2-footer>
      <button kivoButton="secondary" type="button" i18n (click)="dialog.close('')">Cancel</button>
      <button kivoButton type="button" i18n (click)="dialog.close('retry')">Retry</button>
    </app-dialog-v2-footer>
  `,
})
export class ErrorAndRetryModalComponent {
  protected readonly dialog = inject<DialogRef<string>>(DialogRef);
}
