import { addMinutesToDayTime, minutesBetweenDayTimes } from '../../base/time/day-time-helpers';
import { BlockTimes } from '../../core/schedules/block-times';

/** What the editor proposes for a new block. */
export const NEW_BLOCK_TIMES: BlockTimes = { start: '12:00', end: '14:00' };

const PUSHED_LENGTH_MINUTES = 60;

/** A start that reaches the end pushes it along, so that a block is moved to a later time by its start alone. */
export const withStart = ({ end }: BlockTimes, start: string): BlockTimes => ({
  start,
  end: start < end ? end : addMinutesToDayTime(start, PUSHED_LENGTH_MINUTES),
});

/** Why the times make no block. The end of the day is "24:00". */
export function timesProblem(times: BlockTimes, minimumMinutes: number): string | null {
  const minutes = minutesBetweenDayTimes(times);
  if (minutes <= 0) return $localize`The end must be after the start, at midnight at the latest.`;
  return minutes < minimumMinutes ? $localize`A time block lasts at least ${minimumMinutes}:minutes: min.` : null;
}
