/*
 * Turns schedule entries, which carry only a start, into periods with both ends, as clock texts
 * and as instants.
 */
import { formattedDate } from '../../../base/time/format-date';
import { deepEqual } from '../../../base/values';
import { EquiraScheduleEntry } from '../../../core/equira/equira';
import { END_OF_DAY } from '../../../core/schedules/block-times';
import { instantOf } from './day-series';

export interface SchedulePeriod extends EquiraScheduleEntry {
  /** "HH:mm". The last period ends at "24:00". */
  start: string;
  end: string;
  /** In milliseconds. */
  from: number;
  to: number;
}

/** Neighbours that say the same become one period. */
export function enrichScheduleAndOptimizationsWithUIValues(
  entries: readonly EquiraScheduleEntry[],
  endOfDay: number,
): SchedulePeriod[] {
  // Compares with the direct predecessor in the unfiltered list, so the values A, A, B, A leave
  // the periods A, B, A.
  const periods = entries
    .filter(({ value }, index) => !deepEqual(value, entries[index - 1]?.value))
    .map((entry) => ({ ...entry, start: formattedDate(entry.timestamp, 'HH:mm'), from: instantOf(entry.timestamp) }));
  // A period ends where the next one starts, so entries must come in time order.
  return periods.map((period, index) => {
    const { start: end = END_OF_DAY, from: to = endOfDay } = periods.at(index + 1) ?? {};
    return { ...period, end, to };
  });
}
