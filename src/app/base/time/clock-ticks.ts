import { inject } from '@angular/core';
import { Observable, interval, merge } from 'rxjs';
import { AppHiddenStatusService } from '../app-hidden-status.service';

const MINUTE_MS = 60_000;

/** Every minute, and when the page comes back into view: the timers of a page that slept come late. */
export const injectClockTicks = (): Observable<unknown> =>
  merge(interval(MINUTE_MS), inject(AppHiddenStatusService).onShown$);
