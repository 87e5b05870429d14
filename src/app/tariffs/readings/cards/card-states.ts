/*
 * Decides what the readings page shows for one day or month: a card for each metering point that
 * is supplied in that period, or a single state that gives the reason why there are none. Points
 * are first filtered by the end of their supply, then by its start, and those that remain are
 * turned into card states and sorted. Dates are compared as texts cut to the length of the period,
 * so the same steps serve days and months.
 */
import { DateInput, now } from '../../../base/time/date-time';
import { dayOf, startOfHomeDay } from '../../../base/time/home-clock';
import { hasMissingPriceHours } from '../../prices/missing-price-hours';
import { DailyReadings, MeteringPoint, MeteringPointReadings, MonthlyReadings } from '../data/energy-readings';

export type EnergyReadingsReducerInput = { meteringPoints: MeteringPointReadings[] } & (
  | { type: 'DAILY_READINGS_REDUCER_INPUT'; day: DateInput }
  | { type: 'MONTHLY_READINGS_REDUCER_INPUT'; month: DateInput }
);

/**
 * `meteringPointDetails` is the point itself, while `meteringPoint` holds the whole entry with its
 * readings and prices.
 */
export type MeteringPointCardState = { meteringPointDetails: MeteringPoint } & (
  | { type: 'NO_DATA_SUPPLIED' }
  | { type: 'VALID_READINGS_DATA_FOR_DAY'; meteringPoint: DailyReadings; isDataIncomplete: boolean }
  | { type: 'VALID_READINGS_DATA_FOR_MONTH_BY_DAY'; meteringPoint: MonthlyReadings; isDataIncomplete: boolean }
);

type SingleCardState =
  | { type: 'NO_DATA_NO_METERING_POINTS' | 'NO_DATA_ALL_SUPPLY_HAS_ENDED' }
  | { type: 'NO_DATA_ALL_SUPPLY_STARTS_IN_FUTURE'; meteringPointDetails: MeteringPoint };

/** One card that stands for all metering points, or a card for each. */
export type EnergyReadingsCardState =
  { type: 'SINGLE_STATE'; state: SingleCardState } | { type: 'MULTIPLE_STATES'; states: MeteringPointCardState[] };

/**
 * Cuts the home's day to year and month, such as "2025-03" from "2025-03-15".
 */
const monthOf = (date: DateInput): string => dayOf(date).slice(0, 7);

function isDayIncomplete({ readingsInKWh, pricesPerKWhInCents: prices }: DailyReadings, day: DateInput): boolean {
  // Starting from the beginning of the day makes the scope "today" cover all hours of `day`,
  // whichever day it is. An empty list of prices counts as incomplete, but an undefined one skips
  // the check.
  if (prices && hasMissingPriceHours(prices, startOfHomeDay(day), 'today')) return true;
  return !!readingsInKWh.byHour?.some(({ quantity }) => quantity === null);
}

function isMonthIncomplete(readings: MonthlyReadings, month: DateInput): boolean {
  // The running month is bound to have days without values, so it is not called incomplete;
  // neither is feed-in.
  if (readings.meteringPoint.feedIn || monthOf(month) === monthOf(now())) return false;
  // Only null values in the lists count; a list that is absent, or a day that has no entry, does
  // not.
  return (
    !!readings.dailyAchievedAveragePricesPerKWhInCents?.some((day) => day.achievedAveragePricePerKWhInCents === null) ||
    !!readings.readingsInKWh.byDay?.some(({ quantity }) => quantity === null)
  );
}

function cardStateOf(entry: MeteringPointReadings, date: DateInput): MeteringPointCardState {
  const meteringPointDetails = entry.meteringPoint;
  switch (entry.type) {
    case 'DATA_FOR_DAY_BY_HOUR_AVAILABLE':
      return {
        type: 'VALID_READINGS_DATA_FOR_DAY',
        meteringPointDetails,
        meteringPoint: entry,
        isDataIncomplete: isDayIncomplete(entry, date),
      };
    case 'DATA_FOR_MONTH_BY_DAY_AVAILABLE':
      return {
        type: 'VALID_READINGS_DATA_FOR_MONTH_BY_DAY',
        meteringPointDetails,
        meteringPoint: entry,
        isDataIncomplete: isMonthIncomplete(entry, date),
      };
    // Without readings the point still gets a card, which sorts behind the ones that have some.
    default:
      return { type: 'NO_DATA_SUPPLIED', meteringPointDetails };
  }
}

/** Points with readings first; then consumption before feed-in; then by designation. */
const sortCardStates = (a: MeteringPointCardState, b: MeteringPointCardState): number =>
  Number(a.type === 'NO_DATA_SUPPLIED') - Number(b.type === 'NO_DATA_SUPPLIED') ||
  Number(a.meteringPointDetails.feedIn) - Number(b.meteringPointDetails.feedIn) ||
  a.meteringPointDetails.designation.localeCompare(b.meteringPointDetails.designation);

const single = (state: SingleCardState): EnergyReadingsCardState => ({ type: 'SINGLE_STATE', state });

/** A supply that has ended or not yet begun is only spoken of when there is no other. */
export function reduceToEnergyReadingsCardState(input: EnergyReadingsReducerInput): EnergyReadingsCardState {
  if (!input.meteringPoints.length) return single({ type: 'NO_DATA_NO_METERING_POINTS' });
  // Pairs the date with the function that cuts dates to the same period; all comparisons below
  // must use this one, or a day would be compared with a month.
  const [date, periodOf] = input.type === 'DAILY_READINGS_REDUCER_INPUT' ? [input.day, dayOf] : [input.month, monthOf];
  const shown = periodOf(date);

  // ISO texts sort by time, so `>=` works on them. The period in which supply ends is included: an
  // end on 2025-01-10 gives "2025-01" for January and stays. No end date means that supply goes
  // on.
  const notEnded = input.meteringPoints.filter(
    ({ meteringPoint: { endDelivery } }) => !endDelivery || periodOf(endDelivery) >= shown,
  );
  if (!notEnded.length) return single({ type: 'NO_DATA_ALL_SUPPLY_HAS_ENDED' });

  const supplied = notEnded.filter(({ meteringPoint }) => periodOf(meteringPoint.startDelivery) <= shown);
  // `map` makes a new array, so sorting in place leaves the input in its order.
  if (supplied.length)
    return { type: 'MULTIPLE_STATES', states: supplied.map((entry) => cardStateOf(entry, date)).sort(sortCardStates) };

  // Names the point that starts first: of 2025-03-01 and 2025-02-15 it takes the latter, and on a
  // tie the earlier in the list. `reduce` has no initial value and would throw on an empty list,
  // which the check of `notEnded` above rules out.
  const meteringPointDetails = notEnded
    .map(({ meteringPoint }) => meteringPoint)
    .reduce((first, point) => (point.startDelivery < first.startDelivery ? point : first));
  return single({ type: 'NO_DATA_ALL_SUPPLY_STARTS_IN_FUTURE', meteringPointDetails });
}
