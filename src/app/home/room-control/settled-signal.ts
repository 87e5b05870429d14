import { Signal, linkedSignal } from '@angular/core';

/**
 * Stands still from the press to the last answer, so that no earlier answer throws a control back. Then it gives a new
 * record in any case: after a refused change the control returns to what is stored.
 */
export function settledSignal<T extends object | null | undefined>(
  stored: Signal<T>,
  isChanging: Signal<boolean>,
): Signal<T> {
  return linkedSignal<{ record: T; isHeld: boolean }, T>({
    source: () => ({ record: stored(), isHeld: isChanging() }),
    computation: ({ record, isHeld }, previous) => (isHeld && previous?.value) || (record && { ...record }),
  }).asReadonly();
}
