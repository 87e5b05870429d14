import { inject } from '@angular/core';
import { EMPTY, Observable, catchError, fromEvent, interval, merge, switchMap, take, takeUntil } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { quietly } from '../http/quietly';

export const FIVE_MINUTES = 5 * 60_000;

const startQuietly = <T>(load: () => Observable<T>): Observable<T> =>
  new Observable((subscriber) => quietly(() => load().subscribe(subscriber)));

/**
 * Gives a function that repeats a failed load without telling anybody: when the page is shown or online again, and
 * every five minutes. A panel on the wall has nobody who would reload the page.
 */
export function injectQuietRetry(): <T>(load: () => Observable<T>, until$: Observable<unknown>) => Observable<T> {
  const { onShown$ } = inject(AppHiddenStatusService);
  const chances$ = merge(onShown$, fromEvent(window, 'online'), interval(FIVE_MINUTES));
  return (load, until$) =>
    chances$.pipe(
      switchMap(() => startQuietly(load).pipe(catchError(() => EMPTY))),
      take(1),
      takeUntil(until$),
    );
}
