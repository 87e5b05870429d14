import { Signal, linkedSignal } from '@angular/core';

/**
 * Follows the source, except during a gesture: what arrives then would throw the control back under the finger. The
 * value stays after the release, too, until the source gives its next one.
 */
export function heldSignal<T>(source: Signal<T>, isInteracting: Signal<boolean>): Signal<T> {
  const held = linkedSignal<{ value: T; isHeld: boolean }, { seen: T; shown: T }>({
    source: () => ({ value: source(), isHeld: isInteracting() }),
    computation: ({ value, isHeld }, previous) => {
      if (!previous) return { seen: value, shown: value };
      const isNew = value !== previous.value.seen;
      return { seen: value, shown: isNew && !isHeld ? value : previous.value.shown };
    },
  });
  return linkedSignal(() => held().shown).asReadonly();
}
