import { WEEKDAYS } from '../../base/time/day-time-helpers';
import { BlockDayType, ScheduleDayType } from './schedule';

export type Weekday = (typeof WEEKDAYS)[number];

/** A type's position is the id of its timetable. */
export const SCHEDULE_DAY_TYPES: readonly ScheduleDayType[] = ['ONE_DAY', 'THREE_DAY', 'SEVEN_DAY'];

/** The weekdays that get a card. Monday stands for the days that share its blocks. */
export function shownWeekdays(type: ScheduleDayType | null | undefined): readonly Weekday[] {
  if (type === 'ONE_DAY') return ['monday'];
  return type === 'THREE_DAY' ? ['monday', 'saturday', 'sunday'] : WEEKDAYS;
}

/** The day type of the blocks that a weekday follows. */
export function dayTypeOf(weekday: Weekday, type: ScheduleDayType = 'SEVEN_DAY'): BlockDayType {
  if (type === 'ONE_DAY') return 'MONDAY_TO_SUNDAY';
  if (type === 'THREE_DAY' && weekday !== 'saturday' && weekday !== 'sunday') return 'MONDAY_TO_FRIDAY';
  return weekday.toUpperCase() as BlockDayType;
}

/** The day types that a timetable's blocks have. */
export const dayTypesOf = (type: ScheduleDayType): BlockDayType[] =>
  shownWeekdays(type).map((weekday) => dayTypeOf(weekday, type));

/** The weekday whose card shows the blocks of a day type. */
export const cardOf = (dayType: BlockDayType): Weekday => dayType.split('_')[0].toLowerCase() as Weekday;
