import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { isHandledFailure } from '../../core/http/handled-failure';

/** Errors of promises and timers reach no component, so the page's own events bring them to the error handler. */
export function listenForUncaughtErrors(): void {
  const handler = inject(ErrorHandler);
  const listeners = new AbortController();
  inject(DestroyRef).onDestroy(() => listeners.abort());
  const handle = (error: unknown, event: Event): void => {
    if (isHandledFailure(error)) return event.preventDefault();
    // The handler throws each error again after reporting it, and that one arrives here once more.
    if (!error || (typeof error === 'object' && 'fromWithinApp' in error)) return;
    try {
      handler.handleError(error);
    } catch {
      // The browser prints the original error already.
    }
  };
  window.addEventListener('error', (event) => handle(event.error, event), listeners);
  window.addEventListener('unhandledrejection', (event) => handle(event.reason, event), listeners);
}
