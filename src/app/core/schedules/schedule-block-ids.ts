import { ScheduleBlock } from './schedule';

/**
 * Blocks have no ids of their own. The client names them by day and start, so that the address of a block's editor
 * still finds the block after a reload.
 */
export const setScheduleBlockIds = (blocks: readonly ScheduleBlock[]): ScheduleBlock[] =>
  blocks.map((block) => ({ ...block, id: `${block.dayType.toLowerCase()}-${block.start.replace(':', '')}` }));

export const removeScheduleBlockIds = (blocks: readonly ScheduleBlock[]): ScheduleBlock[] =>
  blocks.map(({ id: _, ...block }) => block);
