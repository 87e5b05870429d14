import { subMonths } from 'date-fns';
import { DateInput, inHomeTimeZone } from '../../../base/time/date-time';
import { dayOf } from '../../../base/time/home-clock';
import { shiftDay } from '../../data/shift-day';

const TRIAL_DAYS = 7;
const FREE_MONTHS = 13;

export interface Entitlement {
  hasSorvo: boolean;
  hasFreeFeatures: boolean;
  sorvoStart?: DateInput;
}

/** How far back a home may page. A home without history may look at the last week, behind the offer. */
export function earliestDay(today: string, roomCreated: DateInput, entitlement: Entitlement): string {
  const { hasSorvo, hasFreeFeatures, sorvoStart } = entitlement;
  if (!hasSorvo && !hasFreeFeatures) return shiftDay(today, -TRIAL_DAYS);
  const firstWholeDay = shiftDay(dayOf(roomCreated), 1);
  const keptSince = hasFreeFeatures
    ? dayOf(subMonths(inHomeTimeZone(today), FREE_MONTHS))
    : shiftDay(dayOf(sorvoStart), -TRIAL_DAYS);
  const earliest = firstWholeDay > keptSince ? firstWholeDay : keptSince;
  return earliest < today ? earliest : today;
}
