import { Component, input, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../../../ui-kit/dialog/confirm-dialog.component';

/** Offers to send a failed change again. Without a title the message takes its place, and so names the dialog. */
@Component({
  selector: 'app-retry-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      advisesCancel
      i18n-confirmText
      confirmText="Retry"
      [titleText]="titleText() ?? message"
      [text]="titleText() ? message : ''"
      (confirmed)="retryButtonClick.emit()"
      (cancelled)="cancelButtonClick.emit()"
    />
  `,
})
export class RetryDialogComponent {
  readonly titleText = input<string>();
  readonly retryButtonClick = output();
  readonly cancelButtonClick = output();

  protected readonly message = $localize`Changes could not be applied.`;
}
