import { Injectable } from '@angular/core';
import { minutesBetweenDayTimes, secondsToDayTime } from '../../base/time/day-time-helpers';
import { ZoneType } from '../zones/zone';
import { BlockDayType, ScheduleBlock } from './schedule';
import { removeScheduleBlockIds, setScheduleBlockIds } from './schedule-block-ids';

export interface ScheduleCreationInput {
  /** The type of the room's settings. */
  roomType: ZoneType;
  /** The blocks that the day has so far. */
  weekdaySchedule: ScheduleBlock[];
  /** The block that is edited or deleted. */
  scheduleBlockId?: string;
  dayType: BlockDayType;
  action: 'ADD' | 'EDIT' | 'DELETE';
  /** The new or changed block. */
  scheduleBlock?: ScheduleBlock;
  roomId?: number;
}

/** A block with its times as minutes of the day. */
interface Span {
  from: number;
  to: number;
  block: ScheduleBlock;
}

const DAY = 24 * 60;
const minutesOf = (dayTime: string): number => minutesBetweenDayTimes({ start: '00:00', end: dayTime }) % DAY;
const dayTimeOf = (minutes: number): string => secondsToDayTime((minutes % DAY) * 60) ?? '00:00';

/** The end of the day is written as its start. */
function toSpan(block: ScheduleBlock): Span {
  const from = minutesOf(block.start);
  const to = minutesOf(block.end);
  return { from, to: to > from ? to : DAY, block };
}

/** What is left of a block beside another one: nothing, one part or two. */
function partsBeside({ from, to, block }: Span, other: Span): Span[] {
  if (to <= other.from || from >= other.to) return [{ from, to, block }];
  const before = { from, to: other.from, block };
  const after = { from: other.to, to, block: before.to > before.from ? { ...block, id: undefined } : block };
  return [before, after].filter((part) => part.to > part.from);
}

/** Neighbours grow into free time: behind the chosen block the later one, else the earlier one. */
function closeGaps(spans: Span[], chosen?: Span): Span[] {
  const sorted = [...spans].sort((a, b) => a.from - b.from);
  sorted.forEach((span, index) => {
    const before = sorted[index - 1];
    if (!before) span.from = 0;
    else if (before === chosen) span.from = before.to;
    else before.to = span.from;
  });
  sorted[sorted.length - 1].to = DAY;
  return sorted;
}

/** Keeps a day's blocks whole: together they cover it from midnight to midnight, without gaps or overlaps. */
@Injectable({ providedIn: 'root' })
export class ScheduleService {
  static readonly setScheduleBlockIds = setScheduleBlockIds;
  static readonly removeScheduleBlockIds = removeScheduleBlockIds;

  createNewValidSchedule(input: ScheduleCreationInput): ScheduleBlock[] {
    const { weekdaySchedule, scheduleBlockId, scheduleBlock, action, dayType } = input;
    const others = weekdaySchedule.filter(({ id }) => action === 'ADD' || id !== scheduleBlockId).map(toSpan);
    const chosen = action === 'DELETE' || !scheduleBlock ? undefined : toSpan(scheduleBlock);
    // A day cannot lose its only block.
    if (!others.length && !chosen) return weekdaySchedule;

    const spans = chosen ? [chosen, ...others.flatMap((other) => partsBeside(other, chosen))] : others;
    return closeGaps(spans, chosen).map(({ from, to, block }) => ({
      ...block,
      dayType,
      start: dayTimeOf(from),
      end: dayTimeOf(to),
    }));
  }

  getScheduleCreationInput(
    dayType: BlockDayType,
    scheduleBlock: ScheduleBlock,
    allBlocks: readonly ScheduleBlock[],
    roomId?: number,
  ): ScheduleCreationInput {
    return {
      roomType: scheduleBlock.setting.type,
      weekdaySchedule: allBlocks.filter((block) => block.dayType === dayType),
      dayType,
      action: 'ADD',
      scheduleBlock,
      roomId,
    };
  }
}
