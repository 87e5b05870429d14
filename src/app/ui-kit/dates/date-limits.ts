import { endOfDay, startOfDay } from 'date-fns';
import { DateInput, DateTime, inHomeTimeZone, isValidDate } from '../../base/time/date-time';

export interface DateLimits {
  min?: DateInput;
  max?: DateInput;
}

/** Whole days count: the days of both limits can be chosen. */
export const isWithin = (date: DateTime, { min, max }: DateLimits): boolean =>
  !(isValidDate(min) && date < startOfDay(inHomeTimeZone(min))) &&
  !(isValidDate(max) && date > endOfDay(inHomeTimeZone(max)));

/** Where the limits leave no day, the last one counts: a new home has no month yet that is over. */
export function limitDate(date: DateTime, limits: DateLimits): DateTime {
  if (isWithin(date, limits)) return date;
  const first = inHomeTimeZone(limits.min);
  const last = inHomeTimeZone(limits.max);
  // Nothing lies before or after a limit that is not given.
  return date < first && !(last < first) ? first : last;
}
