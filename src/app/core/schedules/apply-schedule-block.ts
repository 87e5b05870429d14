import { minutesBetweenDayTimes } from '../../base/time/day-time-helpers';
import { BlockTimes, END_OF_DAY, START_OF_DAY } from './block-times';

/** A change of a day that cannot be made. Its message is for the user. */
export class ScheduleBlockError extends Error {}

export const tooManyBlocks = (maximum: number): ScheduleBlockError =>
  new ScheduleBlockError(
    $localize`Too many time blocks! Day Schedule can contain up to ${maximum}:maximum: time blocks`,
  );

/**
 * Puts a block into a day, or removes the one at `position` when no block is given. The day is in start order and ends
 * at "24:00"; so does the result, which again has neither gaps nor overlaps. What is passed in stays as it is.
 *
 * A block that is cut leaves pieces with its times and the field `valueField` alone.
 */
export function applyScheduleBlock<B extends BlockTimes>(
  block: B | null | undefined,
  day: readonly B[],
  valueField: keyof B,
  position: number | null | undefined,
  minimumMinutes: number,
  maximumBlocks?: number | null,
): B[] {
  if (!block) return removeBlock(day, position ?? -1);

  const others = day.filter((_, index) => index !== position);
  const candidates = placeBlock({ ...block }, others, valueField);
  const longEnough = candidates.filter((candidate) => minutesBetweenDayTimes(candidate) >= minimumMinutes);
  const kept = longEnough.length ? longEnough : [block];
  if (typeof maximumBlocks === 'number' && kept.length > maximumBlocks) throw tooManyBlocks(maximumBlocks);

  // The time of a dropped block goes to the next one, at the end of the day to the one before.
  return kept.map((keptBlock, index) => ({
    ...keptBlock,
    start: kept[index - 1]?.end ?? START_OF_DAY,
    end: index === kept.length - 1 ? END_OF_DAY : keptBlock.end,
  }));
}

function removeBlock<B extends BlockTimes>(day: readonly B[], position: number): B[] {
  if (day.length === 1) throw new ScheduleBlockError($localize`Day Schedule should contain at least one time block`);
  const blocks = day.map((block) => ({ ...block }));
  if (!blocks[position]) return blocks;
  const [removed] = blocks.splice(position, 1);
  if (position === 0) blocks[0].start = START_OF_DAY;
  else blocks[position - 1].end = removed.end;
  return blocks;
}

/** The block among what is left of the others, with its neighbours grown up to it. */
function placeBlock<B extends BlockTimes>(block: B, others: readonly B[], valueField: keyof B): B[] {
  const piece = (of: B, start: string, end: string) => ({ start, end, [valueField]: of[valueField] }) as unknown as B;

  const blocks = [block];
  for (const other of others) {
    if (other.end <= block.start || other.start >= block.end) {
      blocks.push({ ...other });
      continue;
    }
    if (other.start < block.start) blocks.push(piece(other, other.start, block.start));
    if (other.end > block.end) blocks.push(piece(other, block.end, other.end));
  }
  blocks.sort((a, b) => a.start.localeCompare(b.start));

  const index = blocks.indexOf(block);
  if (index === blocks.length - 1) blocks.push(piece(block, block.end, END_OF_DAY));
  else blocks[index + 1].start = block.end;
  if (index === 0) blocks.unshift(piece(block, START_OF_DAY, block.start));
  else blocks[index - 1].end = block.start;
  return blocks;
}
