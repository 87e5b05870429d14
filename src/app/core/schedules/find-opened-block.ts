import { BlockTimes } from './block-times';

/**
 * The day that a change of a block goes into, and that block in it. Blocks have no ids of their own, and the day may have
 * been changed elsewhere since the user opened one. Among as many blocks as before it may have got another start or end.
 * Otherwise nothing tells what has become of it, and the day goes back as the user saw it.
 */
export function findOpenedBlock<B extends BlockTimes>(
  stored: B[],
  seen: B[],
  opened: BlockTimes | undefined,
): [day: B[], block?: B] {
  if (!opened) return [stored];
  const { start, end } = opened;
  const find = (day: B[]): B | undefined => day.find((block) => block.start === start && block.end === end);
  const moved = stored.length === seen.length ? stored : [];
  const block =
    find(stored) ?? moved.find((other) => other.start === start) ?? moved.find((other) => other.end === end);
  return block ? [stored, block] : [seen, find(seen)];
}
