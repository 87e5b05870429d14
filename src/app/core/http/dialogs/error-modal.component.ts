import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { Component, ElementRef, afterNextRender, inject } from '@angular/core';
import { maskSecrets } from '../../../base/diagnostics/mask-secrets';
import { environment } from '../../../base/environment';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { describeDialog, nameDialog } from '../../../ui-kit/dialog/name-dialog';
import { AccountService } from '../../account/account.service';

export interface ShownError {
  status?: number;
  message?: string;
  error?: { errors?: { code?: string; title?: string }[] } | null;
}

/** What failed, with all that the support needs from a screenshot. */
@Component({
  selector: 'app-error-modal',
  imports: [ButtonComponent],
  templateUrl: './error-modal.component.html',
  styleUrl: './error-modal.component.css',
  host: { role: 'document' },
})
export class ErrorModalComponent {
  private readonly error = inject<{ error: ShownError }>(DIALOG_DATA).error;
  private readonly first = this.error?.error?.errors?.[0];
  protected readonly dialog = inject(DialogRef);
  protected readonly code = this.first?.code;
  protected readonly title = this.first?.title;
  /** A title without a status is the application's own, which says all there is to say. */
  protected readonly hasFailed = !this.title || this.error.status !== undefined;

  /** The labels are the same in every language: the support reads them. */
  protected readonly rows = [
    { label: 'home', value: inject(AccountService).homeId ?? '' },
    { label: 'version', value: environment.version },
    { label: 'date', value: new Date().toISOString() },
    { label: 'page', value: maskSecrets(location.href) },
    { label: 'message', value: maskSecrets(this.error?.message ?? '') },
    ...(this.code || this.title
      ? []
      : [{ label: 'error', value: JSON.stringify(maskSecrets(this.error?.error), null, 2) }]),
  ];

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      const dialog = host.closest('[role="dialog"]');
      nameDialog(dialog, host.querySelector('h1'));
      describeDialog(dialog, host.querySelector('h2, p'));
    });
  }
}
