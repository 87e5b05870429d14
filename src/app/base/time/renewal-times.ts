import { inject } from '@angular/core';
import { Observable, defer, filter, interval, map, merge } from 'rxjs';
import { AppHiddenStatusService } from '../app-hidden-status.service';
import { startOfHour } from './home-clock';

const MINUTE_MS = 60_000;

/**
 * When a screen that may stay open on a wall is to renew its figures of today: as a new hour begins, and when the page
 * comes back into view. Gives the start of the hour.
 */
export function injectRenewalTimes(): Observable<number> {
  const shown$ = inject(AppHiddenStatusService).onShown$.pipe(map(() => true));
  return defer(() => {
    let hour = startOfHour(Date.now());
    return merge(shown$, interval(MINUTE_MS).pipe(map(() => false))).pipe(
      filter((isShown) => isShown || startOfHour(Date.now()) !== hour),
      map(() => (hour = startOfHour(Date.now()))),
    );
  });
}
