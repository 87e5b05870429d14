import { localInstant, localMoment, MINUTE, minutesOf, WEEKDAYS, type LocalMoment } from './local-time.ts';
import type { Block, Room, Schedule, Setting, TimetableType } from './model.ts';

export const TIMETABLES: TimetableType[] = ['ONE_DAY', 'THREE_DAY', 'SEVEN_DAY'];

export const DAY_TYPES: Record<TimetableType, string[]> = {
  ONE_DAY: ['MONDAY_TO_SUNDAY'],
  THREE_DAY: ['MONDAY_TO_FRIDAY', 'SATURDAY', 'SUNDAY'],
  SEVEN_DAY: WEEKDAYS,
};

function dayType(type: TimetableType, weekday: number): string {
  if (type === 'ONE_DAY') return 'MONDAY_TO_SUNDAY';
  return type === 'THREE_DAY' && weekday < 5 ? 'MONDAY_TO_FRIDAY' : WEEKDAYS[weekday];
}

export const blocksOfDay = (schedule: Schedule, weekday: number): Block[] =>
  schedule.timetables[schedule.active].filter((block) => block.dayType === dayType(schedule.active, weekday));

export function currentBlock(schedule: Schedule, { weekday, minutes }: LocalMoment): Block | undefined {
  const blocks = blocksOfDay(schedule, weekday);
  return blocks.findLast((block) => minutesOf(block.start) <= minutes) ?? blocks[0];
}

export const scheduledSetting = (schedule: Schedule, moment: LocalMoment): Setting =>
  currentBlock(schedule, moment)?.setting ?? { power: 'OFF', temperature: null };

/** The block of this moment holds also while everybody is away. */
export const overridesAway = (schedule: Schedule, moment: LocalMoment): boolean =>
  currentBlock(schedule, moment)?.['geolocationOverride'] === true;

const sameSetting = (one: Setting, other: Setting) => JSON.stringify(one) === JSON.stringify(other);

/** The next block that changes something, within eight days. */
export function nextChange(room: Room, at: number, zone: string): { start: number; setting: Setting } | undefined {
  const now = localMoment(at, zone);
  const current = scheduledSetting(room.schedule, now);
  for (let day = 0; day <= 7; day++) {
    const next = blocksOfDay(room.schedule, (now.weekday + day) % 7).find(
      (block) => (day > 0 || minutesOf(block.start) > now.minutes) && !sameSetting(block.setting, current),
    );
    if (next) return { start: localInstant(at, zone, day, minutesOf(next.start)), setting: next.setting };
  }
  return undefined;
}

/** Replaces the blocks of one day type. */
export function replaceDay(schedule: Schedule, type: TimetableType, day: string, blocks: Block[]): void {
  const others = schedule.timetables[type].filter((block) => block.dayType !== day);
  schedule.timetables[type] = [...others, ...blocks];
}

const EARLY_START = 30 * MINUTE;

/** The change for which a room that is clearly too cold has begun to heat. */
export function earlyStart(room: Room, at: number, zone: string): { start: number; setting: Setting } | undefined {
  if (!room.earlyStart || room.manualControl || !room.climate) return undefined;
  const next = nextChange(room, at, zone);
  const isTooCold = (next?.setting.temperature ?? -Infinity) - room.climate.temperature >= 1.5;
  return next && isTooCold && next.start - at <= EARLY_START ? next : undefined;
}
