import { HoursAndMinutes, hoursAndMinutes, padTwoDigits } from '../../base/time/day-time-helpers';

export const toHours = (seconds: number): number => Math.round(seconds / 3600);

const twoDigits = (value: number): string => padTwoDigits(Math.floor(value));
const hoursText = (hours: number): string => $localize`${hours}:hours: h`;
const minutesText = (hours: number, minutes: number | string): string =>
  $localize`${hours}:hours: h ${minutes}:minutes: min`;

export const durationText = ({ hours, minutes }: HoursAndMinutes): string =>
  minutes ? minutesText(hours, minutes) : hoursText(hours);

/**
 * A duration down to the unit with which `format` ends ("h", "hm"), or else to the second. With `rounding`, a whole
 * number of hours goes without its minutes.
 */
export function hoursMinutesSeconds(value: unknown, format = 'hms', rounding = false): string {
  const seconds = Number(value);
  if (Number.isNaN(seconds)) return '--';
  if (format.endsWith('h') || (rounding && seconds % 3600 < 30)) return hoursText(toHours(seconds));
  if (!format.endsWith('m'))
    return `${minutesText(Math.floor(seconds / 3600), twoDigits((seconds % 3600) / 60))} ${twoDigits(seconds % 60)}s`;
  const { hours, minutes } = hoursAndMinutes(seconds);
  return rounding && !minutes ? hoursText(hours) : minutesText(hours, twoDigits(minutes));
}
