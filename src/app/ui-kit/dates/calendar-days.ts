import {
  addDays,
  differenceInCalendarDays,
  endOfMonth,
  endOfWeek,
  isSameDay,
  isSameMonth,
  startOfMonth,
  startOfWeek,
} from 'date-fns';
import { DateTime, now } from '../../base/time/date-time';
import { DateLimits, isWithin } from './date-limits';

export interface CalendarDay {
  date: DateTime;
  /** What the cell shows. */
  dayString: string;
  isToday: boolean;
  /** The day belongs to the month shown. */
  isCurrentMonth: boolean;
  isSelected: boolean;
  disabled: boolean;
}

const MONDAY = { weekStartsOn: 1 } as const;

/** The weeks that a month touches, each from Monday to Sunday. */
export function calendarWeeks(month: DateTime, selected: DateTime, limits: DateLimits): CalendarDay[][] {
  const first: DateTime = startOfWeek(startOfMonth(month), MONDAY);
  const length = differenceInCalendarDays(endOfWeek(endOfMonth(month), MONDAY), first) + 1;
  const today = now();
  const days = Array.from({ length }, (_, index): CalendarDay => {
    const date = addDays(first, index);
    return {
      date,
      dayString: String(date.getDate()),
      isToday: isSameDay(date, today),
      isCurrentMonth: isSameMonth(date, month),
      isSelected: isSameDay(date, selected),
      disabled: !isWithin(date, limits),
    };
  });
  return Array.from({ length: length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));
}
