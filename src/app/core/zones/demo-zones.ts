/*
 * Supplies the demo home's fixed data: its zones, what each can be set to, their default settings
 * and their states at a given moment. The zone id ties these together, as a key of the
 * capabilities and as a position among the defaults. The zones and capabilities are shared
 * constants, which the demo service clones before handing them out, while settings and states are
 * built anew on each call.
 */
import { addDays, addHours, startOfHour } from 'date-fns';
import { TemperatureScale, TemperatureUnit, celsiusToFahrenheit } from '../../base/temperature/temperature';
import { Zone, ZoneCapabilities, ZoneSetting, ZoneState, ZoneType } from './zone';

const heatingZone = (id: number, name: string): Zone => ({
  id,
  name,
  type: 'HEATING',
  devices: [],
  flarixMode: { supported: true, enabled: true },
  openWindowDetection: { supported: true, enabled: true, timeoutInSeconds: 900 },
  showScheduleSetup: false,
});

/**
 * The list shows hot water last although its id is 0, so a position here is not an id.
 */
export const DEMO_ZONES: Zone[] = [
  heatingZone(1, 'Wohnzimmer'),
  heatingZone(2, 'Schlafzimmer'),
  {
    id: 0,
    name: 'Warmwasser',
    type: 'HOT_WATER',
    devices: [],
    flarixMode: { supported: false },
    openWindowDetection: { supported: false },
    showScheduleSetup: false,
  },
];

/**
 * Takes the range in Celsius and converts its ends for Fahrenheit, 5 to 25 becoming 41 to 77. The
 * step is the same number in both units.
 */
function capabilities(type: ZoneType, min: number, max: number, step: number): ZoneCapabilities {
  const temperatureScale: TemperatureScale = { min, max, step };
  return {
    type,
    canSetTemperature: true,
    temperatures: {
      [TemperatureUnit.CELSIUS]: temperatureScale,
      [TemperatureUnit.FAHRENHEIT]: { min: celsiusToFahrenheit(min), max: celsiusToFahrenheit(max), step },
    },
    temperatureScale,
  };
}

/**
 * The steps 1, 0.1 and 0.5 match the precisions in the default settings below; change them
 * together.
 */
export const DEMO_CAPABILITIES: Record<number, ZoneCapabilities> = {
  0: capabilities('HOT_WATER', 30, 65, 1),
  1: capabilities('HEATING', 5, 25, 0.1),
  2: capabilities('HEATING', 5, 25, 0.5),
};

const on = (type: ZoneType, value: number, precision: number): ZoneSetting => ({
  type,
  power: 'ON',
  temperature: { value, precision },
});
/**
 * Off goes with a null temperature, so readers of a setting have to allow for null.
 */
const off = (type: ZoneType): ZoneSetting => ({ type, power: 'OFF', temperature: null });

/**
 * The id is the array index, so the order has to remain 0, 1, 2. Another id yields undefined.
 */
export const demoDefaultSetting = (zoneId: number): ZoneSetting =>
  [on('HOT_WATER', 55, 1), on('HEATING', 22, 0.1), on('HEATING', 18, 0.5)][zoneId];

/** The states of the three zones as they stand at `now`, ordered by id. */
export function demoZoneStates(now: Date): ZoneState[] {
  // Rounds the change down to the full hour: 10:40 plus four hours gives 14:00. The fields in own
  // are spread last and so override the defaults, as the open window of zone 2 does.
  const state = (id: number, change: Date, next: ZoneSetting, own: Partial<ZoneState>): ZoneState => {
    const start = startOfHour(change).toISOString();
    return {
      id,
      zoneStateResolvedTimestamp: now,
      setting: demoDefaultSetting(id),
      overlay: null,
      openWindow: null,
      openWindowDetected: false,
      nextScheduleChange: { start, setting: next },
      nextTimeBlock: { start },
      link: { state: 'ONLINE' },
      kivoMode: 'HOME',
      geolocationOverride: false,
      geolocationOverrideDisableTime: null,
      preparation: null,
      ...own,
    };
  };
  // The percentage is given, not computed. The inside temperature matters later, when a change in
  // the demo recalculates the power from it.
  const heating = (percentage: number, inside: number): Partial<ZoneState> => ({
    activityDataPoints: { heatingPower: { percentage } },
    sensorDataPoints: { insideTemperature: { value: inside, precision: 0.1 }, humidity: { percentage: 42 } },
  });
  // Zone 2 wants 18 and has 18.2, which fits its 0 percent.
  return [
    state(0, addHours(now, 4), off('HOT_WATER'), { activityDataPoints: {}, sensorDataPoints: null }),
    state(1, addHours(now, 6), off('HEATING'), heating(50, 19.8)),
    state(2, addDays(now, 2), on('HEATING', 20, 0.5), { ...heating(0, 18.2), openWindowDetected: true }),
  ];
}
