/*
 * Edits the home's name with one validated control and saves it through updateHome() of the base
 * class, which leaves the other details as stored.
 */
import { Component } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HomeDetailsBase } from './home-details-base';

/**
 * Not anchored, so blanks around the name are accepted: "Ab" and " A b " match, while " A " does
 * not.
 */
const TWO_CHARACTERS_BESIDES_BLANKS = /\S.*\S/;

@Component({
  selector: 'app-home-settings-rename-home',
  imports: [
    ButtonComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    ReactiveFormsModule,
    SettingsPageComponent,
  ],
  templateUrl: './rename-home.component.html',
})
export class RenameHomeComponent extends HomeDetailsBase {
  protected readonly name = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(TWO_CHARACTERS_BESIDES_BLANKS), Validators.maxLength(40)],
  });
  protected readonly form = editForm({
    control: this.name,
    source$: this.homeDetails$.pipe(map(({ name }) => name)),
    // Blanks at the ends do not count as a change: " Home " equals a stored "Home", so there is
    // nothing to save or to ask about.
    same: (typed, stored) => typed.trim() === stored.trim(),
    save: (name) => this.updateHome(() => ({ name })),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }
}
