import { Signal, computed, linkedSignal, signal, untracked } from '@angular/core';
import { Observable, ObservableInput, Subject, catchError, defer, firstValueFrom, map, of, race, timer } from 'rxjs';
import { isPageGoing, onPageHide, pageGoes$ } from './page-hide';
import { startQuietly } from './quietly';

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
   * what holds. Should that fail too, the value from before the change stands. The control waits for it a while, and
   * takes over what comes later, too.
   */
  reload?: () => Observable<unknown>;
  /**
   * For a record that goes back whole: `reload` runs before each change, too, so that nothing returns that was changed
   * elsewhere. When it fails, so does the change, and `save` never runs. So here `reload` has to tell the user.
   */
  readFirst?: boolean;
}

interface Change<T> {
  apply: (value: T) => T;
  end: (isSaved: boolean) => void;
}

interface Request<T> {
  /** Those that it carries, from the oldest on. */
  changes: readonly Change<T>[];
  value: T;
  isSaved: Promise<boolean>;
}

const LONGEST_WAIT_MS = 5000;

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
 * also after their screen has gone, and a failure takes back only its own. A page that is going sends at once all that
 * still waits. Telling the user of a failure is the job of `save`.
 */
export function serverValue<T>(
  stored: () => T,
  save: (value: T) => ObservableInput<unknown>,
  { reload, readFirst }: ServerValueOptions = {},
): ServerValue<T> {
  const confirmed = linkedSignal(computed(stored));
  const open = signal<readonly Change<T>[]>([]);
  const busy = signal(false);
  const nextTurn = new Subject<void>();
  let request: Request<T> | undefined;

  const takeOverStored = (): void => confirmed.set(untracked(stored));
  const withChanges = (value: T, changes: readonly Change<T>[]): T =>
    changes.reduce((held, { apply }) => apply(held), value);

  const send = (): void => {
    const changes = untracked(open).slice(0, isPageGoing() ? undefined : 1);
    const value = withChanges(untracked(confirmed), changes);
    request = { changes, value, isSaved: succeeds(() => save(value)) };
  };
  /** A page that is going may get no second turn. What it sends takes the running request's changes along. */
  const sendAll = (): void => {
    if (untracked(open).length > (request?.changes.length ?? 0)) send();
  };

  const saveAll = async (): Promise<void> => {
    const stopListening = onPageHide(sendAll);
    busy.set(true);
    while (untracked(open).length) {
      // What was asked for before this change must not overrule it.
      nextTurn.next();
      // Without a read the request starts right here, before anything is awaited: the page may be about to close.
      const isKnown = !reload || !readFirst || isPageGoing();
      const isRead = isKnown || (await succeeds(() => race(reload().pipe(map(takeOverStored)), pageGoes$)));
      if (isRead && !request) send();
      let ended: Request<T> | undefined;
      let isSaved = false;
      // When the page goes, a request with all changes takes the place of the running one, and its answer counts.
      while (ended !== request) {
        ended = request;
        isSaved = !!(await ended?.isSaved);
      }
      const changes = ended?.changes ?? open().slice(0, 1);
      request = undefined;
      if (ended && isSaved) confirmed.set(ended.value);
      open.update((all) => all.slice(changes.length));
      if (reload && !isSaved) {
        const reloaded = succeeds(() => race(startQuietly(reload).pipe(map(takeOverStored)), nextTurn));
        await Promise.race([reloaded, firstValueFrom(timer(LONGEST_WAIT_MS))]);
      }
      for (const { end } of changes) end(isSaved);
    }
    busy.set(false);
    stopListening();
  };

  const change = (apply: (value: T) => T): Promise<boolean> =>
    new Promise((end) => {
      open.update((changes) => [...changes, { apply, end }]);
      if (!untracked(busy)) void saveAll();
      else if (isPageGoing()) sendAll();
    });

  return {
    shown: computed(() => withChanges(confirmed(), open())),
    busy: busy.asReadonly(),
    choose: (value) => change(() => value),
    change,
  };
}
