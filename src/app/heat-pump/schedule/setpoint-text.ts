import { formatTemperatureValue } from '../../base/temperature/temperature-text';

/** Heat pumps count in degrees Celsius, whatever the home's unit, and take zero for off. */
export const setpointText = (value: number, step: number): string =>
  value === 0 ? $localize`Off` : `${formatTemperatureValue({ value, precision: step < 1 ? 0.1 : 1 })}\u00a0°C`;
