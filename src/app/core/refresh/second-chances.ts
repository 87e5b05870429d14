import { inject } from '@angular/core';
import {
  EMPTY,
  Observable,
  catchError,
  filter,
  fromEvent,
  interval,
  merge,
  skip,
  switchMap,
  take,
  takeUntil,
  timeInterval,
  timer,
} from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { startQuietly } from '../../base/quietly';
import { AuthService } from '../sign-in/auth.service';

export const FIVE_MINUTES = 5 * 60_000;
const FIRST_CHANCE_MS = 15_000;

/**
 * The page is online again, or has a token again after loads have failed for want of one. One that takes the place of a
 * refused token is no new connection: a backend that refuses good tokens would be asked again and again.
 */
export function injectNewConnections(): Observable<unknown> {
  const tokens$ = inject(AuthService, { optional: true })?.accessToken$ ?? EMPTY;
  const lateTokens$ = tokens$.pipe(
    skip(1),
    timeInterval(),
    filter(({ value, interval }) => !!value && interval >= FIRST_CHANCE_MS),
  );
  return merge(fromEvent(window, 'online'), lateTokens$);
}

/**
 * Gives a function that repeats a failed load without telling anybody: once after a short while, when the page is shown
 * or has a connection again, and every five minutes. A panel on the wall has nobody who would reload the page.
 */
export function injectQuietRetry(): <T>(load: () => Observable<T>, until$: Observable<unknown>) => Observable<T> {
  const { onShown$ } = inject(AppHiddenStatusService);
  const chances$ = merge(timer(FIRST_CHANCE_MS), onShown$, injectNewConnections(), interval(FIVE_MINUTES));
  return (load, until$) =>
    chances$.pipe(
      switchMap(() => startQuietly(load).pipe(catchError(() => EMPTY))),
      take(1),
      takeUntil(until$),
    );
}
