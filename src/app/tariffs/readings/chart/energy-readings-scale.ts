export interface AxisScale {
  min: number;
  max: number;
  interval: number;
  /** All but the maximum, in whose place the unit stands. */
  ticks: number[];
}

/** Rid of the dust that binary fractions leave: 3 × 0.1 is 0.3. */
const clean = (value: number): number => Number(value.toFixed(6)) + 0;
const stepsToReach = (value: number, step: number): number => Math.ceil(clean(value / step));

function axisScale(max: number, above: number, below: number): AxisScale {
  const interval = clean(max / above);
  const ticks = Array.from({ length: below + above }, (_, index) => clean((index - below) * interval));
  return { min: ticks[0], max: clean(max), interval, ticks };
}

function priceMaximum(prices: readonly number[]): number {
  const largest = Math.max(...prices);
  // Where no price is above zero, the axis still needs room there for the columns.
  const reach = largest > 0 ? largest : Math.max(10, -Math.min(...prices));
  const unit = reach > 20 ? 10 : 5;
  return stepsToReach(reach, unit) * unit;
}

/** The two value axes get the same number of intervals above and below zero, so that they share their grid lines. */
export function computeEnergyReadingsScale(
  quantities: readonly number[],
  prices: readonly number[],
): { consumption: AxisScale; price?: AxisScale } {
  const priceMax = prices.length ? priceMaximum(prices) : undefined;
  const above = priceMax && priceMax % 3 === 0 ? 3 : 2;
  const smallest = Math.min(0, ...prices);
  const below = priceMax && Number(smallest.toFixed(2)) < 0 ? stepsToReach(-smallest, priceMax / above) : 0;

  const largest = Math.max(0, ...quantities);
  const step = (largest > 0.2 ? 0.1 : 0.05) * above;
  return {
    consumption: axisScale(Math.max(1, stepsToReach(largest, step)) * step, above, below),
    price: priceMax ? axisScale(priceMax, above, below) : undefined,
  };
}
