import { TemperatureScale, TemperatureUnit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { clamp } from '../../base/values';

const DEFAULTS: Record<'HEATING' | 'AWAY' | 'HOT_WATER', Record<TemperatureUnit, number>> = {
  HEATING: { celsius: 20, fahrenheit: 68 },
  AWAY: { celsius: 15, fahrenheit: 59 },
  HOT_WATER: { celsius: 55, fahrenheit: 131 },
};

/** Where the wheel starts when something is switched on that has no temperature yet. */
export const defaultTemperature = (use: keyof typeof DEFAULTS, { min, max }: Omit<TemperatureScale, 'step'>): number =>
  clamp(DEFAULTS[use][homeTemperatureUnit()], min, max);
