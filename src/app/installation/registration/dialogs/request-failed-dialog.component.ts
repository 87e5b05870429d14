/*
 * Fills the general confirm dialog with the words for a failed request. Confirming opens the
 * support article and then emits closed, cancelling emits closed alone. The component keeps no
 * state about being shown, so the parent has to react to closed.
 */
import { Component, input, output } from '@angular/core';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { injectOpenArticle } from './open-article';

/** Stands in a step's template when a request has failed. Both of its buttons close it. */
@Component({
  selector: 'app-request-failed-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    <app-confirm-dialog
      i18n-titleText
      titleText="Something went wrong"
      [text]="text()"
      i18n-confirmText
      confirmText="Contact Support"
      i18n-cancelText
      cancelText="Close"
      stacked
      (confirmed)="openArticle('howToContactSupport'); closed.emit()"
      (cancelled)="closed.emit()"
    />
  `,
})
export class RequestFailedDialogComponent {
  /**
   * The default speaks of checking a device; a step whose request does something else passes its
   * own text.
   */
  readonly text = input(
    $localize`The device could not be checked. Try again, or contact support if it keeps happening.`,
  );
  readonly closed = output();
  protected readonly openArticle = injectOpenArticle();
}
