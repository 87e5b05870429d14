import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, Subscription } from 'rxjs';

/**
 * Gives a function that sends one request of a screen at a time. `done` runs once the request has ended, so the flow no
 * longer counts as submitting. A failure has opened the error dialog and leaves the screen as it is.
 */
export function injectStepRequest() {
  const screen = inject(DestroyRef);
  let running = Subscription.EMPTY;
  return <T>(request: Observable<T>, done: (answer: T) => void, failed: () => void = () => undefined): void => {
    if (!running.closed) return;
    running = request.pipe(takeUntilDestroyed(screen)).subscribe({
      // The request's own clean-up runs after its last value, hence the microtask.
      next: (answer) => queueMicrotask(() => screen.destroyed || done(answer)),
      error: failed,
    });
  };
}
