import { TemperatureScale, TemperatureUnit } from '../../base/temperature/temperature';
import { WEEKDAYS, minutesBetweenDayTimes } from '../../base/time/day-time-helpers';
import { AcMode } from '../zones/zone';
import { BlockTimes, endWithinDay, inStartOrder } from './block-times';
import { Weekday, dayTypeOf } from './day-types';
import { ScheduleBlock, ScheduleSetting, Timetable } from './schedule';

export type UiScheduleBlockContentType =
  | 'TEMPERATURE'
  | 'FRIM_TEMPERATURE'
  | 'FRIM_MODE'
  | 'ON'
  | 'OFF'
  | 'STAND_BY'
  | 'PRICE_LOW'
  | 'PRICE_MEDIUM'
  | 'PRICE_HIGH'
  | 'EQUIRA';

export interface UiScheduleBlockContent {
  type: UiScheduleBlockContentType;
  /** A temperature in the home's unit, or a price in cents or pence. */
  value?: number | null;
  mode?: AcMode;
  precision?: number;
  /** Some languages have words of their own for hot water that is on or off. */
  isHotWater?: boolean;
}

/** A block as the schedule widgets draw it. The end of the day is "24:00". */
export interface UiScheduleBlock extends BlockTimes {
  id: string;
  isFirst: boolean;
  isLast: boolean;
  /** The room is warm, or the device is on. */
  isMain: boolean;
  /** The block's share of the day. */
  widthPercentage: number;
  content?: UiScheduleBlockContent;
}

export type UiSchedule = Record<Weekday, UiScheduleBlock[]>;

const MINUTES_PER_DAY = 24 * 60;

/** The blocks of one day in start order. `read` tells what a block says; its index is that of the sorted list. */
export function toDisplayBlocks<B extends BlockTimes>(
  blocks: readonly B[],
  read: (block: B, index: number) => Pick<UiScheduleBlock, 'id' | 'isMain' | 'content'>,
): UiScheduleBlock[] {
  return inStartOrder(blocks).map((block, index) => {
    const times = { start: block.start, end: endWithinDay(block.end) };
    return {
      ...times,
      isFirst: index === 0,
      isLast: index === blocks.length - 1,
      widthPercentage: (minutesBetweenDayTimes(times) / MINUTES_PER_DAY) * 100,
      ...read(block, index),
    };
  });
}

export const byWeekday = <T>(of: (weekday: Weekday) => T): Record<Weekday, T> =>
  Object.fromEntries(WEEKDAYS.map((weekday) => [weekday, of(weekday)])) as Record<Weekday, T>;

/** From this temperature on a heating block counts as warm. */
export const MINIMUM_BLOCK_TEMPERATURE_FOR_MAIN_DISPLAY: Record<TemperatureUnit, number> = {
  celsius: 19,
  fahrenheit: 66,
};

function contentOf({ type, power, temperature, mode }: ScheduleSetting, step?: number): UiScheduleBlockContent {
  if (power === 'OFF') return { type: 'OFF', precision: step, isHotWater: type === 'HOT_WATER' };
  const hasTemperature = typeof temperature === 'number';
  if (type === 'AIR_CONDITIONING')
    return { type: hasTemperature ? 'FRIM_TEMPERATURE' : 'FRIM_MODE', value: temperature, mode, precision: 1 };
  return { type: hasTemperature ? 'TEMPERATURE' : 'ON', value: temperature, precision: step };
}

export function convertToUiScheduleBlocks(
  blocks: readonly ScheduleBlock[],
  scale?: TemperatureScale,
  unit: TemperatureUnit = TemperatureUnit.CELSIUS,
): UiScheduleBlock[] {
  const warmFrom = MINIMUM_BLOCK_TEMPERATURE_FOR_MAIN_DISPLAY[unit];
  return toDisplayBlocks(blocks, ({ id = '', setting }) => ({
    id,
    isMain: setting.power === 'ON' && (setting.type !== 'HEATING' || (setting.temperature ?? 0) >= warmFrom),
    content: contentOf(setting, scale?.step),
  }));
}

export function convertToUiSchedule(
  { type, blocks = [] }: Pick<Timetable, 'type' | 'blocks'>,
  scale?: TemperatureScale,
  unit?: TemperatureUnit,
): UiSchedule {
  return byWeekday((weekday) => {
    const day = blocks.filter(({ dayType }) => dayType === dayTypeOf(weekday, type));
    return convertToUiScheduleBlocks(day, scale, unit);
  });
}
