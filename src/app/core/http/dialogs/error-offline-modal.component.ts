import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DIALOG_V2_SLOTS } from '../../../ui-kit/dialog/dialog-v2-slots';

@Component({
  selector: 'app-error-offline-modal',
  imports: [ButtonComponent, ...DIALOG_V2_SLOTS],
  template: `
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -- a diagnostic aid -->
    <p app-dialog-v2-body i18n (click)="print()">
      Connecting to the server has failed. Please check your Internet connection.
    </p>
    <app-dialog-v2-footer>
      <button kivoButton type="button" i18n (click)="dialog.close()">OK</button>
    </app-dialog-v2-footer>
  `,
})
export class ErrorOfflineModalComponent {
  private readonly data = inject<{ error: unknown }>(DIALOG_DATA);
  protected readonly dialog = inject(DialogRef);

  protected print(): void {
    // eslint-disable-next-line no-console -- The user asks for exactly this.
    console.log(this.data.error);
  }
}
