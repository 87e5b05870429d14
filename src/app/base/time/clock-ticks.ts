import { inject } from '@angular/core';
import { Observable, filter, interval, merge, timeInterval } from 'rxjs';
import { AppHiddenStatusService } from '../app-hidden-status.service';

const MINUTE_MS = 60_000;

/** Every minute or period, and when the page comes back into view: the timers of a page that slept come late. */
export const injectClockTicks = (period = MINUTE_MS): Observable<unknown> =>
  merge(interval(period), inject(AppHiddenStatusService).onShown$);

/**
 * Every minute, but for one that the device has slept through: what somebody waits for may arrive when it wakes. The
 * timers of a hidden page come up to a minute late.
 */
export const awakeMinutes$ = interval(MINUTE_MS).pipe(
  timeInterval(),
  filter((minute) => minute.interval <= 2 * MINUTE_MS),
);
