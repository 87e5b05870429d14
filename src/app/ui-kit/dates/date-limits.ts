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

export function limitDate(date: DateTime, limits: DateLimits): DateTime {
  if (isWithin(date, limits)) return date;
  const { min, max } = limits;
  return inHomeTimeZone(isValidDate(min) && date < inHomeTimeZone(min) ? min : max);
}
