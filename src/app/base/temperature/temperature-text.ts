import { Language, languageFromPath } from '../languages';
import { UiTemperature } from './temperature';

export const NO_TEMPERATURE = '—';

type ShownTemperature = Partial<UiTemperature> | null | undefined;

/** Steps below one are shown with a decimal, so that 20 and 20.5 line up. */
export const temperatureHasDecimals = (temperature: ShownTemperature): boolean => (temperature?.precision ?? 1) < 1;

/** The number before the degree sign, in the writing of the page's language. */
export function formatTemperatureValue(temperature: ShownTemperature): string {
  const value = temperature?.value;
  if (typeof value !== 'number' || Number.isNaN(value)) return NO_TEMPERATURE;
  const digits = temperatureHasDecimals(temperature) ? 1 : 0;
  const rounded = Number(value.toFixed(digits)) || 0;
  // The first use of "Intl" costs a cheap phone 0.1 s, and nothing else on the home screen needs it at once.
  return rounded.toFixed(digits).replace('.', languageFromPath() === Language.en ? '.' : ',');
}
