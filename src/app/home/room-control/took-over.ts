import { Signal, effect, signal, untracked } from '@angular/core';

/** Whoever taps twice has done so by then. */
const SETTLING_MS = 400;

/**
 * Tells for a moment that one action has taken the place of another in the same button: whoever taps twice means the
 * first, and must not set off the second. For a row of buttons, `actions` lists their names with commas between them. Then
 * the question is about one place in the row, and all places from the first change on are new. Create it in an injection
 * context.
 */
export function tookOver(actions: Signal<string | undefined>): (place?: number) => boolean {
  const settled = signal<string | undefined>(undefined);
  effect((onCleanup) => {
    const now = actions();
    // Where nothing was, nobody has tapped.
    if (!untracked(settled)) return settled.set(now);
    const end = setTimeout(() => settled.set(now), SETTLING_MS);
    onCleanup(() => clearTimeout(end));
  });
  return (place = 0) => {
    const now = actions()?.split(',') ?? [];
    const before = settled()?.split(',') ?? [];
    return before.slice(0, place + 1).some((action, index) => action !== now[index]);
  };
}
