import { isToday } from 'date-fns';
import { DateLocale, dateLocale } from './date-settings';
import { DateInput, DateTime, inHomeTimeZone, now, toDateTime } from './date-time';

const CLOCK_24 = 'HH:mm';
const LONG_DATE = 'D MMMM YYYY';

/** Time of day and long date as each language writes them. */
const LOCALIZED: Record<DateLocale, { LT: string; LL: string }> = {
  en: { LT: 'h:mm A', LL: 'MMMM D, YYYY' },
  'en-gb': { LT: CLOCK_24, LL: LONG_DATE },
  de: { LT: CLOCK_24, LL: 'D. MMMM YYYY' },
  es: { LT: 'H:mm', LL: 'D [de] MMMM [de] YYYY' },
  fr: { LT: CLOCK_24, LL: 'Do MMMM YYYY' },
  it: { LT: CLOCK_24, LL: LONG_DATE },
  nl: { LT: CLOCK_24, LL: LONG_DATE },
};

const ENGLISH_ORDINALS: Record<string, string> = { one: 'st', two: 'nd', few: 'rd', other: 'th' };

type NameWidth = 'long' | 'short' | 'narrow';
const nameLists = new Map<string, string[]>();

// The browser knows the names in every language, so no locale data has to be loaded.
function names(kind: 'month' | 'weekday', width: NameWidth): string[] {
  const language = dateLocale().slice(0, 2);
  const key = [language, kind, width].join();
  const known = nameLists.get(key);
  if (known) return known;
  const formatter = new Intl.DateTimeFormat(language, { [kind]: width, timeZone: 'UTC' });
  // 1 January 2023 is a Sunday.
  const list = Array.from({ length: kind === 'month' ? 12 : 7 }, (_, index) =>
    formatter.format(kind === 'month' ? Date.UTC(2023, index) : Date.UTC(2023, 0, index + 1)),
  );
  nameLists.set(key, list);
  return list;
}

export const monthNames = (width: NameWidth = 'long'): readonly string[] => names('month', width);

/** The names of the weekdays, Sunday first. */
export const weekdayNames = (width: NameWidth = 'long'): readonly string[] => names('weekday', width);

function ordinalDay(day: number): string {
  const locale = dateLocale();
  if (locale === 'en' || locale === 'en-gb')
    return day + ENGLISH_ORDINALS[new Intl.PluralRules('en', { type: 'ordinal' }).select(day)];
  if (locale === 'fr') return day === 1 ? '1er' : String(day);
  return day + { de: '.', es: 'º', it: 'º', nl: 'e' }[locale];
}

const pad = (value: number, length = 2): string => String(value).padStart(length, '0');

function offset(date: DateTime, separator: string): string {
  const minutes = -date.getTimezoneOffset();
  const size = Math.abs(minutes);
  return (minutes < 0 ? '-' : '+') + pad(Math.floor(size / 60)) + separator + pad(size % 60);
}

const FIELDS: Record<string, (date: DateTime) => string> = {
  YYYY: (date) => pad(date.getFullYear(), 4),
  YY: (date) => pad(date.getFullYear() % 100),
  Y: (date) => String(date.getFullYear()),
  MMMM: (date) => names('month', 'long')[date.getMonth()],
  MMM: (date) => names('month', 'short')[date.getMonth()],
  MM: (date) => pad(date.getMonth() + 1),
  M: (date) => String(date.getMonth() + 1),
  Do: (date) => ordinalDay(date.getDate()),
  DD: (date) => pad(date.getDate()),
  D: (date) => String(date.getDate()),
  dddd: (date) => names('weekday', 'long')[date.getDay()],
  ddd: (date) => names('weekday', 'short')[date.getDay()],
  HH: (date) => pad(date.getHours()),
  H: (date) => String(date.getHours()),
  hh: (date) => pad(date.getHours() % 12 || 12),
  h: (date) => String(date.getHours() % 12 || 12),
  mm: (date) => pad(date.getMinutes()),
  m: (date) => String(date.getMinutes()),
  ss: (date) => pad(date.getSeconds()),
  SSS: (date) => pad(date.getMilliseconds(), 3),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
  ZZ: (date) => offset(date, ''),
  Z: (date) => offset(date, ':'),
};

const TOKENS = /\[([^\]]*)\]|YYYY|YY|Y|M{1,4}|Do|DD?|d{3,4}|HH?|hh?|mm?|ss|SSS|A|ZZ?/g;

/**
 * The date in the given format: "YYYY-MM-DD", "MMM D, LT" and the like; text in square brackets stays as it is. Empty
 * for an absent or invalid date. In templates, use the pipe of the same name.
 */
export function formattedDate(value: DateInput, format = 'DD.MM.YYYY'): string {
  const date = toDateTime(value);
  if (Number.isNaN(date.getTime())) return '';
  const localized = LOCALIZED[dateLocale()];
  return format
    .replace(/\[[^\]]*\]|LT|LL/g, (token) => localized[token as 'LT' | 'LL'] ?? token)
    .replace(TOKENS, (token, literal: string | undefined, at: number, whole: string) => {
      if (literal !== undefined) return literal;
      const text = FIELDS[token](date);
      // Some languages end a short month with a dot; a format that writes its own needs no second one.
      return token === 'MMM' && whole[at + 3] === '.' ? text.replace(/\.$/, '') : text;
    });
}

/** "December 2026", as it stands within a sentence. */
export const monthAndYear = (value: DateInput): string =>
  formattedDate(value, dateLocale() === 'es' ? 'MMMM [de] YYYY' : 'MMMM YYYY');

/** The current time of the home in the given format. */
export const formatNow = (format: string): string => formattedDate(now(), format);

/**
 * "HH:mm" for a time of today, otherwise day and month.
 * @public
 */
export function formatShortDate(value: DateInput): string {
  const date = inHomeTimeZone(value);
  if (Number.isNaN(date.getTime())) return '';
  if (isToday(date)) return formattedDate(date, CLOCK_24);
  const { timeZone } = date;
  return new Intl.DateTimeFormat(dateLocale(), { day: '2-digit', month: 'long', timeZone }).format(date.getTime());
}

const STEPS: [Intl.RelativeTimeFormatUnit, number, number][] = [
  ['second', 1, 45],
  ['minute', 60, 45],
  ['hour', 3600, 22],
  ['day', 86400, 26],
  ['month', 2629800, 11],
  ['year', 31557600, Infinity],
];

/** "5 minutes ago", "in 2 days", in the words of the interface language. */
export function relativeFromNow(value: DateInput): string {
  const seconds = (toDateTime(value).getTime() - Date.now()) / 1000;
  if (Number.isNaN(seconds)) return '';
  const [unit, size] = STEPS.find(([, length, limit]) => Math.round(Math.abs(seconds) / length) < limit) ?? STEPS[5];
  const formatter = new Intl.RelativeTimeFormat(dateLocale(), { numeric: unit === 'second' ? 'auto' : 'always' });
  return formatter.format(unit === 'second' ? 0 : Math.round(seconds / size), unit);
}
