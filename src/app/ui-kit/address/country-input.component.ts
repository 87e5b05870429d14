/*
 * Offers the countries in a native select, named and sorted in the language of the path, and gives
 * out the chosen code. It has to stand inside a form: the provider refers to NgForm without a
 * fallback, so creating the field elsewhere fails.
 */
import { Component, model } from '@angular/core';
import { ControlContainer, FormsModule, NgForm } from '@angular/forms';
import { COUNTRY_ALPHA3_CODES } from '../../base/country-codes';
import { languageFromPath } from '../../base/languages';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { FormFieldComponent } from '../lists/form-field.component';

/** The country of an address, as its code of three letters. The field counts for the form of the page around it. */
@Component({
  selector: 'app-country-input',
  imports: [FormFieldComponent, FormsModule, SvgSymbolDirective],
  viewProviders: [{ provide: ControlContainer, useExisting: NgForm }],
  template: `
    <app-form-field i18n-label label="Country">
      <select
        class="form-field-input"
        name="country"
        autocomplete="country"
        i18n-aria-label
        aria-label="Country"
        required
        [(ngModel)]="value"
      >
        <option value="" disabled i18n>Country</option>
        @for (country of countries; track country.code) {
          <option [value]="country.code">{{ country.name }}</option>
        }
      </select>
      <svg appSvgSymbol="arrow-right" aria-hidden="true"></svg>
    </app-form-field>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    select {
      cursor: pointer;
    }
    svg {
      position: absolute;
      top: 50%;
      right: 16px;
      width: 16px;
      height: 16px;
      color: var(--color-text-secondary);
      pointer-events: none;
      transform: translateY(-50%) rotate(90deg);
    }
  `,
})
export class CountryInputComponent {
  /**
   * Empty selects the disabled placeholder, which counts as missing because the field is required.
   */
  readonly value = model('');
  /**
   * Built once for each instance; a later change of language does not rename the options.
   */
  protected readonly countries = countriesByName();
}

/**
 * Pairs each region code with its name. In English, DE becomes { code: 'DEU', name: 'Germany' }. A
 * region without a name shows its own code.
 */
function countriesByName(): { code: string; name: string }[] {
  const language = languageFromPath();
  const names = new Intl.DisplayNames([language], { type: 'region' });
  // Compares by the rules of the language: in German, "Österreich" stands among the names with O,
  // not after Z as by character code.
  const { compare } = new Intl.Collator(language);
  return Object.entries(COUNTRY_ALPHA3_CODES)
    .map(([region, code]) => ({ code, name: names.of(region) ?? region }))
    .sort((a, b) => compare(a.name, b.name));
}
