import { ErrorHandler } from '@angular/core';
import { Action } from '@ngrx/store';
import { Observable, of, retry, timer } from 'rxjs';

/** The application's error handler throws each error again, which must not reach the stream that reports it. */
export const reportError = (errorHandler: ErrorHandler, error: unknown): void =>
  queueMicrotask(() => errorHandler.handleError(error));

/**
 * An effect that throws is reported and goes on with the next action, however often that happens. One that fails as soon
 * as it is subscribed to, not on an action, tries again after a while, since it would otherwise run in circles.
 */
export function keepEffectAlive<T extends Action>(
  effect$: Observable<T>,
  errorHandler: ErrorHandler,
  pauseMs = 5000,
): Observable<T> {
  let subscribing = false;
  const marked$ = new Observable<T>((subscriber) => {
    subscribing = true;
    const subscription = effect$.subscribe(subscriber);
    subscribing = false;
    return subscription;
  });
  return marked$.pipe(
    retry({
      delay: (error) => {
        reportError(errorHandler, error);
        return subscribing ? timer(pauseMs) : of(true);
      },
    }),
  );
}
