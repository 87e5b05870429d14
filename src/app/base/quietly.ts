import { MonoTypeOperatorFunction, Observable, tap } from 'rxjs';

let isStartingQuietly = false;

/** Requests that start while this runs open no dialog of their own accord: nobody is waiting for them. */
export function quietly<T>(start: () => T): T {
  const before = isStartingQuietly;
  isStartingQuietly = true;
  try {
    return start();
  } finally {
    isStartingQuietly = before;
  }
}

export const startQuietly = <T>(load: () => Observable<T>): Observable<T> =>
  new Observable((subscriber) => quietly(() => load().subscribe(subscriber)));

/** Carries the quiet of this moment over to a request that starts later. */
export const asQuietly = <T>(later$: Observable<T>): Observable<T> =>
  isStartingQuietly ? startQuietly(() => later$) : later$;

/**
 * For a change. A failure may mean that only its answer was lost, so what it was to change is loaded again. `serverValue`
 * does the same with its `reload`.
 */
export const reloadAfterFailure = <T>(load: () => Observable<unknown>): MonoTypeOperatorFunction<T> =>
  tap({ error: () => startQuietly(load).subscribe({ error: () => undefined }) });

/** To be asked while a request starts. */
export const startsQuietly = (): boolean => isStartingQuietly;
