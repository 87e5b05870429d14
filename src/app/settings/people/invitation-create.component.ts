/*
 * Takes an e-mail address and sends an invitation to it. The form control is the single source of
 * state: its errors become the message, and its value and errors decide whether sending is
 * possible. Refusals from the sending end up as errors on the same control, so they reach the
 * message by the same path as a malformed address. Success leaves the page.
 */
import { Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { hasStatus } from '../../core/http/has-status';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { PeoplePageBase } from './people-page-base';

/**
 * The keys are error keys of the control. The validator sets "email", the others come from
 * sendInvitation. A key without an entry here gives an empty message but still blocks sending.
 */
const MESSAGES: Record<string, string> = {
  email: $localize`This email does not appear to be a valid email address.`,
  userAlreadyInHome: $localize`The user with this email address has access to this home already.`,
  userAlreadyInvited: $localize`An invitation has already been sent to this email address.`,
  refused: $localize`No invitation can be sent to this email address.`,
};

/** Invites somebody by e-mail. */
@Component({
  selector: 'app-invitation-create',
  imports: [
    ButtonComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    ReactiveFormsModule,
    SettingsPageComponent,
  ],
  templateUrl: './invitation-create.component.html',
})
export class InvitationCreateComponent extends PeoplePageBase {
  /**
   * The e-mail validator lets an empty control pass, which is why canSend asks for a value as
   * well.
   */
  protected readonly emailControl = new FormControl('', { nonNullable: true, validators: Validators.email });

  /**
   * Listens to events because these also report a status change after setErrors, which
   * valueChanges does not.
   */
  private readonly errorKey = toSignal(
    this.emailControl.events.pipe(map(() => Object.keys(this.emailControl.errors ?? {}).at(0))),
  );
  /**
   * Undefined until the first edit, so sending is impossible before that.
   */
  private readonly email = toSignal(this.emailControl.valueChanges);
  protected readonly errorMessage = computed(() => MESSAGES[this.errorKey() ?? ''] ?? '');
  protected readonly canSend = computed(() => !!this.email() && !this.errorKey() && !this.isSending());

  protected sendInvitation(): void {
    if (!this.canSend()) return;
    this.usersSettingsService.sendInvitation(this.emailControl.value).subscribe({
      next: () => this.goBack(),
      error: (error: unknown) => {
        // Other failures have shown their dialog and say nothing about the address, which may be sent again.
        const isRefused = hasStatus(error, 422);
        // A string is taken as the error key itself, such as 'userAlreadyInHome'. A 422 becomes
        // 'refused', and anything else gives false and leaves the control as it is.
        const key = typeof error === 'string' ? error : isRefused && 'refused';
        // Holds until the next edit, when the validators run again and replace the errors. Until
        // then canSend is false for this address.
        if (key) this.emailControl.setErrors({ [key]: true });
      },
    });
  }
}
