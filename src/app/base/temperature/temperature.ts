/** The values are the keys of the backends' temperature records. */
export const TemperatureUnit = { CELSIUS: 'celsius', FAHRENHEIT: 'fahrenheit' } as const;
export type TemperatureUnit = (typeof TemperatureUnit)[keyof typeof TemperatureUnit];

/** As the backends carry it. */
export interface ApiTemperature {
  celsius: number;
  fahrenheit: number;
}

/** As the application carries it: one value in the home's unit, and the step in which it is shown and set. */
export interface UiTemperature {
  value: number;
  precision?: number;
}

/** In the home's unit. */
export interface TemperatureScale {
  min: number;
  max: number;
  step: number;
}

export const celsiusToFahrenheit = (celsius: number): number => (celsius * 9) / 5 + 32;
export const fahrenheitToCelsius = (fahrenheit: number): number => ((fahrenheit - 32) * 5) / 9;

let currentUnit: TemperatureUnit = TemperatureUnit.CELSIUS;

/** The home's unit for plain functions. `TemperatureService` sets it. */
export const homeTemperatureUnit = (): TemperatureUnit => currentUnit;
export const setHomeTemperatureUnit = (unit: TemperatureUnit): void => {
  currentUnit = unit;
};
