import { ScheduleBlock } from './schedule';

/** Blocks have no ids of their own. The client gives them some, to tell them apart while they are edited. */
export const setScheduleBlockIds = (blocks: readonly ScheduleBlock[]): ScheduleBlock[] =>
  blocks.map((block) => ({ ...block, id: crypto.randomUUID() }));

export const removeScheduleBlockIds = (blocks: readonly ScheduleBlock[]): ScheduleBlock[] =>
  blocks.map(({ id: _, ...block }) => block);
