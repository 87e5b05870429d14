import {
  MonoTypeOperatorFunction,
  Observable,
  Subscription,
  defer,
  finalize,
  fromEvent,
  map,
  of,
  startWith,
  switchMap,
  take,
  timeout,
} from 'rxjs';

/** Ends and forgets every subscription of the record. */
export function unsubscribeAll(subscriptions: Record<string, Subscription | undefined>): void {
  for (const name of Object.keys(subscriptions)) {
    subscriptions[name]?.unsubscribe();
    delete subscriptions[name];
  }
}

export function observeElementResize(element: Element): Observable<DOMRectReadOnly | undefined> {
  if (typeof ResizeObserver === 'undefined') return fromEvent(window, 'resize').pipe(map(() => undefined));
  return new Observable((subscriber) => {
    const observer = new ResizeObserver((entries) => subscriber.next(entries[0]?.contentRect));
    observer.observe(element);
    return () => observer.disconnect();
  });
}

/** The first value, or the other one when none comes in time. */
export const firstWithin = <T, U>(source: Observable<T>, ms: number, otherwise: U): Observable<T | U> =>
  source.pipe(take(1), timeout({ first: ms, with: () => of(otherwise) }));

/** Sets the flag from the subscription until the stream ends in any way. */
export const whileBusy =
  <T>(flag: { next(busy: boolean): void }): MonoTypeOperatorFunction<T> =>
  (source) =>
    defer(() => {
      flag.next(true);
      return source.pipe(finalize(() => flag.next(false)));
    });

/**
 * For a load of what a user can change meanwhile: it starts again after each saved change, because the answer may be from
 * before that.
 */
export const againAfter =
  <T>(saved$: Observable<unknown>): MonoTypeOperatorFunction<T> =>
  (source) =>
    saved$.pipe(
      startWith(undefined),
      switchMap(() => source),
      take(1),
    );
