import { OperatorFunction, bufferCount, filter, map, pipe } from 'rxjs';

/** Emits the times of the last `count` events whenever they all fell within less than `windowMs`. */
export const rapidClicks = (count: number, windowMs: number): OperatorFunction<unknown, number[]> =>
  pipe(
    map(() => Date.now()),
    bufferCount(count, 1),
    filter((times) => times.length === count && times[count - 1] - times[0] < windowMs),
  );
