/**
 * A chart as plain data, for `app-chart-host`. Positions are in the units of their axis (times in milliseconds), sizes
 * in pixels. Colours are CSS values: with the theme's custom properties a change of theme needs no new drawing.
 */
export interface ChartSpec {
  /** What the chart shows, for screen readers. */
  label: string;
  /** In pixels: 250 unless given. */
  height?: number;
  /** Around the plot: 20 above, 24 below and none at the sides unless given. */
  margin?: Partial<Record<'top' | 'right' | 'bottom' | 'left', number>>;
  x: { min: number; max: number; line?: boolean };
  /** The left axis, and the right one if there is a second. */
  y: readonly ValueAxis[];
  /** A later series lies over an earlier one. */
  series: readonly Series[];
  labels?: readonly AxisLabel[];
  rules?: readonly Rule[];
  bands?: readonly Band[];
  focus?: ChartFocus;
}

export interface ValueAxis {
  min: number;
  max: number;
  ticks?: readonly { value: number; label?: string }[];
  /** The unit, written above the axis. */
  title?: string;
  grid?: 'solid' | 'dashed';
  /** Labels stand on their grid line inside the plot, unless they are to stand in the margin beside it. */
  labelsOutside?: boolean;
}

/** From the top downwards. */
export interface Gradient {
  from: string;
  to: string;
  /** Runs towards the lower right corner instead. */
  diagonal?: boolean;
}

interface SeriesBase {
  /** A series keeps its elements for as long as it keeps its id. */
  id: string;
  /** 1 for the right axis. */
  axis?: 0 | 1;
}

export interface Column {
  /** The middle of the column. */
  x: number;
  y: number | null;
  /** The other end of a range. A column stands on zero. */
  from?: number;
  color: string | Gradient;
  opacity?: number;
}

export interface ColumnSeries extends SeriesBase {
  kind: 'columns';
  points: readonly Column[];
  /** In pixels, or as a stretch of the x axis. */
  width: number | { span: number };
  /** The least height, so that a zero still shows: 3 unless given. */
  minHeight?: number;
}

/** A point without a value leaves a gap. */
export interface ChartPoint {
  x: number;
  y: number | null;
}

export interface LineSeries extends SeriesBase {
  kind: 'line';
  points: readonly ChartPoint[];
  color: string;
  /** The line's width: 1.5 unless given; 0 draws the area alone. */
  width?: number;
  smooth?: boolean;
  dashed?: boolean;
  /** Fills the space between the line and zero. */
  area?: Gradient;
  /** Puts a marker on the point that has the focus. */
  marksFocus?: boolean;
}

export interface DotSeries extends SeriesBase {
  kind: 'dots';
  points: readonly ChartPoint[];
  color: string;
  radius: number;
}

export type Series = ColumnSeries | LineSeries | DotSeries;

/** A text along the x axis, below the plot unless it is to stand above. */
export interface AxisLabel {
  x: number;
  text: string;
  above?: boolean;
  color?: string;
  bold?: boolean;
  /** Names what is special about it. */
  className?: string;
  /** Makes the text a figure with this unit beneath it. */
  unit?: string;
  /** Puts the text into a pill of this colour, which points at the axis. */
  pill?: string;
  hiddenByFocus?: boolean;
}

/** A vertical line behind the series. */
export interface Rule {
  x: number;
  color: string;
  dashed?: boolean;
  /** Runs up between the labels of the bands. */
  tall?: boolean;
  hiddenByFocus?: boolean;
}

/** A stretch of the x axis with its name above the plot. The name is left out where it has no room. */
export interface Band {
  from: number;
  to: number;
  label: string;
}

/** Where finger, mouse and arrow keys can stop, and what is told there. */
export interface ChartFocus {
  /** Ascending. Columns and marked lines answer to a stop with their point of the same `x`. */
  stops: readonly number[];
  /** The stop at which the keyboard begins: the first unless given. */
  start?: number;
  tooltip(x: number): Tooltip;
  /** At the top of the chart unless given. With "none" only screen readers are told. */
  place?: 'above' | 'none';
  /** The other columns fade while one has the focus. */
  dimsColumns?: boolean;
}

export interface Tooltip {
  title?: string;
  /** A table of labels and values (unless given), labelled values side by side, or one large figure. */
  look?: 'rows' | 'columns' | 'figure';
  items: readonly {
    label: string;
    value: string;
    unit?: string;
    color?: string;
    /** Tells screen readers what others see by the colours of the chart. */
    note?: string;
  }[];
}
