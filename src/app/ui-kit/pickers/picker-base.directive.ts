import { DestroyRef, Directive, inject } from '@angular/core';
import { ValueControl } from '../select/value-control';

/** What the pickers of values have in common. */
@Directive({ host: { class: 'picker', '(click)': '$event.stopPropagation()' } })
export abstract class PickerBaseDirective<T> extends ValueControl<T> {
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** Lets the wheels finish their own change before the picker moves them. A newer change takes the place of it. */
  protected later(ms: number, action: () => void): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(action, ms);
  }
}
