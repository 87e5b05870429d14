import { TZDate } from '@date-fns/tz';

export const WEEKDAYS = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** A moment as the clocks of a home show it: weekday (Monday is 0) and minutes since midnight. */
export interface LocalMoment {
  weekday: number;
  minutes: number;
}

export function localMoment(at: number, zone: string): LocalMoment {
  const date = new TZDate(at, zone);
  return { weekday: (date.getDay() + 6) % 7, minutes: date.getHours() * 60 + date.getMinutes() };
}

/** The point in time at which a home's clocks show `minutes` after midnight, `days` after the day of `at`. */
export function localInstant(at: number, zone: string, days: number, minutes: number): number {
  const date = new TZDate(at, zone);
  return new TZDate(date.getFullYear(), date.getMonth(), date.getDate() + days, 0, minutes, zone).getTime();
}

export const localDate = (at: number, zone: string): string => new TZDate(at, zone).toISOString().slice(0, 10);

export function minutesOf(text: string): number {
  const [hours, minutes] = text.split(':').map(Number);
  return hours * 60 + minutes;
}

export const iso = (at: number): string => new Date(at).toISOString();
