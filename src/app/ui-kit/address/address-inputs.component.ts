/*
 * Provides the text fields of an address as separate components, so that a page can arrange them
 * freely. Each one offers its text as a two-way value and registers its control in the form around
 * it, where the name attribute is its key. They differ only in their labels, autofill hints and
 * validation.
 */
import { Component, Directive, inject, model } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { FormFieldInputDirective } from '../lists/form-field-input.directive';
import { FormFieldComponent } from '../lists/form-field.component';

/** The field counts for the form of the page around it. */
const IN_FORM_OF_PAGE = {
  provide: ControlContainer,
  // ngModel looks for its form no further than the host component, so the view has to provide it.
  // skipSelf starts the search above the field. Without a form the result is null, and ngModel
  // then works on its own.
  useFactory: () => inject(NgForm, { optional: true, skipSelf: true }),
};
const IMPORTS = [FormFieldComponent, FormFieldInputDirective, FormsModule];
const STYLES = ':host { display: block; min-width: 0; }';

/**
 * The decorator is needed although the class is never used as a directive: it makes Angular
 * compile the model, which the components then inherit.
 */
@Directive()
abstract class AddressInput {
  /**
   * An empty string means nothing has been entered; the required fields are invalid then.
   */
  readonly value = model('');
}

/**
 * Required alone accepts spaces. The pattern asks for at least one other character: "   " fails,
 * "Elm Road 4" passes. The doubled backslash leaves a single one in the template.
 */
@Component({
  selector: 'app-address-line-1-input',
  imports: IMPORTS,
  viewProviders: [IN_FORM_OF_PAGE],
  template: `
    <app-form-field i18n-errorMsg errorMsg="Enter your home address.">
      <input
        appFormFieldInput
        name="homeAddress1"
        id="homeAddress1"
        autocomplete="address-line1"
        i18n-placeholder
        placeholder="Address line 1"
        i18n-aria-label
        aria-label="Address line 1"
        required
        pattern=".*\\S.*"
        [(ngModel)]="value"
      />
    </app-form-field>
  `,
  styles: STYLES,
})
export class AddressLine1InputComponent extends AddressInput {}

/**
 * Optional: it has no validators and no error message, so it does not keep the form from being
 * valid.
 */
@Component({
  selector: 'app-address-line-2-input',
  imports: IMPORTS,
  viewProviders: [IN_FORM_OF_PAGE],
  template: `
    <app-form-field>
      <input
        appFormFieldInput
        name="homeAddress2"
        id="homeAddress2"
        autocomplete="address-line2"
        i18n-placeholder
        placeholder="Address line 2"
        i18n-aria-label
        aria-label="Address line 2"
        [(ngModel)]="value"
      />
    </app-form-field>
  `,
  styles: STYLES,
})
export class AddressLine2InputComponent extends AddressInput {}

/**
 * Takes letters as well as digits, as postcodes differ by country: "10115" and "SW1A 1AA" both
 * pass.
 */
@Component({
  selector: 'app-zip-code-input',
  imports: IMPORTS,
  viewProviders: [IN_FORM_OF_PAGE],
  template: `
    <app-form-field i18n-errorMsg errorMsg="Enter zip code of your home.">
      <input
        appFormFieldInput
        name="zipCode"
        id="zipCode"
        autocomplete="postal-code"
        i18n-placeholder
        placeholder="Postcode"
        i18n-aria-label
        aria-label="Postcode"
        required
        pattern=".*\\S.*"
        [(ngModel)]="value"
      />
    </app-form-field>
  `,
  styles: STYLES,
})
export class ZipCodeInputComponent extends AddressInput {}

/**
 * address-level2 is the autofill token for a city.
 */
@Component({
  selector: 'app-city-input',
  imports: IMPORTS,
  viewProviders: [IN_FORM_OF_PAGE],
  template: `
    <app-form-field i18n-errorMsg errorMsg="Enter city of your home.">
      <input
        appFormFieldInput
        name="city"
        id="city"
        autocomplete="address-level2"
        i18n-placeholder
        placeholder="City"
        i18n-aria-label
        aria-label="City"
        required
        pattern=".*\\S.*"
        [(ngModel)]="value"
      />
    </app-form-field>
  `,
  styles: STYLES,
})
export class CityInputComponent extends AddressInput {}
