import { Injector, Signal, computed, inject, linkedSignal, runInInjectionContext } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap, timer } from 'rxjs';
import { FeatureEntries, HOME_ENTRIES, inOrder } from '../../core/features/feature-entries';
import { HomeSlotEntry } from '../../core/home-slots/home-slots';

const LONGEST_WAIT_MS = 2000;

type Choose<T> = (entries: FeatureEntries) => readonly (() => T)[] | undefined;

function createEntries<T extends HomeSlotEntry>(pick: Choose<T>, order: readonly string[]): Signal<T[] | undefined> {
  const injector = inject(Injector);
  const create = (all: FeatureEntries) => pick(all)?.map((entry) => runInInjectionContext(injector, entry));
  return toSignal(inject(HOME_ENTRIES).pipe(map((all) => inOrder(order, create(all)))));
}

const visibleOf = <T extends HomeSlotEntry>(entries: readonly T[] = []): T[] =>
  entries.filter(({ visible }) => visible());

/** The entries of one kind that are visible now, in their order. */
export function createSlots<T extends HomeSlotEntry>(pick: Choose<T>, order: readonly string[] = []): Signal<T[]> {
  const entries = createEntries(pick, order);
  return computed(() => visibleOf(entries()));
}

/**
 * Slots for cards that are tapped, which must not change places under a finger: they show together, once it is known
 * which of them the home has. A card for which that takes too long comes last.
 */
export function createSteadySlots<T extends HomeSlotEntry>(pick: Choose<T>, order: readonly string[]): Signal<T[]> {
  const entries = createEntries(pick, order);
  const isTimeOver = toSignal(
    inject(HOME_ENTRIES).pipe(
      switchMap(() => timer(LONGEST_WAIT_MS)),
      map(() => true),
    ),
  );
  /** The entries that were still unknown when the others were shown. */
  const latecomers = linkedSignal<T[] | undefined, T[] | undefined>({
    source: () => {
      const unknown = entries()?.filter(({ visible }) => visible() === undefined);
      return isTimeOver() || !unknown?.length ? unknown : undefined;
    },
    computation: (unknown, previous) => previous?.value ?? unknown,
  });
  return computed(() => {
    const last = latecomers();
    return last ? visibleOf([...entries()!.filter((entry) => !last.includes(entry)), ...last]) : [];
  });
}
