import { addDays, startOfDay } from 'date-fns';
import { DateTime, toDateTime } from '../../../base/time/date-time';
import { HOUR_MS } from '../../../base/time/home-clock';
import { TimeSeriesSegment } from '../../../core/equira/equira';

/** The value holds from `timestamp`, in milliseconds, until the next point. */
export interface ChartPoint {
  timestamp: number;
  value: number;
}

/** Reading a time in the home's zone is slow, and only a text without a zone of its own needs it. */
export const instantOf = (text: string): number =>
  /(Z|[+-]\d\d:\d\d)$/.test(text) ? Date.parse(text) : toDateTime(text).getTime();

const knownBounds = new WeakMap<DateTime, { start: number; end: number }>();

/** Remembered, because counting in the home's zone is slow and every part of the chart asks. */
export function boundsOfDay(day: DateTime): { start: number; end: number } {
  if (!knownBounds.has(day)) {
    const start = startOfDay(day);
    knownBounds.set(day, { start: start.getTime(), end: addDays(start, 1).getTime() });
  }
  return knownBounds.get(day)!;
}

/** A value has a point where it begins, and one at each full hour at which it still holds. Other days are left out. */
export function mapTimeSeriesSegmentToChartData(
  day: DateTime,
  segments: readonly TimeSeriesSegment[] | null | undefined,
): ChartPoint[] {
  const { start, end } = boundsOfDay(day);
  return (segments ?? []).flatMap(({ value, period }) => {
    const first = instantOf(period.start);
    const last = first + (period.durationInMinutes / 60) * HOUR_MS;
    const hours = hourlyPoints(day, () => value).filter(({ timestamp }) => timestamp > first && timestamp < last);
    return first >= start && first < end ? [{ timestamp: first, value }, ...hours] : hours;
  });
}

/** A point for each of the day's 23, 24 or 25 hours. */
export function hourlyPoints(day: DateTime, value: (index: number) => number): ChartPoint[] {
  const { start, end } = boundsOfDay(day);
  const length = Math.round((end - start) / HOUR_MS);
  return Array.from({ length }, (_, index) => ({ timestamp: start + index * HOUR_MS, value: value(index) }));
}

export const generateZeroValueArray = (day: DateTime): ChartPoint[] => hourlyPoints(day, () => 0);

/** Folds shorter periods into hourly means. Null when they make neither 24 hours nor a day on which the clocks change. */
export function ensureOneHourSteps(segments: readonly TimeSeriesSegment[] = []): readonly TimeSeriesSegment[] | null {
  const minutes = segments[0]?.period.durationInMinutes ?? 60;
  if (minutes >= 60) return segments;
  const perHour = Math.round(segments.length / 24);
  const hours = segments.length / perHour;
  const isClockChange = (hours === 23 || hours === 25) && perHour * minutes === 60;
  if (hours !== 24 && !isClockChange) return null;
  return Array.from({ length: hours }, (_, hour) => {
    const group = segments.slice(hour * perHour, (hour + 1) * perHour);
    const value = group.reduce((sum, segment) => sum + segment.value, 0) / perHour;
    return { value, period: { start: group[0].period.start, durationInMinutes: 60 } };
  });
}

/** The value that holds in the middle of the hour that begins at `hour`, if a point lies in that hour. */
export const valueOfHour = (points: readonly ChartPoint[], hour: number): number | undefined =>
  points.findLast(({ timestamp }) => timestamp >= hour && timestamp <= hour + HOUR_MS / 2)?.value;
