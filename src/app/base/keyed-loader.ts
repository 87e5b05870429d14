import { Signal, computed, effect, signal, untracked } from '@angular/core';
import { Observable, Subscription, defer, take, throwIfEmpty } from 'rxjs';

export type LoadStatus = 'idle' | 'loading' | 'ready' | 'failed';

export interface KeyedLoader<K, V> {
  /** The answer for the present key, never that for another one. It stays while the same key is loaded again. */
  readonly value: Signal<V | undefined>;
  /** The last answer that came, for a screen that keeps it greyed until the next one. */
  readonly latest: Signal<{ key: K; value: V } | undefined>;
  /** The status of the present key: "loading" from the moment the key changes, "idle" while there is none. */
  readonly status: Signal<LoadStatus>;
  readonly error: Signal<unknown>;
  reload(): void;
  /** Reloads unseen: until an answer comes, and after a failure, value and status stay as they are. */
  renew(): void;
}

interface Request<K> {
  key: K;
  round: number;
}

/**
 * Loads what belongs to a key that changes, such as the shown month. The newest key wins, and a failure ends only its
 * own request. Keys are compared by identity, so use texts and numbers where you can. Needs an injection context.
 */
export function keyedLoader<K, V>(options: {
  key: () => K | undefined;
  load: (key: K) => Observable<V>;
}): KeyedLoader<K, V> {
  const round = signal(0);
  const key = computed(options.key);
  const request = computed((): Request<K> | undefined => {
    const wanted = key();
    return wanted === undefined ? undefined : { key: wanted, round: round() };
  });
  const latest = signal<{ key: K; value: V } | undefined>(undefined);
  const ended = signal<{ request: Request<K>; failure?: { error: unknown } } | undefined>(undefined);
  const outcome = computed(() => (ended()?.request === request() ? ended() : undefined));

  let running: Subscription | undefined;
  const start = (wanted: Request<K>, onFailure: (error: unknown) => void): void => {
    running = defer(() => options.load(wanted.key))
      .pipe(take(1), throwIfEmpty())
      .subscribe({
        next: (value) => {
          latest.set({ key: wanted.key, value });
          ended.set({ request: wanted });
        },
        error: onFailure,
      });
  };

  effect((onCleanup) => {
    const wanted = request();
    if (!wanted) return;
    untracked(() => start(wanted, (error) => ended.set({ request: wanted, failure: { error } })));
    onCleanup(() => running?.unsubscribe());
  });

  return {
    value: computed(() => (latest()?.key === key() ? latest()?.value : undefined)),
    latest: latest.asReadonly(),
    status: computed(() => {
      if (!request()) return 'idle';
      if (!outcome()) return 'loading';
      return outcome()?.failure ? 'failed' : 'ready';
    }),
    error: computed(() => outcome()?.failure?.error),
    reload: () => round.update((count) => count + 1),
    renew: () => {
      const wanted = untracked(request);
      if (!wanted || !untracked(outcome)) return;
      running?.unsubscribe();
      start(wanted, () => undefined);
    },
  };
}
