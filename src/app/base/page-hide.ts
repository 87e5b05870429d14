import { Observable, map, race, take } from 'rxjs';

let isBeingLeft = false;

/** The page is out of sight or about to be unloaded: its timers may never run again. */
export const isPageGoing = (): boolean => isBeingLeft || document.visibilityState === 'hidden';

/** Who waits for a quiet moment hears first that the page goes, and so replaces the older change that waits for its turn. */
const PHASES = ['hand over', 'send'] as const;
const page = new EventTarget();
const leave = (): void => PHASES.forEach((phase) => page.dispatchEvent(new Event(phase)));

document.addEventListener('visibilitychange', () => isPageGoing() && leave());
window.addEventListener('pagehide', () => {
  // Some browsers unload a page that still counts as visible. In a page that comes back the timer runs.
  isBeingLeft = true;
  setTimeout(() => (isBeingLeft = false));
  leave();
});

/** Calls back when the page is hidden, reloaded or closed, until the returned function is called. */
export function onPageHide(callback: () => void, phase: (typeof PHASES)[number] = 'hand over'): () => void {
  const listeners = new AbortController();
  page.addEventListener(phase, callback, { signal: listeners.signal });
  return () => listeners.abort();
}

/** For what waits to be sent: emits when the page goes, or at once when it is going already. */
export const pageGoes$ = new Observable<void>((subscriber) => {
  if (isPageGoing()) subscriber.next();
  return onPageHide(() => subscriber.next(), 'send');
});

/**
 * Reads a record again that is about to go back whole, so that nothing returns that was changed elsewhere. A page that is
 * going cannot wait for it and takes the one that is known.
 */
export const readAgain = <T>(read$: Observable<T>, known: T): Observable<T> =>
  race(pageGoes$.pipe(map(() => known)), read$).pipe(take(1));
