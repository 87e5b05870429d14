import { formatFigure } from '../../../base/format-number';
import { roundToDecimals } from '../../../base/values';
import { MeterReading } from '../../../core/energy/valtry-data';
import { dayDate } from '../../../ui-kit/temperature/day-date';
import { formatUnitLabel } from '../../data/figures';
import { shiftDay } from '../../data/shift-day';

/** Both days count. Without an end it goes on for ever. */
export interface Period {
  startDate: string;
  endDate?: string | null;
}

export interface ReadingProblem {
  kind: 'lessThanPrevious' | 'higherThanFollowing';
  neighbour: MeterReading;
}

/** Days are written "YYYY-MM-DD", so they compare as texts. The backend may add a time. */
export const dayOf = (date: string): string => date.slice(0, 10);
const endOf = ({ endDate }: Period): string => dayOf(endDate ?? '9999');

export const newestFirst = (readings: readonly MeterReading[]): MeterReading[] =>
  [...readings].sort((a, b) => b.date.localeCompare(a.date));

/** The running tariff, then the others by their end, the latest first. */
export const sortTariffs = <T extends Period>(tariffs: readonly T[]): T[] =>
  [...tariffs].sort((a, b) => endOf(b).localeCompare(endOf(a)));

/** The first of the others that shares a day with the period. */
export const collidingPeriod = (period: Period, others: readonly Period[]): Period | undefined =>
  others.find((other) => dayOf(other.startDate) <= endOf(period) && dayOf(period.startDate) <= endOf(other));

/** The day after the last of the periods, where a new one most likely starts. Empty when there is none until today. */
export function firstFreeDay(periods: readonly Period[], today: string): string {
  const end = periods.map(endOf).sort().at(-1);
  return end && end < today ? shiftDay(end, 1) : '';
}

/** An end that lies before the new start has to be chosen again. */
export const startingOn = (startDate: string, endDate: string) => ({
  startDate,
  endDate: endDate < startDate ? '' : endDate,
});

/** A meter never runs backwards, but it stands still in summer. */
export function readingProblem(
  date: string,
  reading: number,
  others: readonly MeterReading[],
): ReadingProblem | undefined {
  const sorted = newestFirst(others);
  const previous = sorted.find((other) => dayOf(other.date) < date);
  const following = sorted.findLast((other) => dayOf(other.date) > date);
  if (previous && reading < previous.reading) return { kind: 'lessThanPrevious', neighbour: previous };
  if (following && reading > following.reading) return { kind: 'higherThanFollowing', neighbour: following };
  return undefined;
}

/** A price has up to five decimals, so its cents have three. */
export const toCents = (price: number): number => roundToDecimals(price * 100, 3);

export const periodText = ({ startDate, endDate }: Period): string =>
  `${dayDate(startDate, 'DD.MM.YY')} - ${endDate ? dayDate(endDate, 'DD.MM.YY') : $localize`:End of a tariff|:Present`}`;

export const priceUnitText = (currency: string, unit: string | undefined): string =>
  `${currency}/${formatUnitLabel(unit, { singularUnit: true })}`;

export const priceText = (cents: number, currency: string, unit: string | undefined): string =>
  formatFigure(cents / 100, { minimumFractionDigits: 2, maximumFractionDigits: 5 }) + priceUnitText(currency, unit);

export const amountText = (amount: number, unit: string | undefined): string =>
  `${formatFigure(amount, { maximumFractionDigits: 3 })} ${formatUnitLabel(unit)}`;
