import { UiTemperature } from './temperature';

export const NO_TEMPERATURE = '—';

type ShownTemperature = Partial<UiTemperature> | null | undefined;

/** Steps below one are shown with a decimal, so that 20 and 20.5 line up. */
export const temperatureHasDecimals = (temperature: ShownTemperature): boolean => (temperature?.precision ?? 1) < 1;

const numberFormats: Partial<Record<string, Intl.NumberFormat>> = {};

/** Making a format is slow, and the home screen writes two temperatures for each room. */
const numberFormat = (language: string, digits: number): Intl.NumberFormat =>
  (numberFormats[language + digits] ??= new Intl.NumberFormat(language, {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: false,
  }));

/** The number before the degree sign, in the writing of the page's language. */
export function formatTemperatureValue(temperature: ShownTemperature): string {
  const value = temperature?.value;
  if (typeof value !== 'number' || Number.isNaN(value)) return NO_TEMPERATURE;
  const digits = temperatureHasDecimals(temperature) ? 1 : 0;
  const rounded = Number(value.toFixed(digits)) || 0;
  return numberFormat(document.documentElement.lang || 'en', digits).format(rounded);
}
