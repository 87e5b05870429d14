/*
 * Checks how the service converts, reads and scales temperatures, and how the text function writes
 * them. The home's unit is module state shared by all instances, so each service check first goes
 * through a helper that sets it. The text checks depend on the page's path instead, which picks
 * the decimal sign.
 */
import { TestBed } from '@angular/core/testing';
import { formatTemperatureValue } from './temperature-text';
import { TemperatureService } from './temperature.service';

/**
 * Creating the service resets the unit to Celsius, so the unit is set only after injecting it.
 */
const service = (unit: string): TemperatureService => {
  const temperatures = TestBed.inject(TemperatureService);
  temperatures.setTemperatureUnit(unit);
  return temperatures;
};

// 21.5 × 9 / 5 + 32 is 70.7, and (70 − 32) × 5 / 9 is 21.111…, cut to two decimals. Only the
// converted side is rounded; "kelvin" falls back to Celsius.
it.each([
  ['CELSIUS', 21.5, { celsius: 21.5, fahrenheit: 70.7 }],
  ['Fahrenheit', 70, { celsius: 21.11, fahrenheit: 70 }],
  ['kelvin', 0, { celsius: 0, fahrenheit: 32 }],
])('sends a temperature of a home in %s in both units', (unit, value, sent) => {
  expect(service(unit).convertToTemperatureApi({ value })).toEqual(sent);
});

it('reads temperatures at any depth in the unit of the home', () => {
  const reading = { celsius: 21.46, fahrenheit: 70.63, timestamp: 'now' };
  const read = (unit: string): unknown => {
    // Built anew for each unit, since the service rewrites the state in place. The null under a
    // matching key is no temperature record and stays.
    const state = { setting: { temperature: { ...reading } }, overlay: null, list: [{ temperature: null, other: 1 }] };
    service(unit).normalizeTemperatures(state, ['temperature']);
    return state;
  };
  const rest = { overlay: null, list: [{ temperature: null, other: 1 }] };
  expect(read('CELSIUS')).toEqual({ setting: { temperature: { value: 21.5 } }, ...rest });
  expect(read('FAHRENHEIT')).toEqual({ setting: { temperature: { value: 70.6 } }, ...rest });
});

it('chooses the scale of the home, and none for hot water without a thermostat', () => {
  const temperatures = { celsius: { min: 5, max: 25, step: 0.1 }, fahrenheit: { min: 41, max: 77, step: 1 } };
  const scaleOf = (capabilities: { type: string; canSetTemperature?: boolean }): unknown => {
    const record = { ...capabilities, temperatures };
    service('FAHRENHEIT').normalizeTemperatureScales(record);
    return (record as { temperatureScale?: unknown }).temperatureScale;
  };
  // `toBe` asks for the very scale object of the unit, not an equal one.
  expect(scaleOf({ type: 'HEATING' })).toBe(temperatures.fahrenheit);
  expect(scaleOf({ type: 'HOT_WATER', canSetTemperature: false })).toBeUndefined();

  const airConditioning = { type: 'AIR_CONDITIONING', COOL: { temperatures }, FAN: {} };
  service('CELSIUS').normalizeTemperatureScales(airConditioning);
  expect(airConditioning).toMatchObject({ COOL: { temperatureScale: temperatures.celsius }, FAN: {} });
});

// A step below one gives one decimal, otherwise none. −0.3 rounds to −0, which must be written
// without its sign.
it.each([
  [{ value: 21.46, precision: 0.1 }, '21.5'],
  [{ value: 20, precision: 0.5 }, '20.0'],
  [{ value: 19.5, precision: 1 }, '20'],
  [{ value: -0.3, precision: 1 }, '0'],
  [{ precision: 1 }, '—'],
  [null, '—'],
])('writes %j as %s', (temperature, text) => {
  expect(formatTemperatureValue(temperature)).toBe(text);
});

it('writes the decimal sign of the language', () => {
  const page = location.pathname;
  history.replaceState(null, '', '/de/main/home');
  expect(formatTemperatureValue({ value: -3.46, precision: 0.1 })).toBe('-3,5');
  history.replaceState(null, '', page);
});
