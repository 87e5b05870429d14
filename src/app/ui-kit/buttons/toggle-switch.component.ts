import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { ValueControl } from '../select/value-control';

/** Long enough for the knob to arrive before the switch dims. */
const HOLD_MS = 400;

/** An on/off switch for forms. */
@Component({
  selector: 'app-toggle-switch',
  templateUrl: './toggle-switch.component.html',
  styleUrl: './toggle-switch.component.css',
})
export class ToggleSwitchComponent extends ValueControl<boolean> {
  /** What screen readers call the switch when no label of the page belongs to it. */
  readonly label = input<string>();

  protected readonly isAnimated = signal(false);
  private readonly isHeld = signal(false);
  protected readonly isDimmed = computed(() => this.isDisabled() && !this.isHeld());
  private isTouched = false;
  private holdTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    // The first state is drawn without movement.
    const timer = setTimeout(() => this.isAnimated.set(true));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      clearTimeout(this.holdTimer);
    });
  }

  protected toggle(isOn: boolean): void {
    if (!this.isTouched) this.reportTouched();
    this.isTouched = true;
    if (this.isDisabled()) return;
    this.isHeld.set(true);
    clearTimeout(this.holdTimer);
    this.holdTimer = setTimeout(() => this.isHeld.set(false), HOLD_MS);
    this.report(isOn);
  }
}
