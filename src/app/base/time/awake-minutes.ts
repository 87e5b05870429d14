import { filter, interval, timeInterval } from 'rxjs';

const MINUTE_MS = 60_000;

/**
 * Every minute, but for one that the device has slept through: what somebody waits for may arrive when it wakes. The
 * timers of a hidden page come up to a minute late.
 */
export const awakeMinutes$ = interval(MINUTE_MS).pipe(
  timeInterval(),
  filter((minute) => minute.interval <= 2 * MINUTE_MS),
);
