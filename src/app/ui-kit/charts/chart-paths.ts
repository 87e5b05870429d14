import { ChartPoint } from './chart-spec';

interface Place {
  x: number;
  y: number;
}

const at = (...numbers: number[]): string => numbers.map((number) => Math.round(number * 10) / 10).join();

/** The points in pieces, broken where one has no value. */
function pieces(points: readonly ChartPoint[]): Place[][] {
  const found: Place[][] = [[]];
  for (const { x, y } of points) {
    if (Number.isFinite(y)) found.at(-1)!.push({ x, y: y! });
    else if (found.at(-1)!.length) found.push([]);
  }
  return found.filter(({ length }) => length);
}

const slope = (from: Place, to: Place): number => (to.y - from.y) / (to.x - from.x || Infinity);

/**
 * How steep a curve is at each point so that it never swings beyond its points, which would show values that were not
 * there (M. Steffen, A simple method for monotonic interpolation in one dimension, 1990).
 */
function slopes(points: readonly Place[]): number[] {
  const inner = points.slice(1, -1).map((point, index) => {
    const [last, next] = [points[index], points[index + 2]];
    const [before, after] = [slope(last, point), slope(point, next)];
    const mean = (before * (next.x - point.x) + after * (point.x - last.x)) / (next.x - last.x);
    const least = Math.min(Math.abs(before), Math.abs(after), Math.abs(mean) / 2);
    return (Math.sign(before) + Math.sign(after)) * least || 0;
  });
  const end = (straight: number, neighbour = straight): number => (3 * straight - neighbour) / 2;
  return [
    end(slope(points[0], points[1]), inner[0]),
    ...inner,
    end(slope(points.at(-2)!, points.at(-1)!), inner.at(-1)),
  ];
}

function throughPoints(points: readonly Place[], smooth: boolean): string {
  const [first, ...others] = points;
  const start = `M${at(first.x, first.y)}`;
  // Only a closed line without length is drawn, as a dot.
  if (!others.length) return `${start}Z`;
  if (!smooth) return start + others.map(({ x, y }) => `L${at(x, y)}`).join('');
  const steepness = slopes(points);
  const pieceTo = ({ x, y }: Place, index: number): string => {
    const last = points[index];
    const third = (x - last.x) / 3;
    const [leaving, arriving] = [last.y + third * steepness[index], y - third * steepness[index + 1]];
    return `C${at(last.x + third, leaving, x - third, arriving, x, y)}`;
  };
  return start + others.map(pieceTo).join('');
}

/** The outline through points given in pixels, broken where one has no value. */
export const linePath = (points: readonly ChartPoint[], smooth = false): string =>
  pieces(points)
    .map((piece) => throughPoints(piece, smooth))
    .join('');

/** The space between that outline and the height `base`. */
export const areaPath = (points: readonly ChartPoint[], base: number, smooth = false): string =>
  pieces(points)
    .filter(({ length }) => length > 1)
    .map((piece) => `${throughPoints(piece, smooth)}L${at(piece.at(-1)!.x, base)}L${at(piece[0].x, base)}Z`)
    .join('');
