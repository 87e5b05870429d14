/*
 * Types the weather data: the temperature is required, the other two readings may be absent.
 */
import { UiTemperature } from '../../base/temperature/temperature';

export interface Weather {
  outsideTemperature: UiTemperature;
  weatherState?: { value: string };
  solarIntensity?: { percentage: number };
}
