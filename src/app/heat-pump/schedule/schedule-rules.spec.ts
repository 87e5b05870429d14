import {
  HeatPumpSchedule,
  HeatPumpScheduleBlock,
  HeatPumpScheduleCapabilities,
} from '../../core/heat-pump/heat-pump-schedule';
import { ScheduleDayType } from '../../core/schedules/schedule';
import { ScheduleBlockError, byWeekday } from '../../schedules';
import { changeMainBlocks, changeWholeDay, proposedTimes, withGroupedDays } from './change-schedule';
import { DEFAULT_HEATING_TARGET_SCHEDULE, celsius } from './default-schedules';
import { toUiSchedule, validateData } from './read-schedule';

/** "06:00-09:00 T" is a target block, "F" a fallback block, and a number the temperature of a custom one. */
function block(text: string): HeatPumpScheduleBlock {
  const [start, end, value] = text.split(/[- ]/);
  if (Number(value)) return { start, end, setpoint: { setpointType: 'CUSTOM', setpointValue: celsius(Number(value)) } };
  const setpointType = ({ T: 'TARGET', F: 'FALLBACK' }[value] ?? value) as 'TARGET';
  return { start, end, setpoint: { setpointType } };
}

const day = (text: string) => text.split(', ').map(block);
const week = (text: string): HeatPumpSchedule => ({
  ...DEFAULT_HEATING_TARGET_SCHEDULE,
  ...byWeekday(() => day(text)),
});

const range = { supported: true, valueType: 'TEMPERATURE_C', min: 10, max: 25, step: 0.5 };
const none = { ...range, supported: false };
const TARGET: HeatPumpScheduleCapabilities = {
  targetSetpointValue: range,
  customSetpointValue: none,
  fallbackSetpointValue: range,
  maxNonFallbackBlocksPerDay: 3,
  minBlockLengthInMinutes: 15,
};
const CUSTOM = { ...TARGET, targetSetpointValue: none, customSetpointValue: range };
const STANDBY = { ...CUSTOM, fallbackSetpointValue: { ...range, max: 0 }, maxNonFallbackBlocksPerDay: 6 };

const ONE = '00:00-06:00 F, 06:00-22:00 T, 22:00-24:00 F';
const TWO = '00:00-06:00 F, 06:00-09:00 21, 09:00-12:00 F, 12:00-18:00 19, 18:00-24:00 F';

// prettier-ignore
it.each<[string, string, string | null, string | undefined, string, string]>([
  ['merges target blocks', ONE, '21:00-23:00 T', undefined, '00:00-06:00 F, 06:00-23:00 T, 23:00-24:00 F', 'merged'],
  ['merges equal ones that touch', TWO, '09:00-10:00 21', undefined, '00:00-06:00 F, 06:00-10:00 21, 10:00-12:00 F, 12:00-18:00 19, 18:00-24:00 F', 'merged'],
  ['cuts both neighbours', TWO, '08:00-13:00 20', undefined, '00:00-06:00 F, 06:00-08:00 21, 08:00-13:00 20, 13:00-18:00 19, 18:00-24:00 F', 'moved moved'],
  ['drops the block around it', TWO, '13:00-14:00 22', undefined, '00:00-06:00 F, 06:00-09:00 21, 09:00-13:00 F, 13:00-14:00 22, 14:00-24:00 F', 'replaced'],
  ['drops only the block around it, not its like beside it', '00:00-09:00 20, 09:00-21:00 20, 21:00-24:00 F', '13:00-14:00 22', undefined, '00:00-09:00 20, 09:00-13:00 F, 13:00-14:00 22, 14:00-24:00 F', 'moved replaced'],
  ['drops the block within it', TWO, '11:00-24:00 22', '06:00', '00:00-11:00 F, 11:00-24:00 22', 'replaced'],
  ['keeps a short start, drops a short end', TWO, '06:05-17:55 20', undefined, '00:00-06:00 F, 06:00-06:05 21, 06:05-17:55 20, 17:55-24:00 F', 'moved moved'],
  ['deletes the only block', ONE, null, '06:00', '00:00-24:00 F', ''],
  ['keeps a block that ends at "00:00"', '00:00-20:00 F, 20:00-00:00 T', '00:00-02:00 T', undefined, '00:00-02:00 T, 02:00-20:00 F, 20:00-24:00 T', ''],
])('%s', (_, before, changed, replaces, after, overlaps) => {
  const told: string[] = [];
  const change = { block: changed ? block(changed) : null, replaces };
  const caps = before.includes('T') ? TARGET : CUSTOM;
  expect(changeMainBlocks(day(before), change, caps, (kind) => told.push(kind))).toEqual(day(after));
  expect(told.join(' ')).toBe(overlaps);
});

