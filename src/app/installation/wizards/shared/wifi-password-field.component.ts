/*
 * Couples a password input with a button that switches it between hidden and readable text. Both
 * share one grid cell, so the button lies over the right end of the field, and the padding of 40px
 * keeps the text from running beneath it.
 */
import { Component, input, model, signal } from '@angular/core';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';

/** The password of a Wi-Fi network, with an eye that makes it readable. */
@Component({
  selector: 'app-wifi-password-field',
  imports: [FormFieldComponent, FormFieldInputDirective, IconButtonComponent, SvgSymbolDirective],
  template: `
    <app-form-field i18n-label label="Wi-&#x2060;Fi password">
      <input
        #field
        appFormFieldInput
        autocomplete="off"
        autocapitalize="off"
        autocorrect="off"
        spellcheck="false"
        enterkeyhint="go"
        [type]="isShown() ? 'text' : 'password'"
        [readOnly]="disabled()"
        [value]="value()"
        (input)="value.set(field.value)"
      />
    </app-form-field>
    <button
      kivoIconButton
      type="button"
      i18n-aria-label
      aria-label="Show password"
      [attr.aria-pressed]="isShown()"
      (click)="isShown.set(!isShown())"
    >
      <svg [appSvgSymbol]="isShown() ? 'visibility' : 'visibility-off'" aria-hidden="true"></svg>
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
    }
    :host > * {
      grid-area: 1 / 1;
    }
    app-form-field ::ng-deep .line {
      padding-right: 40px;
    }
    button {
      place-self: center end;
      margin-right: 6px;
      color: var(--color-text-secondary);
    }
  `,
})
export class WifiPasswordFieldComponent {
  /**
   * Makes the field read-only instead of disabled, so it can still take the focus, and the eye
   * button keeps working.
   */
  readonly disabled = input(false);
  /**
   * Each keystroke is written here, and a value set by the parent appears in the field.
   */
  readonly value = model('');

  /**
   * Changes only the input's type, so the typed text survives the switch.
   */
  protected readonly isShown = signal(false);
}
