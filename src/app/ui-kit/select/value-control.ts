import { Directive, InjectionToken, booleanAttribute, computed, inject, input, model, signal } from '@angular/core';
import type { ControlValueAccessor, NgControl } from '@angular/forms';

export const FORM_CONTROL = new InjectionToken<NgControl>('FORM_CONTROL');

/**
 * Base of the kit's form controls. They take part in a form (see `InFormDirective`) or are bound directly with
 * `[(value)]`; either way `value` is all that a control draws from.
 */
@Directive()
export abstract class ValueControl<T> implements ControlValueAccessor {
  readonly value = model<T | null>(null);
  readonly disabled = input(false, { transform: booleanAttribute });
  protected readonly ngControl = inject(FORM_CONTROL, { self: true, optional: true });
  private readonly disabledByForm = signal(false);
  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());

  private onChange: (value: T | null) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
    if (this.ngControl) this.ngControl.valueAccessor = this;
  }

  writeValue(value: T | null): void {
    this.value.set(value);
  }

  registerOnChange(onChange: (value: T | null) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabledByForm.set(isDisabled);
  }

  /** Takes over what the user chose and tells the form. */
  protected report(value: T | null): void {
    this.value.set(value);
    this.onChange(value);
  }

  protected reportTouched(): void {
    this.onTouched();
  }
}
