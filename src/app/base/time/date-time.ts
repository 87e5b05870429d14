import { type TZDate, TZDateMini } from '@date-fns/tz';
import { isSameDay, isValid } from 'date-fns';
import { defaultTimeZone } from './date-settings';

/** A point in time with a time zone. All functions of date-fns keep the zone and count days and hours in it. */
export type DateTime = TZDate;
export type DateInput = Date | string | number | null | undefined;

const WALL_CLOCK = /^(\d{4})-(\d\d)(?:-(\d\d))?(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.(\d{1,3})\d*)?)?)?$/;
const DIGITS: Record<string, string> = { YYYY: '(\\d{4})', D: '(\\d{1,2})', M: '(\\d{1,2})', H: '(\\d{1,2})' };

const invalid = (): DateTime => new TZDateMini(NaN, defaultTimeZone());

function fromFields([year, month, day, hours, minutes, seconds, ms]: number[]): DateTime {
  const date = new TZDateMini(year, month - 1, day, hours, minutes, seconds, ms, defaultTimeZone());
  // 31 February would otherwise roll over into March.
  return date.getMonth() === month - 1 && date.getDate() === day ? date : invalid();
}

/** The current time in the home's time zone. */
export const now = (): DateTime => new TZDateMini(Date.now(), defaultTimeZone());

/**
 * The value as a date-time in the home's time zone. Texts without a zone of their own ("2025-03-15",
 * "2025-03-15T09:20") are read as the home's wall clock. An absent or unreadable value gives an invalid date.
 */
export function toDateTime(value: DateInput): DateTime {
  if (value instanceof TZDateMini) return value;
  if (value === null || value === undefined || value === '') return invalid();
  const fields = typeof value === 'string' && WALL_CLOCK.exec(value);
  if (!fields) return new TZDateMini(new Date(value).getTime(), defaultTimeZone());
  const [, year, month, day = '1', hours = '0', minutes = '0', seconds = '0', fraction = '0'] = fields;
  return fromFields([year, month, day, hours, minutes, seconds, fraction.padEnd(3, '0')].map(Number));
}

/** The same moment in the home's time zone, also for a date-time that carries another zone. */
export const inHomeTimeZone = (value: DateInput): DateTime =>
  new TZDateMini(toDateTime(value).getTime(), defaultTimeZone());

/**
 * Reads a text by a format of numbers, such as "HH:mm", "DD.MM.YYYY" or "YYYY-MM-DD". What the format leaves out is
 * taken from the start of today. A text that does not fit gives an invalid date.
 */
export function parseDateTime(text: string, format: string): DateTime {
  const tokens: string[] = [];
  const pattern = format.replace(/YYYY|MM?|DD?|HH?|mm|ss|[^\w\s]/g, (token) => {
    if (/\W/.test(token)) return `\\${token}`;
    tokens.push(token[0]);
    return DIGITS[token] ?? '(\\d\\d)';
  });
  const found = new RegExp(`^${pattern}$`).exec(text);
  if (!found) return invalid();
  const today = now();
  const read = (token: string, otherwise: number) => {
    const index = tokens.indexOf(token);
    return index < 0 ? otherwise : Number(found[index + 1]);
  };
  const month = read('M', tokens.includes('Y') ? 1 : today.getMonth() + 1);
  const day = read('D', tokens.includes('Y') || tokens.includes('M') ? 1 : today.getDate());
  return fromFields([read('Y', today.getFullYear()), month, day, read('H', 0), read('m', 0), read('s', 0), 0]);
}

export const isValidDate = (value: DateInput): boolean => isValid(toDateTime(value));

/** On the home's current day. */
export const isToday = (value: DateInput): boolean => isSameDay(inHomeTimeZone(value), now());
