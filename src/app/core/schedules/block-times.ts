/** Times of the day as "HH:mm", which sort as texts. */
export interface BlockTimes {
  start: string;
  end: string;
}

export const START_OF_DAY = '00:00';
export const END_OF_DAY = '24:00';

/** The step of the time wheels. */
export const MINIMUM_BLOCK_MINUTES = 5;

/** An end as clocks show it and as rooms and hot water hold it: midnight is "00:00". */
export const midnightTime = (time: string): string => (time === END_OF_DAY ? START_OF_DAY : time);

/** An end that comes after every start: midnight is "24:00". */
export const endWithinDay = (end: string): string => (end === START_OF_DAY ? END_OF_DAY : end);

export const inStartOrder = <B extends BlockTimes>(blocks: readonly B[]): B[] =>
  [...blocks].sort((a, b) => a.start.localeCompare(b.start));
