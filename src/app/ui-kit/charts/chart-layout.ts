import { areaPath, linePath } from './chart-paths';
import { ChartPoint, ChartSpec, ColumnSeries, Gradient, Series, ValueAxis } from './chart-spec';
import { linearScale } from './linear-scale';

export const CHART_HEIGHT = 250;
const MARGIN = { top: 20, right: 0, bottom: 24, left: 0 };
const COLUMN_RADIUS = 4;
/** The mean width of a letter of the titles, which spares measuring them. */
const LETTER_WIDTH = 6;

type Scale = (value: number) => number;

export interface DrawnColumn {
  at: number;
  x: number;
  y: number;
  width: number;
  height: number;
  radius: number;
  fill: string;
  opacity?: number;
}

export interface DrawnDot {
  at: number;
  x: number;
  y: number;
  color: string;
  radius?: number;
}

export interface DrawnSeries {
  id: string;
  columns?: DrawnColumn[];
  dots?: DrawnDot[];
  line?: { path: string; color: string; width: number; dashed?: boolean };
  area?: { path: string; fill: string };
  /** Each marker shows only while its point has the focus. */
  markers?: DrawnDot[];
}

/** An axis without height still has its minimum at the bottom. */
const valueScale = ({ min, max }: ValueAxis, bottom: number, top: number): Scale =>
  linearScale([min, max > min ? max : min + 1], [bottom, top]);

const known = <T extends ChartPoint>(points: readonly T[]): (T & { y: number })[] =>
  points.filter((point): point is T & { y: number } => Number.isFinite(point.y));

function drawColumns(series: ColumnSeries, x: Scale, y: Scale, paint: (color: string | Gradient) => string) {
  const width = typeof series.width === 'number' ? series.width : x(series.width.span) - x(0);
  return known(series.points).map((point): DrawnColumn => {
    const [start, end] = [y(point.from ?? 0), y(point.y)];
    const height = Math.max(Math.abs(end - start), series.minHeight ?? 3);
    const columnTop = point.y < 0 ? start : start - height;
    return {
      at: point.x,
      x: x(point.x) - width / 2,
      y: point.from === undefined ? columnTop : (start + end - height) / 2,
      width,
      height,
      radius: Math.min(COLUMN_RADIUS, width / 2, height / 2),
      fill: paint(point.color),
      opacity: point.opacity,
    };
  });
}

function drawSeries(series: Series, x: Scale, y: Scale, paint: (color: string | Gradient) => string): DrawnSeries {
  const { id } = series;
  if (series.kind === 'columns') return { id, columns: drawColumns(series, x, y, paint) };
  const { color } = series;
  const dots = known(series.points).map((point) => ({ at: point.x, x: x(point.x), y: y(point.y), color }));
  if (series.kind === 'dots') return { id, dots: dots.map((dot) => ({ ...dot, radius: series.radius })) };
  const points = series.points.map((point) => ({ x: x(point.x), y: point.y === null ? null : y(point.y) }));
  const { width = 1.5, dashed } = series;
  return {
    id,
    line: width ? { path: linePath(points, series.smooth), color, width, dashed } : undefined,
    area: series.area && { path: areaPath(points, y(0), series.smooth), fill: paint(series.area) },
    markers: series.marksFocus ? dots : undefined,
  };
}

/** The chart in pixels. `name` sets the ids of its gradients apart from those of other charts. */
export function layOutChart(spec: ChartSpec, width: number, name = 'chart') {
  const margin = { ...MARGIN, ...spec.margin };
  const height = spec.height ?? CHART_HEIGHT;
  const plot = { left: margin.left, right: width - margin.right, top: margin.top, bottom: height - margin.bottom };
  const x: Scale = linearScale([spec.x.min, spec.x.max], [plot.left, plot.right]);
  const scales = spec.y.map((axis) => valueScale(axis, plot.bottom, plot.top));

  const gradients = new Map<string, Gradient & { id: string }>();
  const paint = (color: string | Gradient): string => {
    if (typeof color === 'string') return color;
    const key = [color.from, color.to, color.diagonal].join();
    if (!gradients.has(key)) gradients.set(key, { ...color, id: `${name}-${gradients.size}` });
    return `url(#${gradients.get(key)!.id})`;
  };
  const series = spec.series.map((one) => drawSeries(one, x, scales[one.axis ?? 0], paint));

  const titleEnd = (spec.y[0]?.title?.length ?? 0) * LETTER_WIDTH;
  const bands = (spec.bands ?? []).flatMap(({ from, to, label }) => {
    const middle = (Math.max(x(from), plot.left) + Math.min(x(to), plot.right)) / 2;
    return middle - (label.length * LETTER_WIDTH) / 2 - 3 > titleEnd ? [{ x: middle, label }] : [];
  });

  return {
    width,
    height,
    plot,
    series,
    bands,
    gradients: [...gradients.values()],
    axes: spec.y.map((axis, index) => ({
      ...axis,
      ticks: (axis.ticks ?? []).map((tick) => ({ ...tick, y: scales[index](tick.value) })),
    })),
    labels: (spec.labels ?? []).map((label) => ({ ...label, x: x(label.x) })),
    rules: (spec.rules ?? []).map((rule) => ({ ...rule, x: x(rule.x) })),
    stops: (spec.focus?.stops ?? []).map((stop) => x(stop)),
  };
}
