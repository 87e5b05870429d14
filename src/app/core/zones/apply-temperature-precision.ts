import { TemperatureUnit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { ZoneCapabilities, ZoneState } from './zone';

/** Gives the temperatures of a zone state, in place, the step in which the zone sets them. */
export function applyTemperaturePrecision(zoneState: ZoneState, capabilities: ZoneCapabilities): void {
  const { setting, nextScheduleChange, overlay } = zoneState;
  const temperatures = [setting, nextScheduleChange?.setting, overlay?.setting].flatMap(
    (holder) => holder?.temperature ?? [],
  );
  if (!setting || !temperatures.length || capabilities.canSetTemperature === false) return;
  if (setting.type === 'AIR_CONDITIONING' && setting.power === 'OFF') return;

  const scale =
    setting.type === 'AIR_CONDITIONING'
      ? setting.mode && capabilities[setting.mode]?.temperatureScale
      : capabilities.temperatureScale;
  // Fahrenheit is set in whole degrees, whatever the scale allows.
  const step = homeTemperatureUnit() === TemperatureUnit.CELSIUS ? scale?.step : 1;
  for (const temperature of temperatures) temperature.precision = step ?? 1;
}
