/*
 * Turns one screen of columns into the figures shown for it. summarize cuts the screen out of the
 * loaded points, adds up its seconds and compares them with the screen directly before it. Seconds
 * are kept until the end and rounded to hours only in the result, so the trend and the average do
 * not build on rounded totals.
 */
import { formattedDate } from '../../base/time/format-date';
import { toHours } from './hours-minutes-seconds';
import { HeatingActivitySegment, RunningTimePoint, VISIBLE_COLUMNS } from './running-times';

export interface HeatingTrend {
  /** In whole percent. */
  difference: number;
  direction: 'ABOVE' | 'BELOW' | 'SAME';
}

/** What the columns in view add up to, in whole hours. */
export interface HeatingActivitySummary {
  trend: HeatingTrend | null;
  noData: boolean;
  dailyAverage: number | null;
  totalHeatingTime: number | null;
  visibleTimeRange: { startDate: string; endDate: string };
}

/** A larger rise only says that the heating hardly ran before. */
const MAX_TREND_PERCENT = 500;

const secondsOf = (points: readonly RunningTimePoint[]): number =>
  points.reduce((sum, { runningTimeInSeconds }) => sum + (runningTimeInSeconds ?? 0), 0);

function calculateTrend(visible: RunningTimePoint[], previous: RunningTimePoint[]): HeatingTrend | null {
  const before = secondsOf(previous);
  // Without heating before there is nothing to divide by, and a shorter earlier screen would make
  // the comparison uneven.
  if (!before || previous.length < visible.length) return null;
  // From 10 to 4 hours is -60, returned as 60 and BELOW. A change of -0.1 rounds to zero and
  // becomes SAME.
  const change = Math.round(((secondsOf(visible) - before) * 100) / before);
  if (change > MAX_TREND_PERCENT) return null;
  return { difference: Math.abs(change), direction: change < 0 ? 'BELOW' : change > 0 ? 'ABOVE' : 'SAME' };
}

/** Of one screen of columns from `first` on. Nothing when there is no such column. */
export function summarize(
  segment: HeatingActivitySegment,
  points: readonly RunningTimePoint[],
  first: number,
): HeatingActivitySummary | null {
  const count = VISIBLE_COLUMNS[segment];
  const visible = points.slice(first, first + count);
  if (!visible.length) return null;
  const seconds = secondsOf(visible);
  // A column with 0 seconds is known; only null is left out.
  const known = visible.filter(({ runningTimeInSeconds }) => runningTimeInSeconds !== null).length;
  const dateAt = (index: number) =>
    formattedDate(visible.at(index)?.startTime, segment === 'YEAR' ? 'MMM YYYY' : 'D MMM YYYY');
  // Math.max keeps the start of the earlier screen from going negative, which slice would count
  // from the end.
  return {
    noData: !known,
    totalHeatingTime: toHours(seconds),
    dailyAverage: known && segment === 'MONTH' ? toHours(seconds / known) : null,
    trend: known ? calculateTrend(visible, points.slice(Math.max(0, first - count), first)) : null,
    visibleTimeRange: { startDate: dateAt(0), endDate: dateAt(-1) },
  };
}
