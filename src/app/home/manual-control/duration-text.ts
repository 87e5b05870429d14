/*
 * Turns a number of seconds into a compact text for the screen and a spoken one for screen
 * readers. The duration is split into days, hours, minutes and seconds, and the largest of these
 * that is not zero decides which parts the texts have.
 */
import { languageFromPath } from '../../base/languages';
import { padTwoDigits } from '../../base/time/day-time-helpers';
import { isNumber } from '../../base/values';

export interface DurationI18nString {
  shortVersion: string;
  /** For screen readers. */
  ariaVersion: string;
}

type Unit = 'day' | 'hour' | 'minute' | 'second';

const DAY = 86_400;
const HOUR = 3600;
const MINUTE = 60;

function spoken(value: number, unit: Unit, digits = 1): string {
  const options = { style: 'unit', unit, unitDisplay: 'long', minimumIntegerDigits: digits } as const;
  return new Intl.NumberFormat(languageFromPath(), options).format(value);
}

/** A remaining time: 1H 05M 09s, and for screen readers 1 hour 05 minutes: they would read out every second. */
export function toDurationI18nString(duration: number | undefined): DurationI18nString {
  if (!isNumber(duration)) return { shortVersion: '--', ariaVersion: '--' };
  const days = Math.floor(duration / DAY);
  const hours = Math.floor((duration % DAY) / HOUR);
  // The rest of the hour is enough, since a day is a whole number of hours: 3909 leaves 309, which
  // gives 5 minutes and 9 seconds.
  const minutes = Math.floor((duration % HOUR) / MINUTE);
  const seconds = Math.floor(duration % MINUTE);

  const d = days + $localize`:Short for days:D`;
  const h = hours + $localize`:Short for hours:H`;
  const m = $localize`:Short for minutes:M`;
  const s = `${padTwoDigits(seconds)}s`;
  // From a day on the seconds are dropped: 90,061 gives 1D 1H 01M.
  if (days)
    return {
      shortVersion: `${d} ${h} ${padTwoDigits(minutes)}${m}`,
      ariaVersion: `${spoken(days, 'day')} ${spoken(hours, 'hour')} ${spoken(minutes, 'minute', 2)}`,
    };
  if (hours)
    return {
      shortVersion: `${h} ${padTwoDigits(minutes)}${m} ${s}`,
      ariaVersion: `${spoken(hours, 'hour')} ${spoken(minutes, 'minute', 2)}`,
    };
  if (minutes)
    return {
      shortVersion: `${minutes}${m} ${s}`,
      ariaVersion: spoken(minutes, 'minute'),
    };
  // Zero ends here too, as 0M 00s.
  return { shortVersion: `0${m} ${s}`, ariaVersion: spoken(seconds, 'second') };
}
