import {
  Component,
  DestroyRef,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { FormMember } from '../select/value-control';

/** Long enough for the knob to arrive before the switch dims. */
const HOLD_MS = 400;

/** An on/off switch that takes part in a form, or shows the `value` that it is given. */
@Component({
  selector: 'app-toggle-switch',
  templateUrl: './toggle-switch.component.html',
  styleUrl: './toggle-switch.component.css',
})
export class ToggleSwitchComponent extends FormMember<boolean> {
  /** What screen readers call the switch when no label of the page belongs to it. */
  readonly label = input<string>();
  /** The switch shows this state alone, so it goes back at once when the page refuses a change. */
  readonly value = input<boolean | null>();
  readonly valueChange = output<boolean>();

  private readonly injector = inject(Injector);
  private readonly ownValue = signal(false);
  protected readonly isOn = computed(() => this.value() ?? this.ownValue());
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

  writeValue(isOn: boolean | null): void {
    this.ownValue.set(!!isOn);
  }

  protected toggle(box: HTMLInputElement): void {
    const isOn = box.checked;
    // The browser has flipped the box, which the binding does not notice while its own value stays the same.
    afterNextRender(() => (box.checked = this.isOn()), { injector: this.injector });
    if (!this.isTouched) this.reportTouched();
    this.isTouched = true;
    if (this.isDisabled()) return;
    this.isHeld.set(true);
    clearTimeout(this.holdTimer);
    this.holdTimer = setTimeout(() => this.isHeld.set(false), HOLD_MS);
    if (this.value() === undefined) this.ownValue.set(isOn);
    this.valueChange.emit(isOn);
    this.onChange(isOn);
  }
}
