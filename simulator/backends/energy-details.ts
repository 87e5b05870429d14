/*
 * Breaks a month of energy use down by room and by purpose, and compares it with the month before
 * and the same month a year before. monthDetails first builds up to three periods, cut to the same
 * number of days for a running month, and the other functions work on those alone. A period
 * without figures is undefined, and the parts that depend on it are left out or empty.
 */
import {
  daysOf,
  divide,
  hasFigures,
  hasHotWater,
  shiftMonth,
  sumOf,
  tenths,
  totalOf,
  unitOf,
  usageOf,
  type Usage,
} from '../homes/consumption.ts';
import { awayHoursOn, heatingHoursOn, outsideTemperatureOn, roomShares } from '../homes/heating-days.ts';
import { roomsInOrder, type Home } from '../homes/model.ts';

/** Some days from the start of a month, and what they took together. */
interface Period {
  days: string[];
  total: Usage;
}

/**
 * A difference equal to least already counts as a change: with a least of 3, 2 is SIMILAR and -3
 * is a DECREASE.
 */
const trendOf = (difference: number, least: number) =>
  Math.abs(difference) < least ? 'SIMILAR' : difference > 0 ? 'INCREASE' : 'DECREASE';

function comparison(own: Period, other: Period | undefined, field: 'consumption' | 'costInCents') {
  const [now, then] = [own.total[field], other?.total[field]];
  // A missing month gives no comparison, and neither does an earlier value of null or 0, by which
  // the next line could not divide.
  if (now === null || !other || !then) return undefined;
  // A use of 120 after 150 gives -20, sent as 20 with the trend DECREASE, so the direction is in
  // the trend alone.
  const percentage = Math.round(((now - then) / then) * 100);
  return { percentage: Math.abs(percentage), trend: trendOf(percentage, 3), comparedToMonth: other.days[0] };
}

/** The rooms add up to the month's total. A heat pump's hot water has a card of its own and is left out here. */
function breakdown(home: Home, { days, total }: Period) {
  // Room shares shrink to make way for hot water. If hot water takes 0.2, a room with a share of
  // 0.5 gets 0.4 of the total.
  const rows = roomShares(home).map(({ room, share }) => ({
    name: room.name,
    share: share * (1 - total.hotWaterShare),
  }));
  if (hasHotWater(home) && !home.heatPump) {
    const name = roomsInOrder(home).find(({ type }) => type === 'HOT_WATER')?.name ?? 'Hot water';
    rows.push({ name, share: total.hotWaterShare });
  }
  const shares = rows.map(({ share }) => share);
  // The parts are matched to their names by index, so rows and shares must keep the same order.
  const perRoom = divide(total, shares).map((part, index) => ({ name: rows[index].name, ...part }));
  return { startDate: days[0], endDate: days.at(-1), perRoom };
}

function split(total: Usage) {
  const [heating, hotWater] = divide(total, [1 - total.hotWaterShare, total.hotWaterShare]);
  const percentage = Math.round(total.hotWaterShare * 100);
  // Heating gets the remainder so that both add up to 100. A hot water share of 0.125 gives 13 and
  // 87; rounding each alone would give 13 and 88.
  return [
    { type: 'HEATING', percentage: 100 - percentage, ...heating },
    { type: 'HOT_WATER', percentage, ...hotWater },
  ];
}

function insights(own: Period, other: Period) {
  const comparedToMonth = other.days[0];
  const hours = (hoursOn: (date: string) => number) => {
    const difference = Math.round(sumOf(own.days, hoursOn) - sumOf(other.days, hoursOn));
    return { trend: trendOf(difference, 3), differenceInHours: Math.abs(difference), comparedToMonth };
  };
  // Averages are rounded to tenths before they are compared, so the trend and the difference
  // follow from the rounded values. Both periods have at least one day, so the division holds.
  const [now, then] = [own, other].map(({ days }) => tenths(sumOf(days, outsideTemperatureOn) / days.length));
  return {
    heatingHours: hours(heatingHoursOn),
    outsideTemperature: {
      trend: trendOf(now - then, 0.5),
      averageInCelsius: now,
      differenceInCelsius: tenths(Math.abs(now - then)),
      comparedToMonth,
    },
    awayHours: hours(awayHoursOn),
  };
}

/** A month broken down and compared. The running month is compared with the same days of the other months. */
export function monthDetails(home: Home, month: string, today: string) {
  // The unit of the requested month is used for all three periods, since totals in different units
  // could not be compared.
  const usageOn = usageOf(home, unitOf(home, month).unit);
  // Today is not over and does not count: on the 15th the length is 14. On the 1st it is 0, which
  // leaves no period and an empty answer. For other months 31 cuts nothing off.
  const length = today.startsWith(month) ? Number(today.slice(8)) - 1 : 31;
  const [own, monthBefore, yearBefore] = [0, -1, -12].map((by): Period | undefined => {
    const name = shiftMonth(month, by);
    const days = daysOf(name).slice(0, length);
    return hasFigures(home, name) && days.length ? { days, total: totalOf(days.map(usageOn)) } : undefined;
  });
  if (!own) return {};
  const compared = (field: 'consumption' | 'costInCents') => ({
    comparedToMonthBefore: comparison(own, monthBefore, field),
    comparedToYearBefore: comparison(own, yearBefore, field),
  });
  return {
    consumptionComparison: { consumption: compared('consumption'), cost: compared('costInCents') },
    heatingHotWaterSplit: home.heatPump ? split(own.total) : [],
    roomBreakdown: { requestedMonth: breakdown(home, own), yearBefore: yearBefore && breakdown(home, yearBefore) },
    heatingInsights: monthBefore ? insights(own, monthBefore) : {},
  };
}
