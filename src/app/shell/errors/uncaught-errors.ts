import { DestroyRef, ErrorHandler, inject } from '@angular/core';

/** Errors of promises and timers reach no component, so the page's own events bring them to the error handler. */
export function listenForUncaughtErrors(): void {
  const handler = inject(ErrorHandler);
  const listeners = new AbortController();
  inject(DestroyRef).onDestroy(() => listeners.abort());
  const handle = (error: unknown): void => {
    // The handler throws on what it has seen, and that arrives here once more.
    if (!error || (typeof error === 'object' && 'fromWithinApp' in error)) return;
    try {
      handler.handleError(error);
    } catch {
      // The browser prints it already.
    }
  };
  window.addEventListener('error', ({ error }) => handle(error), listeners);
  window.addEventListener('unhandledrejection', ({ reason }) => handle(reason), listeners);
}
