import { Observable, map, race, take } from 'rxjs';

let isBeingLeft = false;

/** The page is out of sight or about to be unloaded: its timers may never run again. */
export const isPageGoing = (): boolean => isBeingLeft || document.visibilityState === 'hidden';

/** Calls back when the page is hidden, reloaded or closed, until the returned function is called. */
export function onPageHide(callback: () => void): () => void {
  const listeners = new AbortController();
  const { signal } = listeners;
  document.addEventListener('visibilitychange', () => isPageGoing() && callback(), { signal });
  window.addEventListener(
    'pagehide',
    () => {
      // Some browsers unload a page that still counts as visible. In a page that comes back the timer runs.
      isBeingLeft = true;
      setTimeout(() => (isBeingLeft = false));
      callback();
    },
    { signal },
  );
  return () => listeners.abort();
}

/** Like `onPageHide`, as a stream, which emits at once when the page is going already. */
export const pageGoes$ = new Observable<void>((subscriber) => {
  if (isPageGoing()) subscriber.next();
  return onPageHide(() => subscriber.next());
});

/**
 * Reads a record again that is about to go back whole, so that nothing returns that was changed elsewhere. A page that is
 * going cannot wait for it and takes the one that is known.
 */
export const readAgain = <T>(read$: Observable<T>, known: T): Observable<T> =>
  race(pageGoes$.pipe(map(() => known)), read$).pipe(take(1));
