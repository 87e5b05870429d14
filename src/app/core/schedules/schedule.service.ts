import { Injectable } from '@angular/core';
import { ZoneType } from '../zones/zone';
import { applyScheduleBlock } from './apply-schedule-block';
import { BlockTimes, END_OF_DAY, MINIMUM_BLOCK_MINUTES, START_OF_DAY, inStartOrder, midnightTime } from './block-times';
import { findOpenedBlock } from './find-opened-block';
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

/** A block that is cut in two hands on its value alone, so all that must survive is bundled there. */
interface Bundle extends BlockTimes {
  id?: string;
  value: Omit<ScheduleBlock, 'id' | 'start' | 'end'>;
}

/** A block that does not end after its start ends with the day. */
const bundle = ({ id, start, end, ...value }: ScheduleBlock): Bundle => ({
  id,
  start,
  end: end > start ? end : END_OF_DAY,
  value,
});

/**
 * The day without the block that is edited. Its neighbours grow into the time that it gives up. At the ends of the day
 * there is no neighbour, so that time keeps its old value.
 */
function withoutEditedBlock(day: readonly Bundle[], position: number, { start, end }: BlockTimes): readonly Bundle[] {
  const edited = day[position];
  if (!edited) return day;
  const { value } = edited;
  const before = position === 0 && start > START_OF_DAY && start <= edited.end;
  const after = position === day.length - 1 && end < END_OF_DAY && end >= edited.start;
  return [
    ...(before ? [{ start: START_OF_DAY, end: start, value }] : []),
    ...day.filter((block) => block !== edited),
    ...(after ? [{ start: end, end: END_OF_DAY, value }] : []),
  ];
}

/** Keeps a day's blocks whole: together they cover it from midnight to midnight, without gaps or overlaps. */
@Injectable({ providedIn: 'root' })
export class ScheduleService {
  static readonly setScheduleBlockIds = setScheduleBlockIds;

  createNewValidSchedule(input: ScheduleCreationInput): ScheduleBlock[] {
    const { weekdaySchedule, scheduleBlockId, scheduleBlock, action, dayType } = input;
    const day = inStartOrder(weekdaySchedule).map(bundle);
    const position = action === 'ADD' ? -1 : day.findIndex(({ id }) => id === scheduleBlockId);
    const chosen = action === 'DELETE' || !scheduleBlock ? undefined : bundle(scheduleBlock);
    // A day cannot lose its only block.
    if (!chosen && day.length === 1) return weekdaySchedule;

    const blocks = chosen
      ? applyScheduleBlock(chosen, withoutEditedBlock(day, position, chosen), 'value', null, MINIMUM_BLOCK_MINUTES)
      : applyScheduleBlock(null, day, 'value', position, MINIMUM_BLOCK_MINUTES);
    return blocks.map(({ id, start, end, value }) => ({ ...value, id, dayType, start, end: midnightTime(end) }));
  }

  /** The day as it is stored by now, with a change that was made to the day as the user saw it. */
  changeStoredDay(stored: ScheduleBlock[], change: ScheduleCreationInput): ScheduleBlock[] {
    const seen = inStartOrder(change.weekdaySchedule);
    const opened = seen.find(({ id }) => id === change.scheduleBlockId);
    const [weekdaySchedule, block] = findOpenedBlock(stored, seen, opened, change.action === 'DELETE');
    return setScheduleBlockIds(this.createNewValidSchedule({ ...change, weekdaySchedule, scheduleBlockId: block?.id }));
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

  // Nothing uses what follows. It completes what is offered here.

  static readonly removeScheduleBlockIds = removeScheduleBlockIds;
}
