import type { Open, Setting, ZoneType } from './model.ts';

export interface ApiTemperature {
  celsius?: number;
  fahrenheit?: number;
}

const round = (value: number, steps: number) => Math.round(value * steps) / steps;

export const toApi = (celsius: number): Required<ApiTemperature> => ({
  celsius: round(celsius, 100),
  fahrenheit: round(celsius * 1.8 + 32, 100),
});

export const fromApi = ({ celsius, fahrenheit }: ApiTemperature): number =>
  celsius ?? round(((fahrenheit ?? 32) - 32) / 1.8, 100);

/** A setting as the main backend sends it: the temperature in both units. */
export const settingToApi = (type: ZoneType, { temperature, ...rest }: Setting): Open => ({
  ...rest,
  type,
  temperature: temperature === null ? null : toApi(temperature),
});

export function settingFromApi(wire: Open): Setting {
  const setting: Setting = {
    ...wire,
    power: wire['power'] === 'ON' ? 'ON' : 'OFF',
    temperature: wire['temperature'] ? fromApi(wire['temperature'] as ApiTemperature) : null,
  };
  delete setting['type'];
  return setting;
}
