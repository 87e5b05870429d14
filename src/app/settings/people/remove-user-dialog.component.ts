/*
 * Asks for confirmation and then revokes one person's access through the settings API, with a
 * different question when that person is the signed-in user. A confirmed request ends with signing
 * out after removing oneself, with dropping the person from the shared list and telling the
 * parent, or with a refusal. If the backend refuses because this is the last user, the template
 * swaps the question for an error. The component doesn't hide itself: it emits, and the parent has
 * to take it away.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { Person } from '../../core/people/person';
import { SettingsApiService } from '../../core/people/settings-api.service';
import { UsersSettingsService } from '../../core/people/users-settings.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

/** Asks before a person loses access to the home, and takes it away. */
@Component({
  selector: 'app-remove-user-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    @if (displayLastUserError()) {
      <app-confirm-dialog
        message
        i18n-titleText
        titleText="Error"
        i18n-text
        text="The access of the last user cannot be revoked."
        (confirmed)="closeDialog.emit()"
      />
    } @else {
      <app-confirm-dialog
        destructive
        i18n-titleText
        titleText="Revoke access"
        i18n-confirmText
        confirmText="Revoke"
        [text]="question()"
        [busy]="isLoading()"
        (confirmed)="removeUser()"
        (cancelled)="closeDialog.emit()"
      />
    }
  `,
})
export class RemoveUserDialogComponent {
  readonly user = input.required<Person>();
  readonly removedUser = output();
  readonly closeDialog = output();

  private readonly api = inject(SettingsApiService);
  private readonly users = inject(UsersSettingsService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly signOutService = inject(SignOutService);
  private readonly ownEmail = toSignal(inject(AccountService).getCurrentUserEmail());
  /**
   * Until the account's email has been emitted, `ownEmail` is undefined and the person is treated
   * as somebody else.
   */
  private readonly isOwn = computed(() => this.user().email === this.ownEmail());

  protected readonly isLoading = signal(false);
  protected readonly displayLastUserError = signal(false);
  protected readonly question = computed(() =>
    this.isOwn()
      ? $localize`By revoking your own access to this home, you will lose access to this kivo\u2060° home.`
      : $localize`Are you sure you want to revoke access for ${this.user().name}:user: for this home? All associated mobile devices will be removed`,
  );

  protected removeUser(): void {
    // A second confirmation during a running request is dropped, so one dialog has at most one
    // removal under way.
    if (this.isLoading()) return;
    this.isLoading.set(true);
    this.api
      .removeUser(this.user().email)
      .pipe(finalize(() => this.isLoading.set(false)))
      .subscribe({
        next: () => this.onRemoved(),
        error: (error: unknown) => this.explainRefusal(error),
      });
  }

  /** The list is changed here, because the page may have been left while the request was under way. */
  private onRemoved(): void {
    // Someone who removed themselves is signed out instead, so the list is left as it is and
    // `removedUser` is not emitted.
    if (this.isOwn()) return void this.signOutService.signOut({ hasLeftHome: true });
    this.users.removeUser(this.user());
    this.removedUser.emit();
  }

  /** The request shows every failure but a 422 by itself. */
  private explainRefusal(error: unknown): void {
    // After any other failure the question stays open and can be confirmed again, since `finalize`
    // has cleared `isLoading`.
    if (!(error instanceof HttpErrorResponse) || error.status !== 422) return;
    // A null body or one without `errors` gives undefined here, which leads to the general error
    // modal below.
    const reasons = (error.error as { errors?: { code: string }[] } | null)?.errors;
    // A body of `{ errors: [{ code: 'lastUserCannotBeRemoved' }] }` switches the template to its
    // error branch, while a 422 with other codes opens the modal over the question.
    if (reasons?.some(({ code }) => code === 'lastUserCannotBeRemoved')) this.displayLastUserError.set(true);
    else this.errorModal.showHttpErrorModal(error);
  }
}
