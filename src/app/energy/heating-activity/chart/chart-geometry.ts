import { monthNames } from '../../../base/time/format-date';
import { roundToDecimals } from '../../../base/values';
import { toHours } from '../hours-minutes-seconds';
import { HeatingActivitySegment, RunningTimePoint } from '../running-times';

export interface ChartPoint {
  date: string;
  /** The label below the column. */
  x: string;
  /** The height of the bar in percent. */
  y: number;
  noActivity: boolean;
  noData: boolean;
  showXAxisLabel: boolean;
}

/** A line of the grid with its label. */
export interface AxisPoint {
  value: number;
  /** In percent of the plot's height. */
  bottom: number;
  /** The line marks the daily average. */
  highlight: boolean;
  /** Keeps the average's label clear of a label right beside it. */
  transform?: string;
}

const MAX_HOURS = { MONTH: 24, YEAR: 750 } as const;
const LABEL_EVERY_DAYS = 5;
const SNAP_TOLERANCE_PX = 2;

export function chartPoints(segment: HeatingActivitySegment, points: readonly RunningTimePoint[]): ChartPoint[] {
  const months = monthNames('short');
  return points.map(({ startTime: date, runningTimeInSeconds: seconds }, index) => {
    const hours = toHours(seconds ?? 0);
    return {
      date,
      x: segment === 'YEAR' ? months[Number(date.slice(5, 7)) - 1][0].toUpperCase() : String(Number(date.slice(8, 10))),
      // The day on which the clocks go back has 25 hours.
      y: Math.min(100, Math.round((hours * 100) / MAX_HOURS[segment])),
      noActivity: seconds !== null && !hours,
      noData: seconds === null,
      showXAxisLabel: segment === 'YEAR' || (points.length - index) % LABEL_EVERY_DAYS === 1,
    };
  });
}

/** Four lines, and one more for a daily average that lies on none of them. */
export function axisPoints(segment: HeatingActivitySegment, average: number | null): AxisPoint[] {
  const max = MAX_HOURS[segment];
  const labels = [0, 1, 2, 3].map((step) => (step * max) / 3);
  const line = (value: number): AxisPoint => ({ value, bottom: (value / max) * 100, highlight: value === average });
  if (average === null || labels.includes(average)) return labels.map(line);
  const shift = labels.includes(average - 1) ? -5 : labels.includes(average + 1) ? 5 : 0;
  return [...labels.map(line), { ...line(average), transform: shift ? `translateY(${shift}px)` : undefined }];
}

/** How far to scroll to the nearest edge of a column. */
export function snapDistance(scrollLeft: number, pitch: number): number {
  const offset = roundToDecimals(scrollLeft % pitch, 2);
  if (offset <= SNAP_TOLERANCE_PX || offset >= pitch - SNAP_TOLERANCE_PX) return 0;
  return offset > pitch / 2 ? pitch - offset : -offset;
}
