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
  return rounded.toLocaleString(document.documentElement.lang || 'en', {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: false,
  });
}
