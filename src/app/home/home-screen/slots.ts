import { Injector, Signal, computed, inject, runInInjectionContext } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { FeatureEntries, HOME_ENTRIES, inOrder } from '../../core/features/feature-entries';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

/** The entries of one kind that are visible now, in their order. */
export function createSlots<T extends HomeSlotEntry>(
  pick: (entries: FeatureEntries) => readonly (() => T)[] | undefined,
  order: readonly string[] = [],
): Signal<readonly T[]> {
  const injector = inject(Injector);
  const create = (all: FeatureEntries) => pick(all)?.map((entry) => runInInjectionContext(injector, entry));
  const entries = toSignal(inject(HOME_ENTRIES).pipe(map((all) => inOrder(order, create(all)))), { initialValue: [] });
  return computed(() => entries().filter((entry) => entry.visible()));
}
