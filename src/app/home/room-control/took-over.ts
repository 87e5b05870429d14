import { Signal, effect, signal, untracked } from '@angular/core';

/** Whoever taps twice has done so by then. */
const SETTLING_MS = 400;

/**
 * Whoever taps twice means the first action, and not the one that has taken its place meanwhile, so that one waits a
 * moment. The signal names the action of a button, or those of a row of buttons, parted by commas. The result tells whether the
 * button at a place is new there, as are all behind the first that has changed. Create it in an injection context.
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
