import { formatTemperatureValue } from '../../base/temperature/temperature-text';

/** "21.5°" for a precision below 1, else "55°". */
export const degrees = (value: number, precision = 1): string => `${formatTemperatureValue({ value, precision })}°`;
