import { signal } from '@angular/core';
import { Language, languageFromPath } from '../languages';

/** The interface language; "en-gb" is English with a 24-hour clock. */
export type DateLocale = `${Language}` | 'en-gb';

// Signals, so that texts on screen follow when the home or the phone's clock setting arrives late.
const chosenTimeZone = signal<string | undefined>(undefined);
const chosenLocale = signal<DateLocale | undefined>(undefined);

const isTimeZone = (timeZone: string): boolean => {
  try {
    return !!new Intl.DateTimeFormat('en', { timeZone });
  } catch {
    return false;
  }
};

/** The home's time zone; until a home is known, the browser's own. */
export const defaultTimeZone = (): string => chosenTimeZone() ?? Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Date-times created afterwards are in this zone. A zone that the browser does not know changes nothing. */
export function setDefaultTimeZone(timeZone: string | undefined): void {
  if (timeZone === undefined || isTimeZone(timeZone)) chosenTimeZone.set(timeZone);
}

export const dateLocale = (): DateLocale => chosenLocale() ?? languageFromPath();

/** Sets the locale to the interface language. Only English has a choice between 12 and 24 hours. */
export function setDateLocale(use24HourFormat = false): void {
  const language = languageFromPath();
  chosenLocale.set(language === Language.en && use24HourFormat ? 'en-gb' : language);
}