it.each([
  ['at the usual time', TWO.replaceAll('12:00', '15:00'), '12:00-14:00'],
  ['at the first free time', ONE, '00:00-02:00'],
  ['in a free time that is long enough', '00:00-00:10 F, 00:10-21:00 T, 21:00-22:00 F, 22:00-24:00 T', '21:00-22:00'],
  ['at the usual time, where none is free', '00:00-12:00 20, 12:00-00:00 21', '12:00-14:00'],
])('proposes a new block %s', (_, blocks, expected) => {
  const { start, end } = proposedTimes(day(blocks), TARGET.minBlockLengthInMinutes);
  expect(`${start}-${end}`).toBe(expected);
});

it('refuses a block that would make the week invalid', () => {
  const caps = { ...CUSTOM, maxNonFallbackBlocksPerDay: 2 };
  expect(() => changeMainBlocks(day(TWO), { block: block('20:00-21:00 20') }, caps, vi.fn())).toThrow(
    ScheduleBlockError,
  );
});

it.each([
  ['with', changeMainBlocks, CUSTOM],
  ['without', changeWholeDay, STANDBY],
])('%s a fallback temperature refuses only a main block too many', (_, change, caps) => {
  const single = { ...caps, maxNonFallbackBlocksPerDay: 1 };
  const one = change(day('00:00-22:00 F, 22:00-24:00 F'), { block: block('12:00-14:00 20') }, single);
  expect(one).toContainEqual(block('12:00-14:00 20'));
  expect(() => change(one, { block: block('16:00-17:00 21') }, single)).toThrow(ScheduleBlockError);
});

it('without a fallback temperature deletes the block that was opened, not the one at its position', () => {
  expect(changeWholeDay(day(TWO), { block: null, replaces: '12:00' }, STANDBY)).toEqual(
    day('00:00-06:00 F, 06:00-09:00 21, 09:00-24:00 F'),
  );
});

it.each<[ScheduleDayType | null, string]>([
  ['ONE_DAY', 'mon mon mon'],
  ['THREE_DAY', 'mon sat sun'],
  ['SEVEN_DAY', 'fri sat sun'],
  [null, 'fri sat sun'],
])('with %s sends for Friday to Sunday the blocks of %s', (dayType, expected) => {
  const schedule = { ...week(ONE), ...byWeekday((weekday) => day(`00:00-24:00 ${weekday.slice(0, 3)}`)) };
  const { friday, saturday, sunday } = withGroupedDays(schedule, dayType);
  expect([friday, saturday, sunday].map(([{ setpoint }]) => setpoint.setpointType).join(' ')).toBe(expected);
});

it.each<[string, string, Partial<HeatPumpScheduleCapabilities>, boolean]>([
  ['as many blocks as allowed', TWO, { maxNonFallbackBlocksPerDay: 2 }, true],
  ['one more', TWO, { maxNonFallbackBlocksPerDay: 1 }, false],
  ['an unknown set point', '00:00-24:00 ECO', {}, false],
  ['both main kinds', ONE, { customSetpointValue: range }, false],
  ['levels instead of degrees', ONE, { fallbackSetpointValue: { ...range, valueType: 'LEVEL' } }, false],
])('judges %s', (_, blocks, caps, isValid) => expect(validateData(week(blocks), { ...TARGET, ...caps })).toBe(isValid));

it.each<[string, HeatPumpScheduleCapabilities, boolean, string]>([
  [ONE, TARGET, false, '15 20* 15'],
  ['00:00-06:00 F, 06:00-09:00 18.5, 09:00-24:00 T', STANDBY, false, 'STAND_BY 18.5* ON'],
  ['00:00-06:00 18.5, 06:00-24:00 19', TARGET, true, '18.5 19*'],
])('shows %s with its main blocks', (blocks, caps, isRoomGuided, expected) => {
  const { sunday } = toUiSchedule(week(blocks), caps, isRoomGuided);
  expect(sunday.map(({ content, isMain }) => `${content?.value ?? content?.type}${isMain ? '*' : ''}`).join(' ')).toBe(
    expected,
  );
});
