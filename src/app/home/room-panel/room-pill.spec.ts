/*
 * Runs isSettingChange over pairs of settings and checks which pairs count as a change. Power
 * counts in both modes, while temperature and boost are compared here with takesTemperature true.
 */
import { ZoneSetting } from '../../core/zones/zone';
import { isSettingChange } from './room-pill.component';

const off: ZoneSetting = { type: 'HEATING', power: 'OFF' };
/**
 * on(21, true) and on(21) differ in nothing but the boost.
 */
const on = (value: number, isBoost = false): ZoneSetting => ({
  type: 'HEATING',
  power: 'ON',
  temperature: { value, precision: 0.1 },
  isBoost,
});

it.each([
  ['off stays off', off, off, true, false],
  ['off to on', off, on(21), true, true],
  ['on to off', on(21), off, true, true],
  ['the same temperature', on(21), on(21), true, false],
  ['another temperature', on(21), on(21.5), true, true],
  ['out of a boost at the same temperature', on(21, true), on(21), true, true],
  ['another value where only on and off count', on(0), on(1), false, false],
])('tells what is worth sending: %s', (_, initial, next, takesTemperature, expected) => {
  expect(isSettingChange(initial, next, takesTemperature)).toBe(expected);
});
