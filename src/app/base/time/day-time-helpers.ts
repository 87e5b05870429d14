/*
 * Converts between seconds, hours with minutes, and "HH:mm" texts, and does arithmetic within one
 * day without needing a date. Seconds that are no finite number give null, while a malformed text
 * throws, because comparing and shifting both go through the one function that checks the pattern.
 * Apart from that, it rounds date-times up to half hours and recognises the days around Christmas.
 */
import { addMinutes, startOfMinute } from 'date-fns';
import { clamp, isFiniteNumber } from '../values';
import { DateTime } from './date-time';

export const SECONDS_PER_MINUTE = 60;
export const SECONDS_PER_HOUR = 3600;
export const SECONDS_PER_DAY = 24 * SECONDS_PER_HOUR;

/** A time of day as "HH:mm". "24:00" is the end of the day. */
export const DAY_TIME_PATTERN = /^\d\d:\d\d$/;

export const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

export interface HoursAndMinutes {
  hours: number;
  minutes: number;
}

/** Rounds to whole minutes first, so that the minutes never reach 60. */
export function hoursAndMinutes(seconds: number): HoursAndMinutes {
  // 3599 seconds are 59.98 minutes, which become 60 and so 1 hour 0 minutes.
  const minutes = Math.round(seconds / SECONDS_PER_MINUTE);
  return { hours: Math.floor(minutes / 60), minutes: minutes % 60 };
}

export const secondsToHoursAndMinutes = (seconds: unknown): HoursAndMinutes | null =>
  isFiniteNumber(seconds) ? hoursAndMinutes(seconds) : null;

export const padTwoDigits = (value: number | string): string => String(value).padStart(2, '0');

/**
 * Hours are not wrapped at the end of the day: 86400 gives "24:00". Null passes through.
 */
export function secondsToDayTime(seconds: unknown): string | null {
  const time = secondsToHoursAndMinutes(seconds);
  return time && `${padTwoDigits(time.hours)}:${padTwoDigits(time.minutes)}`;
}

export const hoursAndMinutesToSeconds = ({ hours, minutes }: HoursAndMinutes): number =>
  hours * SECONDS_PER_HOUR + minutes * SECONDS_PER_MINUTE;

/**
 * Cuts at fixed places, so the hour must have two digits. Callers check the pattern first.
 */
const minutesOfDay = (dayTime: string): number => Number(dayTime.slice(0, 2)) * 60 + Number(dayTime.slice(3));

/**
 * Negative when the end comes before the start.
 */
export function minutesBetweenDayTimes({ start, end }: { start: string; end: string }): number {
  if (!DAY_TIME_PATTERN.test(start) || !DAY_TIME_PATTERN.test(end))
    throw new Error(`Invalid day time format. Start: ${start} End: ${end}`);
  return minutesOfDay(end) - minutesOfDay(start);
}

export const isDayTimeBefore = (start: string, end: string): boolean => minutesBetweenDayTimes({ start, end }) > 0;

/** Stays within the day: from "00:00" to "24:00". */
export function addMinutesToDayTime(dayTime: string, minutes: number): string {
  // Measuring from "00:00" also checks the text. "23:30" plus 60 is 1470 minutes, or 88200
  // seconds, which is limited to 86400.
  const seconds = (minutesBetweenDayTimes({ start: '00:00', end: dayTime }) + minutes) * SECONDS_PER_MINUTE;
  return secondsToDayTime(clamp(seconds, 0, SECONDS_PER_DAY)) ?? dayTime;
}

export function roundUpToHalfHour<T extends Date = DateTime>(dateTime: T): T {
  const minutes = dateTime.getMinutes();
  // Minute 31 gives 60 − 31 = 29 minutes to add. Minutes 0 and 30 add nothing, so 10:30:59 becomes
  // 10:30:00.
  return addMinutes(startOfMinute(dateTime), Math.ceil(minutes / 30) * 30 - minutes) as T;
}

// The browser's own calendar counts here, wherever the home is.
const isDecemberBetween = (first: number, last: number): boolean => {
  // Months count from zero, so 11 is December.
  const today = new Date();
  return today.getMonth() === 11 && today.getDate() >= first && today.getDate() <= last;
};

const isBeforeChristmas = (): boolean => isDecemberBetween(1, 24);
const isChristmasHolidays = (): boolean => isDecemberBetween(24, 26);
export const isChristmasPeriod = (): boolean => isBeforeChristmas() || isChristmasHolidays();
