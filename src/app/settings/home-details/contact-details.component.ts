/*
 * Edits the contact part of the home's record. The stored contact is laid over empty defaults
 * before it reaches the form, edit() merges typed changes into the form value, and saving puts the
 * result back into the details that were just read again.
 */
import { Component } from '@angular/core';
import { FormControl, FormsModule } from '@angular/forms';
import { map } from 'rxjs';
import { ContactDetails, HomeDetails } from '../../core/home/home';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { ContactNameInputComponent } from './contact-name-input.component';
import { HomeDetailsBase } from './home-details-base';

/**
 * Serves as the form's first value and as the defaults for stored contacts.
 */
const NOBODY: ContactDetails = { name: '', email: '', phone: '' };
/**
 * Keys that are absent get an empty string, while a null that is stored stays null, because the
 * later spread wins. The result is a new object, so NOBODY is not changed.
 */
const contactOf = ({ contactDetails }: HomeDetails): ContactDetails => ({ ...NOBODY, ...contactDetails });

/** Who is told about the home, and how. */
@Component({
  selector: 'app-home-settings-contact-details',
  imports: [
    ButtonComponent,
    ContactNameInputComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    SettingsPageComponent,
  ],
  templateUrl: './contact-details.component.html',
})
export class ContactDetailsComponent extends HomeDetailsBase {
  /** Digits with what people write between them, or nothing. */
  protected readonly phonePattern = /^\s*(\+?[\s()./-]*(\d[\s()./-]*){4,})?$/;
  protected readonly form = editForm({
    control: new FormControl(NOBODY, { nonNullable: true }),
    source$: this.homeDetails$.pipe(map(contactOf)),
    // updateHome() merges at the top level, so contactDetails must come back whole: with just a
    // changed phone in it, name and email would be lost from the record.
    save: (_, onto) => this.updateHome((stored) => ({ contactDetails: onto(contactOf(stored)) })),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  protected edit(changes: Partial<ContactDetails>): void {
    this.form.control.setValue({ ...this.form.value(), ...changes });
  }
}
