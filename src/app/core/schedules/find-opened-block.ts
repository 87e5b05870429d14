import { deepEqual } from '../../base/values';
import { BlockTimes } from './block-times';

const valueOf = (block: BlockTimes): object => ({ ...block, id: '', start: '', end: '' });

/**
 * The day that a change of a block goes into, and that block in it. Blocks have no ids of their own, and the day may have
 * been changed elsewhere since the user opened one. Where only its times were moved, it is found by its value, and by its
 * start or its place. Otherwise the day goes back as the user saw it, since the change could hit another block.
 */
export function findOpenedBlock<B extends BlockTimes>(
  stored: B[],
  seen: B[],
  opened: B | undefined,
): [day: B[], block?: B] {
  if (!opened) return [stored];
  const { start, end } = opened;
  const hasMoved = (other: B, place: number): boolean =>
    stored.length === seen.length &&
    (other.start === start || seen[place] === opened) &&
    deepEqual(valueOf(other), valueOf(opened));
  const block = stored.find((other) => other.start === start && other.end === end) ?? stored.find(hasMoved);
  return block ? [stored, block] : [seen, opened];
}
