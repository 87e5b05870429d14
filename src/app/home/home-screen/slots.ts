import { Injector, Signal, computed, runInInjectionContext } from '@angular/core';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

/** The entries that are visible now, in their order. */
export function createSlots<T extends HomeSlotEntry>(
  injector: Injector,
  create: readonly (() => T)[],
): Signal<readonly T[]> {
  const entries = runInInjectionContext(injector, () => create.map((entry) => entry()));
  return computed(() => entries.filter((entry) => entry.visible()));
}
