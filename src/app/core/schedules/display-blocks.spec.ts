/*
 * Checks how stored blocks become blocks to draw. A table of settings pins down the content type
 * and the main flag, and a three-day timetable pins down order, widths and the spread over
 * weekdays.
 */
import { TemperatureUnit } from '../../base/temperature/temperature';
import { convertToUiSchedule, convertToUiScheduleBlocks } from './display-blocks';
import { ScheduleBlock, ScheduleSetting } from './schedule';

/**
 * With "00:00" at both ends the default fills the whole day, as an end at midnight is read as
 * "24:00". A given `setting` replaces the default one as a whole.
 */
const block = (more: Partial<ScheduleBlock>): ScheduleBlock => ({
  dayType: 'MONDAY',
  start: '00:00',
  end: '00:00',
  setting: { type: 'HEATING', power: 'OFF' },
  ...more,
});

// Only heating is held against the warm limit, 19 or 66 by unit, so cooling at 17 is still main.
it.each<[ScheduleSetting, TemperatureUnit, string, boolean]>([
  [{ type: 'HEATING', power: 'ON', temperature: 19 }, 'celsius', 'TEMPERATURE', true],
  [{ type: 'HEATING', power: 'ON', temperature: 18.9 }, 'celsius', 'TEMPERATURE', false],
  [{ type: 'HEATING', power: 'ON', temperature: 66 }, 'fahrenheit', 'TEMPERATURE', true],
  [{ type: 'HEATING', power: 'ON', temperature: 65 }, 'fahrenheit', 'TEMPERATURE', false],
  [{ type: 'HEATING', power: 'OFF', temperature: null }, 'celsius', 'OFF', false],
  [{ type: 'HOT_WATER', power: 'ON' }, 'celsius', 'ON', true],
  [{ type: 'AIR_CONDITIONING', power: 'ON', mode: 'COOL', temperature: 17 }, 'celsius', 'FRIM_TEMPERATURE', true],
  [{ type: 'AIR_CONDITIONING', power: 'ON', mode: 'FAN' }, 'celsius', 'FRIM_MODE', true],
  [{ type: 'AIR_CONDITIONING', power: 'OFF', mode: 'FAN' }, 'celsius', 'OFF', false],
])('draws %j in %s as %s', (setting, unit, type, isMain) => {
  expect(convertToUiScheduleBlocks([block({ setting })], undefined, unit)).toMatchObject([
    { isMain, content: { type } },
  ]);
});

it('gives each weekday the blocks of its day type, in order and by their share of the day', () => {
  const dayType = 'MONDAY_TO_FRIDAY';
  const { tuesday, saturday } = convertToUiSchedule({
    type: 'THREE_DAY',
    blocks: [block({ dayType, start: '01:30' }), block({ dayType: 'SATURDAY' }), block({ dayType, end: '01:30' })],
  });
  // 90 of 1440 minutes are 6.25 percent, and the other 1350 are 93.75, although the later block
  // was passed in first.
  expect(tuesday).toMatchObject([
    { end: '01:30', widthPercentage: 6.25, isFirst: true, isLast: false },
    { end: '24:00', widthPercentage: 93.75, isFirst: false, isLast: true },
  ]);
  expect(saturday).toMatchObject([{ widthPercentage: 100 }]);
});
