/*
 * Turns a chart's plain data into pixel positions, paths and fills, without touching the page.
 * Text comes first: the room for the labels sets the text size, the size sets the margins, and
 * only then are the scales fixed on which the series are drawn. Word widths are estimated from the
 * number of letters. Colours pass through one function that collects the gradients in use, so the
 * list of gradients is complete only once the series have been drawn.
 */
import { clamp } from '../../base/values';
import { areaPath, linePath } from './chart-paths';
import { AxisLabel, ChartPoint, ChartSpec, ColumnSeries, Gradient, Series, ValueAxis } from './chart-spec';
import { linearScale } from './linear-scale';

export const CHART_HEIGHT = 250;
const MARGIN = { top: 20, right: 0, bottom: 24, left: 0 };
/**
 * The upper limit only: a column 5 pixels wide gets a radius of 2.5, so that its two corners never
 * overlap.
 */
const COLUMN_RADIUS = 4;
/** The mean width of a letter, which spares measuring the texts. */
const LETTER_WIDTH = 6;
const FIGURE_WIDTH = 8;
const PILL_PADDING = 12;
const LINE_HEIGHT = 13;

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

/**
 * Drops points whose value is null or not finite. Columns and dots need no trace of a gap, unlike
 * lines, which keep such points to break there.
 */
const known = <T extends ChartPoint>(points: readonly T[]): (T & { y: number })[] =>
  points.filter((point): point is T & { y: number } => Number.isFinite(point.y));

