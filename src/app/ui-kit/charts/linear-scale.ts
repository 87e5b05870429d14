import { clamp } from '../../base/values';

/** Places values on a screen, in proportion. */
export interface LinearScale {
  (value: number): number;
  /** The value at a place. */
  invert(place: number): number;
}

const between =
  ([min, max]: readonly number[], [start, end]: readonly number[], isClamped: boolean) =>
  (value: number): number => {
    const share = (value - min) / (max - min || 1);
    return start + (isClamped ? clamp(share, 0, 1) : share) * (end - start);
  };

/** Clamped, it gives nothing beyond its two ends. */
export const linearScale = (values: readonly number[], places: readonly number[], isClamped = false): LinearScale =>
  Object.assign(between(values, places, isClamped), { invert: between(places, values, isClamped) });

/** Round values within the range, about as many as asked for: 1, 2, 5 or 10 apart, or such a number with other zeros. */
export function niceTicks(min: number, max: number, count: number): number[] {
  const wanted = (max - min) / count;
  if (!(wanted > 0)) return [];
  const power = Math.floor(Math.log10(wanted));
  const digits = wanted / 10 ** power;
  const factor = digits >= Math.sqrt(50) ? 10 : digits >= Math.sqrt(10) ? 5 : digits >= Math.SQRT2 ? 2 : 1;
  // A division by 10 is exact where a product with 0.1 is not.
  const tick = (index: number): number => (power < 0 ? (index * factor) / 10 ** -power : index * factor * 10 ** power);
  const first = Math.ceil(min / tick(1));
  return Array.from({ length: Math.floor(max / tick(1)) - first + 1 }, (_, index) => tick(first + index));
}
