import { area, curveLinear, curveMonotoneX, line } from 'd3-shape';
import { ChartPoint } from './chart-spec';

const hasValue = ({ y }: ChartPoint): boolean => Number.isFinite(y);
const xOf = ({ x }: ChartPoint): number => x;
const yOf = ({ y }: ChartPoint): number => y!;

// A monotone curve never swings beyond its points, so it shows no value that was not there.
const curve = (smooth: boolean) => (smooth ? curveMonotoneX : curveLinear);

/** The outline through points given in pixels, broken where one has no value. */
export const linePath = (points: readonly ChartPoint[], smooth = false): string =>
  line(xOf, yOf).defined(hasValue).curve(curve(smooth)).digits(1)(points) ?? '';

/** The space between that outline and the height `base`. */
export const areaPath = (points: readonly ChartPoint[], base: number, smooth = false): string =>
  area(xOf, () => base, yOf)
    .defined(hasValue)
    .curve(curve(smooth))
    .digits(1)(points) ?? '';
