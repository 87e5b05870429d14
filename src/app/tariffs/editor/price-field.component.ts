/*
 * Takes a price per kWh as text and explains below the row why it cannot be used. The text is
 * bound both ways and handed on as typed, so a parent that needs the number parses it again with
 * parsePrice. Enter is only reported through entered; what follows is up to the parent.
 */
import { Component, booleanAttribute, computed, input, model, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { decimalCurrency } from '../../schedules';
import { FormFieldInputDirective } from '../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../ui-kit/lists/form-field.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { parsePrice, priceAsTyped } from './typed-price';

/** What every price begins with: no reason to complain yet. */
const BEGINNING = /^[-−]?[.,]?$/;

/** The row in which a price per kWh is typed. */
@Component({
  selector: 'app-price-field',
  imports: [FormFieldComponent, FormFieldInputDirective, FormsModule, ListComponent, ListItemComponent],
  template: `
    <h2 class="settings-header" i18n>Electricity price</h2>
    <app-list>
      <app-list-item>
        <span primary-text i18n>{{ unit() }}&nbsp;per kWh</span>
        <app-form-field item-data autoGrow [suffix]="shortUnit()" [error]="!!problem()">
          <input
            appFormFieldInput
            inputmode="decimal"
            autocomplete="off"
            enterkeyhint="done"
            placeholder="0"
            maxlength="8"
            [(ngModel)]="text"
            (keydown.enter)="entered.emit()"
          />
        </app-form-field>
      </app-list-item>
    </app-list>
    @if (problem(); as problem) {
      <p class="settings-input__error" role="alert">{{ problem }}</p>
    }
  `,
  host: { class: 'settings-section' },
})
export class PriceFieldComponent {
  readonly text = model.required<string>();
  /**
   * Off unless the parent asks for it, since a block of a time-of-use week may cost nothing or
   * less.
   */
  readonly mustBePositive = input(false, { transform: booleanAttribute });
  readonly entered = output();
  private readonly field = viewChild.required(FormFieldComponent);

  protected readonly unit = toSignal(decimalCurrency('full'));
  protected readonly shortUnit = toSignal(decimalCurrency('short'), { initialValue: '' });
  /**
   * The first rule that fits decides: "-" is still a beginning, "28 ct" is no price, and "0" is
   * refused only with mustBePositive. No message does not mean a usable price, as an empty text is
   * passed over too.
   */
  protected readonly problem = computed(() => {
    if (BEGINNING.test(this.text().trim())) return undefined;
    const price = parsePrice(this.text());
    // The example runs through priceAsTyped, so it is written as the field itself shows prices.
    if (price === undefined) return $localize`Enter a price, such as ${priceAsTyped(28.5)}:example:.`;
    return this.mustBePositive() && price <= 0 ? $localize`A flat price must be above zero.` : undefined;
  });

  focus(): void {
    this.field().input?.focus();
  }
}
