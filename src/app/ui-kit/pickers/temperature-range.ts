/** All temperatures from one limit to the other, without the dust of adding fractions. */
export const temperatureRange = (min: number, max: number, step: number): number[] =>
  Array.from({ length: Math.max(0, Math.floor((max - min) / step + 1e-9) + 1) }, (_, index) =>
    Number((min + index * step).toFixed(2)),
  );
