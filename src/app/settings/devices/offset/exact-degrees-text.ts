import { NO_TEMPERATURE, formatTemperatureValue } from '../../../base/temperature/temperature-text';

/** "0.0°", in the writing of the page's language. */
export const exactDegreesText = (value: number | null | undefined): string =>
  typeof value === 'number' ? `${formatTemperatureValue({ value, precision: 0.1 })}°` : NO_TEMPERATURE;
