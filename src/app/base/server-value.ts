import { Signal, computed, linkedSignal, signal, untracked } from '@angular/core';
import {
  Observable,
  ObservableInput,
  catchError,
  defer,
  firstValueFrom,
  map,
  of,
  race,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { isPageGoing, pageGoes$ } from './page-hide';
import { startQuietly } from './quietly';
import { firstWithin } from './streams';

export interface ServerValue<T> {
  /** What the control shows: the stored value with the choices that are still being saved. */
  readonly shown: Signal<T>;
  readonly busy: Signal<boolean>;
  /** Resolves with whether the value was saved. */
  choose(value: T): Promise<boolean>;
  /** For a part of a record. The change is applied when its turn comes, so it never sends a refused one along. */
  change(apply: (value: T) => T): Promise<boolean>;
}

export interface ServerValueOptions {
  /**
   * Loads what `stored` gives. A failure may mean that only the answer to a change was lost, so the backend is asked
   * what holds. Should that fail too, the value from before the change stands.
   */
  reload?: () => Observable<unknown>;
  /**
   * For a record that goes back whole: `reload` runs before each change, too, so that nothing returns that was changed
   * elsewhere. Then it also tells the user of its failure, which is one of the change.
   */
  readFirst?: boolean;
}

const LONGEST_RELOAD_MS = 5000;

/** A request has failed when it throws, gives false or gives nothing. */
const succeeds = (request: () => ObservableInput<unknown>): Promise<boolean> =>
  firstValueFrom(
    defer(request).pipe(
      map((answer) => answer !== false),
      catchError(() => of(false)),
    ),
    { defaultValue: false },
  );

/**
 * A value that a backend keeps and a control changes. A choice shows at once. Choices are saved one after the other,
 * also after their screen has gone, and a failure takes back only its own. Telling the user of one is the job of `save`.
 */
export function serverValue<T>(
  stored: () => T,
  save: (value: T) => ObservableInput<unknown>,
  { reload, readFirst }: ServerValueOptions = {},
): ServerValue<T> {
  const confirmed = linkedSignal(computed(stored));
  const open = signal<readonly ((value: T) => T)[]>([]);
  let last = Promise.resolve(true);

  /** A page that is going cannot wait for the record. */
  const readAgain = (): Observable<unknown> =>
    reload && readFirst
      ? race(reload().pipe(tap(() => confirmed.set(untracked(stored)))), pageGoes$).pipe(take(1))
      : of(null);

  const withOpenChanges = (value: T): T => open().reduce((held, apply) => apply(held), value);

  /** A page that is going may get no second turn, so the first change takes along those that wait behind it. */
  const valueAfter = (apply: (value: T) => T): T =>
    untracked(() => (readFirst && isPageGoing() ? withOpenChanges : apply)(confirmed()));

  const send = async (apply: (value: T) => T): Promise<boolean> => {
    let value!: T;
    const isSaved = await succeeds(() => readAgain().pipe(switchMap(() => save((value = valueAfter(apply))))));
    if (isSaved) confirmed.set(value);
    else if (reload) {
      // The change goes back at once, but keeps its turn, so that the next one builds on what holds.
      open.update(([, ...later]) => [(held) => held, ...later]);
      // What it gives may be a switch that is off, which is no failure.
      const reload$ = startQuietly(reload).pipe(map(() => true));
      if (await succeeds(() => firstWithin(reload$, LONGEST_RELOAD_MS, false))) confirmed.set(untracked(stored));
    }
    open.update((changes) => changes.slice(1));
    return isSaved;
  };

  const change = (apply: (value: T) => T): Promise<boolean> => {
    const isFirst = !untracked(open).length;
    open.update((changes) => [...changes, apply]);
    // The first one leaves at once, because the page may be about to close.
    return (last = isFirst ? send(apply) : last.then(() => send(apply)));
  };

  return {
    shown: computed(() => withOpenChanges(confirmed())),
    busy: computed(() => open().length > 0),
    choose: (value) => change(() => value),
    change,
  };
}
