import { inject } from '@angular/core';
import { Observable, interval, merge } from 'rxjs';
import { AppHiddenStatusService } from '../app-hidden-status.service';

const MINUTE_MS = 60_000;

/** Every minute or period, and when the page comes back into view: the timers of a page that slept come late. */
export const injectClockTicks = (period = MINUTE_MS): Observable<unknown> =>
  merge(interval(period), inject(AppHiddenStatusService).onShown$);
