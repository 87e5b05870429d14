import { Signal, effect, signal } from '@angular/core';

const SETTLING_MS = 700;

/**
 * True for a moment after one action has taken the place of another in the same button. Whoever taps twice means the first,
 * and must not take it back. Create it in an injection context.
 */
export function tookOver(action: Signal<string | undefined>): Signal<boolean> {
  const isNew = signal(false);
  let before: string | undefined;
  effect((onCleanup) => {
    const now = action();
    isNew.set(!!before && !!now);
    before = now;
    const end = setTimeout(() => isNew.set(false), SETTLING_MS);
    onCleanup(() => clearTimeout(end));
  });
  return isNew.asReadonly();
}
