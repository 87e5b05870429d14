import { Injectable } from '@angular/core';
import { isNumber, roundToDecimals } from '../values';
import {
  ApiTemperature,
  TemperatureScale,
  TemperatureUnit,
  UiTemperature,
  celsiusToFahrenheit,
  fahrenheitToCelsius,
  homeTemperatureUnit,
  setHomeTemperatureUnit,
} from './temperature';

interface ScaleHolder {
  temperatures?: Record<TemperatureUnit, TemperatureScale>;
  temperatureScale?: TemperatureScale;
}

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const isApiTemperature = (value: unknown): value is ApiTemperature =>
  isObject(value) && (TemperatureUnit.CELSIUS in value || TemperatureUnit.FAHRENHEIT in value);

/** Knows the home's temperature unit. It must be set before any data of that home is normalised. */
@Injectable({ providedIn: 'root' })
export class TemperatureService {
  constructor() {
    setHomeTemperatureUnit(TemperatureUnit.CELSIUS);
  }

  /** Takes the unit's name in any case. An unknown one reads as Celsius. */
  setTemperatureUnit(unitName: string | undefined): void {
    const isFahrenheit = unitName?.toUpperCase() === 'FAHRENHEIT';
    setHomeTemperatureUnit(isFahrenheit ? TemperatureUnit.FAHRENHEIT : TemperatureUnit.CELSIUS);
  }

  getTemperatureUnit(): TemperatureUnit {
    return homeTemperatureUnit();
  }

  isCelsius(): boolean {
    return homeTemperatureUnit() === TemperatureUnit.CELSIUS;
  }

  /** Rewrites, in place and at any depth, the backend temperatures that stand under one of the keys. */
  normalizeTemperatures(record: unknown, keys: readonly string[]): void {
    if (!isObject(record)) return;
    for (const [key, value] of Object.entries(record)) {
      if (keys.includes(key) && isApiTemperature(value)) record[key] = { value: this.normalizeTemperature(value) };
      else this.normalizeTemperatures(value, keys);
    }
  }

  /** The number in the home's unit. What is no number comes back as it is. */
  normalizeTemperature(temperature: ApiTemperature): number {
    const value = temperature[homeTemperatureUnit()];
    return isNumber(value) ? roundToDecimals(value, 1) : value;
  }

  /** Puts the scale of the home's unit beside the scales of both units. Hot water may have none. */
  normalizeTemperatureScales(capabilities: ScaleHolder & { type: string; canSetTemperature?: boolean }): void {
    const { type, canSetTemperature } = capabilities;
    if (type === 'HEATING' || (type === 'HOT_WATER' && canSetTemperature)) this.fillScale(capabilities);
    else if (type === 'AIR_CONDITIONING') {
      for (const mode of Object.values(capabilities)) if (isObject(mode)) this.fillScale(mode);
    }
  }

  convertToTemperatureApi({ value }: UiTemperature): ApiTemperature {
    return this.isCelsius()
      ? { celsius: value, fahrenheit: roundToDecimals(celsiusToFahrenheit(value), 2) }
      : { celsius: roundToDecimals(fahrenheitToCelsius(value), 2), fahrenheit: value };
  }

  private fillScale(holder: ScaleHolder): void {
    if (holder.temperatures) holder.temperatureScale = holder.temperatures[homeTemperatureUnit()];
  }

  // Nothing uses what follows. It completes what is offered here.

  getTemperatureInCelsius(value: number): number {
    return this.isCelsius() ? value : fahrenheitToCelsius(value);
  }
}
