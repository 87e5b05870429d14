/*
 * Edits the name stored for the account. The shared edit form fills the control from the stored
 * user, tells whether there is something to save and runs the request, which carries the name
 * alone. Submitting the page and the question whether it may be left both go to that edit form, so
 * this class keeps no state beside it.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { FULL_NAME_PATTERN } from '../home-details/full-name';
import { storedUser } from './stored-user';

/**
 * The save button sits in the page's footer, outside the form element, and is tied to it by the id
 * account-name-form. Both places must keep the same id, or the button no longer submits. Pressing
 * Enter in the field takes the same way through ngSubmit.
 */
@Component({
  selector: 'app-change-account-name',
  imports: [
    ButtonComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    ReactiveFormsModule,
    SettingsPageComponent,
  ],
  template: `
    <app-settings-page i18n-titleText titleText="Name" [loading]="user.isLoading() || form.busy()">
      <form id="account-name-form" (ngSubmit)="form.save()">
        <app-form-field
          i18n-errorMsg
          errorMsg="Please enter your first and last name."
          [error]="nameControl.invalid && nameControl.dirty"
        >
          <input
            appFormFieldInput
            required
            autocomplete="name"
            i18n-aria-label
            aria-label="First and last name"
            i18n-placeholder
            placeholder="First and last name"
            [formControl]="nameControl"
          />
        </app-form-field>
      </form>
      <button
        footer
        kivoButton
        type="submit"
        form="account-name-form"
        i18n
        [disabled]="user.isLoading() || !form.canSave()"
      >
        Save
      </button>
    </app-settings-page>
  `,
})
export class ChangeAccountNameComponent {
  private readonly account = inject(AccountService);
  private readonly errorModal = inject(ErrorModalService);

  protected readonly user = storedUser();
  /**
   * Both validators are needed: Angular's pattern validator accepts an empty value, so required
   * has to reject it.
   */
  protected readonly nameControl = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(FULL_NAME_PATTERN)],
  });
  protected readonly form = editForm({
    control: this.nameControl,
    source$: this.user.user$.pipe(map(({ name }) => name)),
    // Blanks at either end do not count as a change, so "First Last " equals a stored "First
    // Last". The trimmed texts serve this comparison only.
    same: (typed, stored) => typed.trim() === stored.trim(),
    save: (name) =>
      this.account.updateAccountDetails({ name }).pipe(
        this.errorModal.httpErrorModal(),
        map(() => true),
      ),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }
}
