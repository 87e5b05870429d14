import { Observable } from 'rxjs';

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
