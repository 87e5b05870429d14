/*
 * Confirms and carries out the deletion of an account, together with its home when nobody else is
 * left in it. A confirmation first fetches the users again and compares them with what the dialog
 * has claimed. If that still holds, the home is deleted where needed, then the account, and then
 * the user is signed out. If it doesn't hold, the chain ends without deleting anything.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { Observable, finalize, map, of, switchMap } from 'rxjs';
import { HomeService } from '../../core/home/home.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { whenNotFound } from '../../core/http/has-status';
import { PeopleFacade } from '../../core/people/people.facade';
import { Person } from '../../core/people/person';
import { SettingsApiService } from '../../core/people/settings-api.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { ConfirmDialogComponent } from '../../ui-kit/dialog/confirm-dialog.component';

/** Asks before the signed-in account is deleted, and deletes it. The last account takes its home along. */
@Component({
  selector: 'app-delete-account-dialog',
  imports: [ConfirmDialogComponent],
  template: `
    @let words = isLastRegisteredUserInHome() ? withHome : alone;
    <app-confirm-dialog
      destructive
      stacked
      [titleText]="words.action"
      [text]="words.text"
      [confirmText]="words.action"
      [busy]="isLoading()"
      (confirmed)="deleteAccount()"
      (cancelled)="closeDialog.emit()"
    />
  `,
})
export class DeleteAccountDialogComponent {
  readonly loggedInUser = input.required<Person>();
  /**
   * Picks the wording and is the claim that deleteHomeOfLast checks before anything is deleted.
   */
  readonly isLastRegisteredUserInHome = input(false);
  readonly closeDialog = output();

  private readonly api = inject(SettingsApiService);
  private readonly people = inject(PeopleFacade);
  private readonly homeService = inject(HomeService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly signOutService = inject(SignOutService);

  protected readonly isLoading = signal(false);
  protected readonly withHome = {
    action: $localize`Delete account and home`,
    text: $localize`Deleting the last account from a Home also deletes the Home. All personal data connected to this email address will permanently be deleted and you won't be able to access your kivo\u2060° devices anymore.`,
  };
  protected readonly alone = {
    action: $localize`Delete account`,
    text: $localize`All personal data connected to this email address will be permanently deleted. You won't be able to log in to kivo\u2060° with this account anymore.`,
  };

  protected deleteAccount(): void {
    // A second confirmation during a running deletion is ignored. The flag is set before the first
    // request starts, and finalize clears it after success, refusal and failure alike.
    if (this.isLoading()) return;
    this.isLoading.set(true);
    // Read once, so that the check and the deletion concern the same person even if the input
    // changes in between.
    const user = this.loggedInUser();
    this.deleteHomeOfLast(user)
      .pipe(
        switchMap((isAgreed) => (isAgreed ? this.api.deleteUser(user).pipe(map(() => true)) : of(false))),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: (isDeleted) => {
          // The users no longer match the claim. The dialog stays open and can be confirmed again.
          if (!isDeleted) return;
          this.closeDialog.emit();
          void this.signOutService.signOut({ hasLeftHome: true });
        },
        error: (error: unknown) => {
          this.closeDialog.emit();
          this.errorModal.showHttpErrorModal(error);
        },
      });
  }

  /** Others may have joined or left meanwhile. Then nothing is deleted, and the dialog asks about what holds now. */
  private deleteHomeOfLast({ id }: Person): Observable<boolean> {
    // Taken before the request, so the answer is compared with what was claimed at the moment of
    // confirming.
    const isLast = this.isLastRegisteredUserInHome();
    // With only the own id in the list, every() gives true; if the dialog claimed a last account,
    // true === true lets the home go. With a second user it gives false, false === true fails, and
    // nothing is deleted. An empty list also counts as last. The not-found rule stands before the
    // switchMap, so it covers the fetching of users and not the deletion of the home.
    return this.people.askForUsers().pipe(
      map((users) => users.every((user) => user.id === id) === isLast),
      // An earlier attempt may have deleted the home already.
      whenNotFound(true),
      switchMap((isAsShown) =>
        isAsShown && isLast ? this.homeService.deleteHome().pipe(map(() => true)) : of(isAsShown),
      ),
    );
  }
}
