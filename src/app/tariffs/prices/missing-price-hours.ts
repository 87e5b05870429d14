import { HOUR_MS, endOfHomeDay, startOfHour } from '../../base/time/home-clock';

/** Whether an hour has no entry, from the hour of `time` to the end of that day or of the next. */
export function hasMissingPriceHours(
  entries: readonly { fromInstant: string }[],
  time: Date | number,
  scope: 'today' | 'tomorrow',
): boolean {
  const known = new Set(entries.map(({ fromInstant }) => Date.parse(fromInstant)));
  const end = endOfHomeDay(time, scope === 'today' ? 0 : 1);
  for (let hour = startOfHour(time); hour < end; hour += HOUR_MS) if (!known.has(hour)) return true;
  return false;
}
