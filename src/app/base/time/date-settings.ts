import { linkedSignal, signal } from '@angular/core';
import { Language, languageFromPath } from '../languages';

/** The interface language; "en-gb" is English with a 24-hour clock. */
export type DateLocale = `${Language}` | 'en-gb';

// Signals, so that texts on screen follow when the home or the phone's clock setting arrives late.
const wantedTimeZone = signal<string | undefined>(undefined);
const chosenLocale = signal<DateLocale | undefined>(undefined);

const isTimeZone = (timeZone: string): boolean => {
  try {
    return !!new Intl.DateTimeFormat('en', { timeZone });
  } catch {
    return false;
  }
};

/** A zone that the browser does not know changes nothing. To find out takes long, so it waits for the first date. */
const chosenTimeZone = linkedSignal<string | undefined, string | undefined>({
  source: wantedTimeZone,
  computation: (zone, previous) => (zone === undefined || isTimeZone(zone) ? zone : previous?.value),
});

/** The home's time zone; until a home is known, the browser's own. */
export const defaultTimeZone = (): string => chosenTimeZone() ?? Intl.DateTimeFormat().resolvedOptions().timeZone;

/** Date-times created afterwards are in this zone. */
export const setDefaultTimeZone = (timeZone: string | undefined): void => wantedTimeZone.set(timeZone);

export const dateLocale = (): DateLocale => chosenLocale() ?? languageFromPath();

/** Sets the locale to the interface language. Only English has a choice between 12 and 24 hours. */
export function setDateLocale(use24HourFormat = false): void {
  const language = languageFromPath();
  chosenLocale.set(language === Language.en && use24HourFormat ? 'en-gb' : language);
}
