import { Directive, booleanAttribute, computed, inject, input, model, signal } from '@angular/core';
import { ControlValueAccessor, NgControl } from '@angular/forms';

/** Lets a control of the kit take part in a form (`formControl`, `ngModel`). */
@Directive()
export abstract class FormMember<T> implements ControlValueAccessor {
  readonly disabled = input(false, { transform: booleanAttribute });
  protected readonly ngControl = inject(NgControl, { self: true, optional: true });
  private readonly disabledByForm = signal(false);
  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());

  protected onChange: (value: T | null) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
    if (this.ngControl) this.ngControl.valueAccessor = this;
  }

  abstract writeValue(value: T | null): void;

  registerOnChange(onChange: (value: T | null) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabledByForm.set(isDisabled);
  }

  protected reportTouched(): void {
    this.onTouched();
  }
}

/** A control that takes part in a form or is bound with `[(value)]`; either way `value` is all that it draws from. */
@Directive()
export abstract class ValueControl<T> extends FormMember<T> {
  readonly value = model<T | null>(null);

  writeValue(value: T | null): void {
    this.value.set(value);
  }

  /** Takes over what the user chose and tells the form. */
  protected report(value: T | null): void {
    this.value.set(value);
    this.onChange(value);
  }
}
