import { DestroyRef, Directive, inject } from '@angular/core';
import { ValueControl } from '../select/value-control';

/** What the pickers of values have in common. */
@Directive({ host: { class: 'picker', '(click)': '$event.stopPropagation()' } })
export abstract class PickerBaseDirective<T> extends ValueControl<T> {
  private readonly timers = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.timers.forEach(clearTimeout));
  }

  /** Lets the wheels finish their own change before the picker moves them. */
  protected later(ms: number, action: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      action();
    }, ms);
    this.timers.add(timer);
  }
}
