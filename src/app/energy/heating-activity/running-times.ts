import { RunningTime } from '../../core/care/care';
import { shiftDay } from '../data/shift-day';

/** "MONTH" shows a column for each day, "YEAR" one for each month. */
export type HeatingActivitySegment = 'MONTH' | 'YEAR';

/** One day or month. Its time is null when nothing is known of it. */
export type RunningTimePoint = Omit<RunningTime, 'runningTimeInSeconds'> & { runningTimeInSeconds: number | null };

/** Both days count. They are written "YYYY-MM-DD", so they compare as texts. */
export interface TimePeriod {
  startDate: string;
  endDate: string;
}

export const VISIBLE_COLUMNS = { MONTH: 30, YEAR: 12 } as const;
const SCREENS_PER_REQUEST = 3;

export const dayOf = ({ startTime }: RunningTimePoint): string => startTime.slice(0, 10);

/** The first day of the column that lies some columns after that of `day`. */
export function shiftColumns(segment: HeatingActivitySegment, day: string, columns: number): string {
  if (segment === 'MONTH') return shiftDay(day, columns);
  const [year, month] = day.split('-').map(Number);
  return new Date(Date.UTC(year, month - 1 + columns)).toISOString().slice(0, 10);
}

/** What one request asks for. The first one fills the chart also in a home that is younger than that. */
export function getFormattedTimePeriod(
  segment: HeatingActivitySegment,
  endDate: string,
  startLimit: string,
  isInitial: boolean,
): TimePeriod {
  const screensBack = (screens: number) => shiftColumns(segment, endDate, 1 - screens * VISIBLE_COLUMNS[segment]);
  const limited = [screensBack(SCREENS_PER_REQUEST), startLimit].sort()[1];
  return { startDate: isInitial ? [limited, screensBack(1)].sort()[0] : limited, endDate };
}

/** Exactly one point for each column of the period, oldest first. */
export function addMissingDataPoints(
  segment: HeatingActivitySegment,
  delivered: readonly (RunningTimePoint | null)[] | undefined,
  { startDate, endDate }: TimePeriod,
): RunningTimePoint[] {
  if (!delivered) return [];
  const byStart = new Map(delivered.map((point) => [point?.startTime, point]));
  const points: RunningTimePoint[] = [];
  for (let day = shiftColumns(segment, startDate, 0); day <= endDate;) {
    const startTime = `${day}T00:00:00`;
    day = shiftColumns(segment, day, 1);
    points.push(
      byStart.get(startTime) ?? { startTime, endTime: `${day}T00:00:00`, runningTimeInSeconds: null, zones: [] },
    );
  }
  return points;
}
