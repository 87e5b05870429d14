import { addDays, startOfDay } from 'date-fns';
import { DateInput, inHomeTimeZone } from './date-time';
import { formattedDate } from './format-date';

export const HOUR_MS = 3_600_000;

/** In milliseconds. It cuts the instant, so it is right in the hour that the clocks repeat as well. */
export const startOfHour = (time: Date | number): number => Math.floor(+time / HOUR_MS) * HOUR_MS;

/** The hour that begins at `start` on the home's clock: "14:00 - 15:00". */
export function hourSpanText(start: number): string {
  const clock = (hoursLater: number): string => formattedDate(start + hoursLater * HOUR_MS, 'HH:mm');
  const [from, to] = [clock(0), clock(1)];
  // The hour at whose end the clocks go back would read "02:00 - 02:00".
  return `${from} - ${to === from ? clock(2) : to}`;
}

/** The midnight that ends the day of `time` in the home's zone, or that of a later day. */
export const endOfHomeDay = (time: Date | number, daysLater = 0): number =>
  +addDays(startOfDay(inHomeTimeZone(time)), daysLater + 1);

export const startOfHomeDay = (time: DateInput): number => +startOfDay(inHomeTimeZone(time));

/** The day in the home's time zone as "YYYY-MM-DD", which compares as a text. Empty for what is no date. */
export const dayOf = (date: DateInput): string => formattedDate(inHomeTimeZone(date), 'YYYY-MM-DD');
