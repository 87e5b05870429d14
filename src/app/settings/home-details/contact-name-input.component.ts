/*
 * Holds the name field with its checks and its error text, and hands the value to the parent by
 * two-way binding. The error waits until the field was changed or left, so an empty form does not
 * open with a complaint.
 */
import { Component, model } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { FULL_NAME_PATTERN } from './full-name';

/** The field counts for the form of the page around it. */
@Component({
  selector: 'app-contact-name-input',
  imports: [FormFieldComponent, FormFieldInputDirective, FormsModule],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    @let isWrong = field.invalid && (field.dirty || field.touched);
    <app-form-field i18n-label label="Name" [error]="isWrong">
      <input
        #field="ngModel"
        appFormFieldInput
        name="contactName"
        autocomplete="name"
        i18n-placeholder
        placeholder="First and last name"
        required
        [pattern]="pattern"
        [(ngModel)]="value"
      />
    </app-form-field>
    @if (isWrong) {
      <p class="settings-input__error" role="alert" i18n>Enter your first and last name.</p>
    }
  `,
  host: { class: 'settings-section' },
})
export class ContactNameInputComponent {
  readonly value = model('');
  /**
   * Angular anchors a pattern given as a string to the whole value: "Ada Berg" passes, while
   * "Ada", "Ada " with a trailing blank and " Ada Berg" with a leading one fail.
   */
  protected readonly pattern = FULL_NAME_PATTERN;
}
