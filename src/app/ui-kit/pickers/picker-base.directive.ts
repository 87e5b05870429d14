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

  /**
   * Moves the wheels back to the value, if they have been turned beyond a limit. They must first be drawn where the user
   * has left them, or nothing would seem to have changed.
   */
  protected moveBackAfter(ms: number, showValue: () => void): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(showValue, ms);
  }
}
