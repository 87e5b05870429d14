import { Pipe, PipeTransform } from '@angular/core';
import { DateInput, parseDateTime } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { Language, languageFromPath } from '../../base/languages';

const MONTH_AND_DAY = /(MMMM?) (Do|DD?)/;
const DAY_FIRST: Partial<Record<Language, string>> = {
  de: '$2. $1',
  es: '$2 $1',
  fr: '$2 $1',
  it: '$2 $1',
  nl: '$2 $1',
};

/** A date in a format that names the month before the day; all languages but English put the day first. */
export function dayDate(value: DateInput, format = 'MMM D, Y', parseFormat?: string): string {
  const order = DAY_FIRST[languageFromPath()];
  const date = parseFormat && typeof value === 'string' ? parseDateTime(value, parseFormat) : value;
  return formattedDate(date, order ? format.replace(MONTH_AND_DAY, order) : format);
}

/** Keeps a short date with its time on one line. */
export const unbroken = (text: string): string => text.replaceAll(' ', '\u00a0');

/** Not pure, because the text also follows the home's time zone and the clock setting. */
@Pipe({ name: 'dayDate', pure: false })
export class DayDatePipe implements PipeTransform {
  transform(value: DateInput, format?: string, parseFormat?: string): string {
    return dayDate(value, format, parseFormat);
  }
}
