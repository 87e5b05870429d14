import { deepEqual } from '../../base/values';
import { BlockTimes } from './block-times';

const valueOf = (block: BlockTimes): object => ({ ...block, id: '', start: '', end: '' });

/**
 * The day that a change of a block goes into, and that block in it. Blocks have no ids of their own, and the day may have
 * been changed elsewhere since the user opened one. Where only its times were moved, it is found by its value, and by its
 * start or its place. Otherwise what it becomes is put into the day like a new block. Its deletion could hit another one, so
 * there the day goes back as the user saw it.
 */
export function findOpenedBlock<B extends BlockTimes>(
  stored: B[],
  seen: B[],
  opened: B | undefined,
  isDeleted: boolean,
): [day: B[], block?: B] {
  if (!opened) return [stored];
  const { start, end } = opened;
  const hasMoved = (other: B, place: number): boolean =>
    stored.length === seen.length &&
    (other.start === start || seen[place] === opened) &&
    deepEqual(valueOf(other), valueOf(opened));
  const block = stored.find((other) => other.start === start && other.end === end) ?? stored.find(hasMoved);
  return isDeleted && !block ? [seen, opened] : [stored, block];
}