function drawColumns(series: ColumnSeries, x: Scale, y: Scale, paint: (color: string | Gradient) => string) {
  // A span is measured as the distance between two places, so the left margin and the start of the
  // axis cancel out.
  const width = typeof series.width === 'number' ? series.width : x(series.width.span) - x(0);
  return known(series.points).map((point): DrawnColumn => {
    const [start, end] = [y(point.from ?? 0), y(point.y)];
    // A column for 0 has both ends on the zero line and still gets 3 pixels. With zero at 226 and
    // the value at 126, the height is 100 and the top 126; a negative value hangs down from 226
    // instead. A range that is too low grows equally to both sides of its middle.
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
  // Missing values stay null here, because the scale would take null for 0 and draw the line down
  // to it.
  const points = series.points.map((point) => ({ x: x(point.x), y: point.y === null ? null : y(point.y) }));
  const { width = 1.5, dashed } = series;
  return {
    id,
    line: width ? { path: linePath(points, series.smooth), color, width, dashed } : undefined,
    area: series.area && { path: areaPath(points, y(0), series.smooth), fill: paint(series.area) },
    markers: series.marksFocus ? dots : undefined,
  };
}

interface Word {
  x: number;
  width: number;
}

const wordAt = (x: number, text = ''): Word => ({ x, width: text.length * LETTER_WIDTH });

const wordOf = ({ text, unit, pill }: AxisLabel, x: number): Word => ({
  x,
  width: text.length * (unit ? FIGURE_WIDTH : LETTER_WIDTH) + (pill ? PILL_PADDING : 0),
});

/** A pill would lie over the labels that it meets in its row, so these are left out. */
function withoutCovered(labels: readonly AxisLabel[], x: Scale): readonly AxisLabel[] {
  const pill = labels.find((label) => label.pill);
  if (!pill) return labels;
  const isFree = (label: AxisLabel): boolean => {
    const [word, cover] = [label, pill].map((one) => wordOf(one, x(one.x)));
    // The negations make a missing `above` equal to false. Labels in the other row are free at
    // once. In the same row, a pill with five letters is 42 wide and a plain label of five is 30,
    // so their middles must be at least 36 apart.
    return !label.above !== !pill.above || Math.abs(word.x - cover.x) >= (word.width + cover.width) / 2;
  };
  return labels.filter((label) => label === pill || isFree(label));
}

/** How many times larger the words of a row can be without meeting: `wanted` times if possible, and never smaller. */
function sizeInRow(words: Word[], rowWidth: number, wanted: number): number {
  // Words without width, such as a missing title, must not claim a gap. The check below goes from
  // left to right and relies on this order.
  const sorted = words.filter((word) => word.width).sort((a, b) => a.x - b.x);
  const fits = (size: number): boolean => {
    let end = 0;
    return sorted.every((word) => {
      const width = word.width * size;
      // A word at the edge is pushed inside the row, so it may take more room on its inner side
      // than its middle suggests.
      const start = clamp(word.x - width / 2, 0, rowWidth - width);
      const hasRoom = start >= end;
      end = start + width + LETTER_WIDTH;
      return hasRoom;
    });
  };
  let size = wanted;
  // Two words 60 wide around 40 and 120 in a row of 160, wanted at 1.5, shrink to about 1.2: the
  // first then ends at 76, and the second starts at 84, beyond the gap of 6. Size 1 is accepted
  // even if the words meet.
  while (size > 1 && !fits(size)) size -= 0.05;
  return Math.max(1, size);
}

/**
 * The chart in pixels. `name` sets the ids of its gradients apart from those of other charts. The labels are up to
 * `textSize` times as large as usual, as far as there is room for them.
 */
export function layOutChart(spec: ChartSpec, width: number, name = 'chart', textSize = 1) {
  const margin = { ...MARGIN, ...spec.margin };
  const height = spec.height ?? CHART_HEIGHT;
  // Reads `labels`, which is declared further down, so it may be called only after that.
  const wordsOf = (isAbove: boolean, x: Scale): Word[] =>
    labels.filter(({ above }) => !!above === isAbove).map((label) => wordOf(label, x(label.x)));
  const xScale = (size: number): Scale =>
    linearScale([spec.x.min, spec.x.max], [margin.left * size, width - margin.right * size]);
  const labels = withoutCovered(spec.labels ?? [], xScale(1));
  // The side margins grow with the text, whose size is not known yet, so the room is measured with
  // the margins at `textSize`. A smaller result narrows the margins and moves the labels further
  // apart.
  const size = sizeInRow(wordsOf(false, xScale(textSize)), width, textSize);
  const x = xScale(size);
  const [left, right] = [margin.left * size, width - margin.right * size];

  // The first title is centred on the left edge and the second on the right one; `sizeInRow`
  // pushes both inside.
  const titles = spec.y.map(({ title }, index) => wordAt(index * width, title));
  const bands = (spec.bands ?? []).flatMap(({ from, to, label }) => {
    // The middle of the part within the plot, so that a band reaching beyond the axis keeps its
    // name in view.
    const middle = (Math.max(x(from), left) + Math.min(x(to), right)) / 2;
    // The name must start more than 3 pixels after the first title, so bands need at least one
    // value axis. Beside a title 12 wide, a name 36 wide is left out around 30 and kept around 40.
    return middle - wordAt(middle, label).width / 2 - 3 > titles[0].width ? [{ x: middle, label }] : [];
  });
  const names = bands.map((band) => wordAt(band.x, band.label));
  const sizeAbove = sizeInRow([...titles, ...names, ...wordsOf(true, x)], width, textSize);

  // Only the growth of the text is added, as the margin already holds one line of usual size: 20
  // becomes 26.5 at size 1.5.
  const top = margin.top + LINE_HEIGHT * (sizeAbove - 1);
  const plot = { left, right, top, bottom: height - margin.bottom * size };
  const scales = spec.y.map((axis) => valueScale(axis, plot.bottom, plot.top));

  const gradients = new Map<string, Gradient & { id: string }>();
  const paint = (color: string | Gradient): string => {
    if (typeof color === 'string') return color;
    // Equal gradients share one entry and one id, however many columns use them.
    const key = [color.from, color.to, color.diagonal].join();
    if (!gradients.has(key)) gradients.set(key, { ...color, id: `${name}-${gradients.size}` });
    return `url(#${gradients.get(key)!.id})`;
  };
  const series = spec.series.map((one) => drawSeries(one, x, scales[one.axis ?? 0], paint));

  return {
    width,
    height,
    size,
    sizeAbove,
    plot,
    series,
    bands,
    gradients: [...gradients.values()],
    axes: spec.y.map((axis, index) => ({
      ...axis,
      ticks: (axis.ticks ?? []).map((tick) => ({ ...tick, y: scales[index](tick.value) })),
    })),
    labels: labels.map((label) => ({ ...label, x: x(label.x) })),
    rules: (spec.rules ?? []).map((rule) => ({ ...rule, x: x(rule.x) })),
    stops: (spec.focus?.stops ?? []).map((stop) => x(stop)),
  };
}
