import { HOUR_MS } from '../../../base/time/home-clock';
import { DateTime } from '../../../base/time/date-time';
import { clamp } from '../../../base/values';
import { AxisLabel, ColumnSeries, LineSeries, ValueAxis } from '../../../ui-kit/charts/chart-spec';
import { ChartPoint, boundsOfDay, valueOfHour } from './day-series';
import { ChartSeriesInput } from './time-series';

export const middleOf = (hour: number): number => hour + HOUR_MS / 2;

/** The smallest round step with which an axis from minus one step to two steps holds all values. */
export function getStepSize(points: readonly ChartPoint[] = []): number {
  const values = points.map(({ value }) => value);
  const needed = Math.max(Math.max(0, ...values) / 2, -Math.min(0, ...values));
  return Math.max(1, needed <= 4 ? Math.ceil(needed) : Math.ceil(needed / 5) * 5);
}

/** Zero has the same height on every axis, so the grid never moves. */
export const calculateTicks = (step: number): number[] => [-step, 0, step, 2 * step];

/** Without a unit the axis is that of a placeholder: it has no labels, and no grid above zero. */
export function valueAxis(step: number, title?: string): ValueAxis {
  const ticks = calculateTicks(step).map((value) => ({ value, label: title && `${value}` }));
  return { min: -step, max: 2 * step, title, ticks: title ? ticks : ticks.slice(0, 2) };
}

/** While an axis has not followed its new values yet, they end at its edges. */
const withinAxis = (value: number, step: number): number => clamp(value, -step, 2 * step);

/** The labels are the hours of the home's clocks. These change before six, so the later ones count from the day's end. */
export function hourLabels(day: DateTime): AxisLabel[] {
  const { start, end } = boundsOfDay(day);
  return [0, 6, 12, 18, 24].map((hour) => ({ x: hour ? end - (24 - hour) * HOUR_MS : start, text: `${hour}` }));
}

/** Hours that ended before `time` are paler. */
export const bars = ({ id, data }: ChartSeriesInput, step: number, color: string, time: number): ColumnSeries => ({
  id,
  kind: 'columns',
  width: 5,
  points: data.map(({ timestamp, value }) => ({
    x: middleOf(timestamp),
    y: withinAxis(value, step),
    color,
    opacity: timestamp + HOUR_MS < time ? 0.5 : 1,
  })),
});

/** A line of steps, one for each period, and on it a marker in the middle of each of the hours. */
export function lineArea(series: ChartSeriesInput, step: number, day: DateTime, hours: number[]): LineSeries[] {
  const { id, data } = series;
  const { end } = boundsOfDay(day);
  const line = { kind: 'line', axis: 1, color: `rgb(${series.color})` } as const;
  const steps = data.flatMap(({ timestamp, value }, index) =>
    [timestamp, data[index + 1]?.timestamp ?? end].map((x) => ({ x, y: withinAxis(value, step) })),
  );
  const markers = hours.map((hour) => {
    const value = valueOfHour(data, hour);
    return { x: middleOf(hour), y: value === undefined ? null : withinAxis(value, step) };
  });
  const area = { from: `rgb(${series.color} / 0)`, to: `rgb(${series.color} / 0.4)` };
  return [
    { ...line, id, points: steps, width: 1, area },
    { ...line, id: `${id}-markers`, points: markers, width: 0, marksFocus: true },
  ];
}
