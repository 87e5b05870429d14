/*
 * Changes the address of the account. A save reads the current address, sends the new one and,
 * once that worked, copies the choices stored under the old address, updates the page and asks for
 * a new token. If the request fails, the account is read back, and the save still succeeds when
 * the new address is found there. Any other failure becomes an error on the control, and the text
 * below the field is derived from the control's errors.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { Observable, catchError, last, map, switchMap, tap, throwError } from 'rxjs';
import { startQuietly } from '../../base/quietly';
import { AccountService } from '../../core/account/account.service';
import { AuthService } from '../../core/sign-in/auth.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { copyStoredChoices } from './copy-stored-choices';
import { storedUser } from './stored-user';
import { UniqueEmailDirective } from './unique-email.directive';

const MESSAGES: Record<string, string> = {
  required: $localize`Enter your email address.`,
  email: $localize`Enter a valid email address.`,
  emailTaken: $localize`Another account uses this address.`,
  unknownError: $localize`The address could not be changed. Try again.`,
};

/**
 * Only the first entry of the list counts. A body of { errors: [{ code: 'emailTaken' }] } gives
 * true, while a null body or one without a list gives false and leads to the general message.
 */
const isTaken = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  (error.error as { errors?: { code?: string }[] } | null)?.errors?.[0]?.code === 'emailTaken';

/** The address with which the user signs in. */
@Component({
  selector: 'app-change-account-email',
  imports: [
    ButtonComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    ReactiveFormsModule,
    SettingsPageComponent,
    UniqueEmailDirective,
  ],
  templateUrl: './change-account-email.component.html',
})
export class ChangeAccountEmailComponent {
  private readonly account = inject(AccountService);
  private readonly auth = inject(AuthService);

  protected readonly user = storedUser();
  protected readonly currentEmail = signal('');
  protected readonly isChanged = signal(false);
  protected readonly emailControl = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  /**
   * The first error key picks the text: { required: true } shows the request to enter an address.
   * Without errors the key is undefined, the lookup finds nothing, and the text is empty. The
   * control's events also report a change of status, so errors set by a failed save show up
   * although the value stayed the same.
   */
  protected readonly errorText = toSignal(
    this.emailControl.events.pipe(map(() => MESSAGES[Object.keys(this.emailControl.errors ?? {})[0]] ?? '')),
    { initialValue: '' },
  );
  protected readonly form = editForm({
    control: this.emailControl,
    source$: this.user.user$.pipe(
      map(({ email }) => email),
      tap((email) => this.currentEmail.set(email)),
    ),
    // The former address has to be read before the change, since the stored choices are found
    // under it. The inner map carries it past the answer of the update to onChanged.
    save: (email) =>
      this.account.getCurrentUserEmail().pipe(
        switchMap((former) => this.changeEmail(email).pipe(map(() => former))),
        tap({
          next: (former) => this.onChanged(former, email),
          error: (error: unknown) =>
            this.emailControl.setErrors({ [isTaken(error) ? 'emailTaken' : 'unknownError']: true }),
        }),
        map(() => true),
      ),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  /**
   * An error set by hand stays until the control is validated again, so a second try with the same
   * address would otherwise meet an invalid control. An address that is taken keeps its error.
   */
  protected save(): void {
    // A failure of the backend says nothing against the address.
    if (this.emailControl.hasError('unknownError')) this.emailControl.setErrors(null);
    this.form.save();
  }

  /** A change whose answer was lost cannot be repeated, so after a failure the account tells whether it arrived. */
  private changeEmail(email: string): Observable<unknown> {
    // A failure shows on the page, so no dialog opens.
    return startQuietly(() => this.account.updateAccountEmail({ email })).pipe(
      catchError((error: unknown) =>
        startQuietly(() => this.account.getUser()).pipe(
          last((user) => user.email === email),
          catchError(() => throwError(() => error)),
        ),
      ),
    );
  }

  /**
   * The token refresh runs apart from the save. If it fails, the error is swallowed and the new
   * address still counts as changed.
   */
  private onChanged(former: string, email: string): void {
    copyStoredChoices(former, email);
    this.currentEmail.set(email);
    this.isChanged.set(true);
    // The token names the user by the old address.
    this.auth.refreshToken('EMAIL_CHANGE').subscribe({ error: () => undefined });
  }
}
