/*
 * Translates the prepared series into a spec for the chart, without drawing anything itself. The
 * first series must be the selected month: it sets the current day, the unit of the value axis and
 * the label of the chart. Both axes get their range from all the series, then each drawn month
 * becomes one or more lines, while the tooltip reads the same running totals again when a day is
 * in focus.
 */
import { formatToAvoidMinusZero } from '../../base/format-number';
import { AxisLabel, ChartSpec, Series, Tooltip, ValueAxis } from '../../ui-kit/charts/chart-spec';
import { formatWithUnit } from '../data/month-figures';
import {
  SERIES_COLORS,
  SeriesOptions,
  calculateXAxisMax,
  calculateYAxisMax,
  currentSelection,
  getXAxisTickPositions,
} from './graph-series';

interface GraphLook {
  /**
   * Must be at least 2, because the axis is divided into one step fewer than it has ticks.
   */
  numberOfYAxisTicks: number;
  locale: string;
  /** The lines are only a picture then, and have no labels. */
  isLoading: boolean;
}

const DIGIT_WIDTH = 6;

function getYAxisOptions(series: readonly SeriesOptions[], look: GraphLook): ValueAxis {
  // calculateYAxisMax reads the first series, so an empty list needs a range of its own.
  const max = series.length ? calculateYAxisMax(series) : 1;
  const isLabelled = series.length > 0 && !look.isLoading;
  const ticks = Array.from({ length: look.numberOfYAxisTicks }, (_, index) => {
    const value = (index * max) / (look.numberOfYAxisTicks - 1);
    // Zero gets no label. Three ticks up to 70 read '', 35 and 70.
    const label = isLabelled && value ? formatToAvoidMinusZero(value, look.locale, { useGrouping: false }) : '';
    return { value, label };
  });
  return { min: 0, max, ticks, title: isLabelled ? series[0].unit : '', grid: 'dashed', labelsOutside: true };
}

function dayLabels(max: number, currentDay: number | undefined): AxisLabel[] {
  return (
    getXAxisTickPositions(max, currentDay)
      // On a phone the 14th and the 16th would run into the 15th.
      .filter((day) => day !== 15 || (currentDay !== 14 && currentDay !== 16))
      .map((day) => ({
        x: day,
        text: String(day),
        ...(day === currentDay && { className: 'current-day', bold: true, color: 'var(--color-text-primary)' }),
      }))
  );
}

function linesOf(series: SeriesOptions): Series[] {
  const points = series.totals.map((y, index) => ({ x: index + 1, y }));
  const { id } = series;
  const line = { kind: 'line', id, color: SERIES_COLORS[id], smooth: true, marksFocus: true } as const;
  if (id !== 'current') return [{ ...line, points, dashed: true }];

  // Days count from 1 and array indexes from 0, hence the day - 1 below. With a forecast from day
  // 15 of 31, the solid line takes days 1 to 15 and the forecast 15 to 31; the shared point keeps
  // the curve from breaking.
  const day = currentSelection(series);
  const area = { from: 'var(--series-area-from)', to: 'var(--series-area-to)', diagonal: true };
  const forecast = { ...line, id: 'forecast', color: SERIES_COLORS.forecast, width: 2, points: points.slice(day - 1) };
  return [
    ...(series.forecastBeginIndex ? [forecast] : []),
    { ...line, width: 2.5, area, points: points.slice(0, day) },
    { kind: 'dots', id: 'marker', color: line.color, radius: 4.5, points: [points[day - 1]] },
  ];
}

/**
 * A month shorter than the focused day is left out, since it has no total there. Months that
 * aren't drawn still appear, each with its own unit. The note begins on the forecast's first day;
 * without a forecast, Infinity keeps it away.
 */
const tooltipOf = (series: readonly SeriesOptions[], day: number): Tooltip => ({
  look: 'columns',
  items: series
    .filter(({ totals }) => day <= totals.length)
    .map((month) => ({
      label: `${day} ${month.name}`,
      value: formatWithUnit(month.totals[day - 1], month),
      color: SERIES_COLORS[month.id],
      note: day >= (month.forecastBeginIndex ?? Infinity) ? $localize`Forecast` : undefined,
    })),
});

/** The running totals of up to three months over their days. Without any series only the axes are left. */
export function consumptionGraphSpec(series: readonly SeriesOptions[], look: GraphLook): ChartSpec {
  const max = calculateXAxisMax(series);
  const currentDay = series.length ? currentSelection(series[0]) : undefined;
  const y = getYAxisOptions(series, look);
  // The labels stand outside the plot, so the margin grows with the longest one: "70" is counted
  // as three characters and gives 24, "18.75" has five and gives 36. The minimum of three keeps
  // the plot from shifting between short labels, or when loading blanks them.
  const left = 6 + DIGIT_WIDTH * Math.max(3, ...(y.ticks ?? []).map(({ label = '' }) => label.length));
  return {
    label: series[0]?.showCurrency ? $localize`Costs up to each day` : $localize`Consumption up to each day`,
    margin: { top: 24, right: 6, bottom: 18, left },
    x: { min: 1, max },
    y: [y],
    // The selected month lies on top.
    series: [...series]
      .reverse()
      .filter(({ isDrawn }) => isDrawn)
      .flatMap(linesOf),
    labels: look.isLoading ? [] : dayLabels(max, currentDay),
    rules: [1, max].map((x) => ({ x, color: 'var(--color-chart-grid)' })),
    focus: series.length
      ? {
          stops: Array.from({ length: max }, (_, index) => index + 1),
          start: currentDay,
          tooltip: (day) => tooltipOf(series, day),
        }
      : undefined,
  };
}
