/*
 * Wraps a native select so that it can offer values of any type. The DOM holds only strings, so
 * each option carries its index, and a change turns that index back into the entry's value.
 */
import { Component, input, model } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';

/** A drop-down that looks like a text field. The list is the phone's own, which copes with many long entries. */
@Component({
  selector: 'app-select-field',
  imports: [SvgSymbolDirective],
  template: `
    <span aria-hidden="true">{{ label() }}</span>
    <select
      #list
      [attr.aria-label]="label()"
      [disabled]="disabled()"
      (change)="value.set(options()[+list.value].value)"
    >
      <option value="" disabled hidden [selected]="value() === undefined">{{ placeholder() }}</option>
      @for (option of options(); track $index) {
        <option [value]="$index" [selected]="option.value === value()">{{ option.label }}</option>
      }
    </select>
    <svg appSvgSymbol="arrow-right" appSvgSize="16px" aria-hidden="true"></svg>
  `,
  styleUrl: './select-field.component.css',
})
export class SelectFieldComponent<T> {
  readonly label = input.required<string>();
  readonly placeholder = input('');
  /**
   * Picking the third entry yields "2", which `+` makes 2, and `options()[2].value` is set.
   */
  readonly options = input.required<readonly { value: T; label: string }[]>();
  readonly disabled = input(false);
  /**
   * While undefined, the placeholder is selected. Options are matched by `===`, so an equal copy
   * of an object selects nothing.
   */
  readonly value = model<T>();
}
