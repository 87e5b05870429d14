import { Signal, computed, linkedSignal, signal, untracked } from '@angular/core';
import { ObservableInput, catchError, defer, firstValueFrom, map, of } from 'rxjs';

export interface ServerValue<T> {
  /** What the control shows: the stored value with the choices that are still being saved. */
  readonly shown: Signal<T>;
  readonly busy: Signal<boolean>;
  /** Resolves with whether the value was saved. */
  choose(value: T): Promise<boolean>;
  /** For a part of a record. The change is applied when its turn comes, so it never sends a refused one along. */
  change(apply: (value: T) => T): Promise<boolean>;
}

/**
 * A value that a backend keeps and a control changes. A choice shows at once. Choices are saved one after the other,
 * also after their screen has gone, and a failure takes back only its own. `save` has failed when it throws, gives
 * false or gives nothing; telling the user is its job.
 */
export function serverValue<T>(
  stored: () => T,
  save: (value: T) => ObservableInput<unknown>,
  { onFailure = 'restore' }: { onFailure?: 'restore' | 'keep' } = {},
): ServerValue<T> {
  const confirmed = linkedSignal(computed(stored));
  const open = signal<readonly ((value: T) => T)[]>([]);
  let last = Promise.resolve(true);

  const send = async (apply: (value: T) => T): Promise<boolean> => {
    const value = apply(untracked(confirmed));
    const outcome$ = defer(() => save(value)).pipe(
      map((answer) => answer !== false),
      catchError(() => of(false)),
    );
    const isSaved = await firstValueFrom(outcome$, { defaultValue: false });
    if (isSaved || onFailure === 'keep') confirmed.set(value);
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
    shown: computed(() => open().reduce((value, apply) => apply(value), confirmed())),
    busy: computed(() => open().length > 0),
    choose: (value) => change(() => value),
    change,
  };
}
