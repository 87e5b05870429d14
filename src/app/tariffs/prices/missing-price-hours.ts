import { addDays, startOfDay } from 'date-fns';
import { inHomeTimeZone } from '../../base/time/date-time';

export const HOUR_MS = 3_600_000;

/** In milliseconds. It cuts the instant, so it is right in the hour that the clocks repeat as well. */
export const startOfHour = (time: Date | number): number => Math.floor(+time / HOUR_MS) * HOUR_MS;

/** The midnight that ends the day of `time` in the home's zone, or that of a later day. */
export const endOfHomeDay = (time: Date | number, daysLater = 0): number =>
  +addDays(startOfDay(inHomeTimeZone(time)), daysLater + 1);

/** Whether an hour has no entry, from the hour of `time` to the end of that day or of the next. */
export function hasMissingPriceHours(
  entries: readonly { fromInstant: string }[],
  time: Date,
  scope: 'today' | 'tomorrow',
): boolean {
  const known = new Set(entries.map(({ fromInstant }) => Date.parse(fromInstant)));
  const end = endOfHomeDay(time, scope === 'today' ? 0 : 1);
  for (let hour = startOfHour(time); hour < end; hour += HOUR_MS) if (!known.has(hour)) return true;
  return false;
}
