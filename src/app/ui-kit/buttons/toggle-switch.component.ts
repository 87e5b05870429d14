import { Component, DestroyRef, computed, forwardRef, inject, input, signal } from '@angular/core';
import { ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** Long enough for the knob to arrive before the switch dims. */
const HOLD_MS = 400;

/** An on/off switch for forms. */
@Component({
  selector: 'app-toggle-switch',
  templateUrl: './toggle-switch.component.html',
  styleUrl: './toggle-switch.component.css',
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => ToggleSwitchComponent), multi: true }],
})
export class ToggleSwitchComponent implements ControlValueAccessor {
  readonly disabled = input(false);
  /** What screen readers call the switch when no label of the page belongs to it. */
  readonly label = input<string>();

  protected readonly checked = signal(false);
  protected readonly isAnimated = signal(false);
  private readonly disabledByForm = signal(false);
  private readonly isHeld = signal(false);
  protected readonly isDisabled = computed(() => this.disabled() || this.disabledByForm());
  protected readonly isDimmed = computed(() => this.isDisabled() && !this.isHeld());

  private onChange: (value: boolean) => void = () => undefined;
  private onTouched?: () => void;
  private holdTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    // The first state is drawn without movement.
    const timer = setTimeout(() => this.isAnimated.set(true));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      clearTimeout(this.holdTimer);
    });
  }

  protected toggle(checked: boolean): void {
    this.onTouched?.();
    this.onTouched = undefined;
    if (this.isDisabled()) return;
    this.checked.set(checked);
    this.isHeld.set(true);
    clearTimeout(this.holdTimer);
    this.holdTimer = setTimeout(() => this.isHeld.set(false), HOLD_MS);
    this.onChange(checked);
  }

  writeValue(value: unknown): void {
    this.checked.set(!!value);
  }

  registerOnChange(onChange: (value: boolean) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabledByForm.set(isDisabled);
  }
}
