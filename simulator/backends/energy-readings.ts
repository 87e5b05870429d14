/*
 * Reports what the electricity meters of a home counted, by hour for a day or by day for a month.
 * Readings are computed on request: hoursOf makes the hours of one day, dayEntry and monthEntry
 * sum them up, and entryOf gives the result its final form. A quantity of null marks a missing
 * reading all the way through and counts as 0 in sums. Access and the query are checked first, in
 * answer.
 */
import { usageOf } from '../homes/consumption.ts';
import { chance, hours, interval, priceAt, sunAt, sunnyPriceAt, usage } from '../homes/electricity.ts';
import { DAY, HOUR, iso, localDate, localMoment, WEEKDAYS } from '../homes/local-time.ts';
import type { Home, MeteringPoint } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { Refusal } from '../http/refusal.ts';

/**
 * Stands in for a home that lists no metering points of its own.
 */
const USUAL_POINT = { designation: '51234567890', feedIn: false, fixedPrice: false, startDelivery: '2024-03-01' };

interface Hour {
  at: number;
  quantity: number | null;
  price: number;
}

const round = (value: number) => Math.round(value * 1000) / 1000;
const total = (list: Hour[]) => round(list.reduce((sum, { quantity }) => sum + (quantity ?? 0), 0));
const noonOf = (date: string) => Date.parse(`${date}T11:00Z`);
const weekdayOf = (date: string) => WEEKDAYS[localMoment(noonOf(date), 'UTC').weekday];
/**
 * Both ends are inclusive. Without an endDelivery the date is compared with itself, so the supply
 * is open-ended.
 */
const isSupplied = ({ startDelivery, endDelivery }: MeteringPoint, date: string) =>
  date >= startDelivery && date <= (endDelivery ?? date);

/** What a kilowatt-hour cost on average, weighted by what was used. */
function achievedPrice(list: Hour[]): number | null {
  const cost = list.reduce((sum, { quantity, price }) => sum + (quantity ?? 0) * price, 0);
  // 1 kWh at 20 and 3 kWh at 40 give 140 / 4 = 35. With nothing used there is no average, and null
  // avoids a division by zero.
  return total(list) ? round(cost / total(list)) : null;
}

/**
 * What a meter counted on one day. A troubled one misses three hours on Thursdays and the 10th of each month, and
 * sees prices below zero on Wednesdays.
 */
function hoursOf(home: Home, point: MeteringPoint, date: string, zone: string): Hour[] {
  // The day's use of the heat pump is spread evenly, so 24 kWh add 1 to each hour.
  const heatPump = home.heatPump ? usageOf(home, 'kWh')(date).consumption / 24 : 0;
  // Holds the weekday for a troubled meter and a falsy value for others, so the comparisons below
  // fail for a meter without trouble.
  const trouble = point.troubled && weekdayOf(date);
  return hours(noonOf(date), zone, 0, 1).map((at) => {
    const hour = localMoment(at, zone).minutes / 60;
    const isMissing = (trouble === 'THURSDAY' && hour >= 14 && hour < 17) || (trouble && date.endsWith('-10'));
    // The text given to chance names the date and not the hour. A point with a fixed price counts
    // 0.4 of the household's usage, with the heat pump added in full.
    const quantity = point.feedIn
      ? sunAt(at, zone) * (0.8 + 2.4 * chance(`${date} in the sun`))
      : heatPump + usage(at, zone) * (point.fixedPrice ? 0.4 : 1) * (0.7 + 0.6 * chance(`${date} at home`));
    const price = (trouble === 'WEDNESDAY' ? sunnyPriceAt : priceAt)(at, zone);
    return { at, quantity: isMissing ? null : round(quantity), price };
  });
}

/** Only a point with a dynamic price comes with prices. */
function entryOf(point: MeteringPoint, readings?: object, prices?: object) {
  const { designation, feedIn, fixedPrice, startDelivery, endDelivery } = point;
  // The fields are picked by name so that the simulator's own switches, troubled and silent, do
  // not show up in the answer.
  const meteringPoint = { designation, feedIn, fixedPrice, startDelivery, endDelivery };
  // A silent point takes this path even when readings were computed for it.
  if (!readings || point.silent) return { type: 'DATA_NOT_AVAILABLE', meteringPoint };
  if (feedIn) return { type: 'DATA_AVAILABLE_FEED_IN', meteringPoint, feedInInKWh: readings };
  return { type: 'DATA_AVAILABLE', meteringPoint, consumptionInkWh: readings, ...(!fixedPrice && prices) };
}

/** On Tuesdays a troubled meter reports only its total. */
function dayEntry(home: Home, point: MeteringPoint, date: string, latest: string, zone: string) {
  if (date > latest || !isSupplied(point, date)) return entryOf(point);
  const list = hoursOf(home, point, date, zone);
  // A day without a single reading, such as the 10th for a troubled meter, is reported as not
  // available. A Thursday still goes out, with null in its three missing hours.
  if (list.every(({ quantity }) => quantity === null)) return entryOf(point);
  const byHour = list.map(({ at, quantity }) => ({ ...interval(at), quantity }));
  // The average price here is the plain mean over the hours, whatever was used in them, unlike the
  // weighted one in monthEntry.
  return entryOf(
    point,
    { ...(!(point.troubled && weekdayOf(date) === 'TUESDAY') && { byHour }), totalDaily: total(list) },
    {
      averagePricePerKWhInCents: round(list.reduce((sum, { price }) => sum + price, 0) / list.length),
      pricesPerKWhInCents: list.map(({ at, price }) => ({ ...interval(at), pricePerKWhInCents: price })),
    },
  );
}

function monthEntry(home: Home, point: MeteringPoint, month: string, latest: string, zone: string) {
  // Counts 31 days from the 1st and drops those that run into the next month: in a February of 28
  // days, three go. Days after the latest or outside the supply are dropped too, so a running
  // month is reported in part.
  const days = Array.from({ length: 31 }, (_, day) => iso(noonOf(`${month}-01`) + day * DAY).slice(0, 10))
    .filter((date) => date.startsWith(month) && date <= latest && isSupplied(point, date))
    .map((date) => hoursOf(home, point, date, zone));
  if (!days.length) return entryOf(point);
  // Reaches from the start of the first hour to the end of the last, hence the added HOUR.
  const span = (day: Hour[]) => interval(day[0].at, day[day.length - 1].at + HOUR);
  // total alone would give 0 for a day without readings; null keeps it apart from a day on which
  // nothing was used.
  const quantityOf = (day: Hour[]) => (day.every(({ quantity }) => quantity === null) ? null : total(day));
  return entryOf(
    point,
    { byDay: days.map((day) => ({ ...span(day), quantity: quantityOf(day) })), totalMonthly: total(days.flat()) },
    {
      monthlyAchievedAveragePricePerKWhInCents: achievedPrice(days.flat()),
      dailyAchievedAveragePricesPerKWhInCents: days.map((day) => ({
        ...span(day),
        achievedAveragePricePerKWhInCents: achievedPrice(day),
      })),
    },
  );
}

/** What the meters of a home counted, up to yesterday. */
export function energyReadings(api: Api): void {
  const answer = (call: Call, field: 'date' | 'month', isLatest: boolean) => {
    // The address names no home, so the first home of the user is taken. A user without one is
    // refused like a user without the tariff.
    const home = call.world.home(call.user.homes[0] ?? '');
    if (!home?.tariff['canAccessEnergyReadings'])
      throw new Refusal(403, 'forbidden', 'This account has no such tariff.');
    const { timezone, country } = call.query;
    // The patterns are open at the end, so longer text is cut down: for a month, 2024-05-17
    // becomes 2024-05. That is how yesterday's date serves both forms.
    const form = field === 'date' ? /^\d{4}-\d\d-\d\d/ : /^\d{4}-\d\d/;
    const yesterday = localDate(call.now - DAY, home.details.dateTimeZone);
    const period = form.exec(isLatest ? yesterday : (call.query[field] ?? ''))?.[0];
    // The latest routes need timezone and country as well; only the period is filled in for them.
    if (!timezone || !country || !period) throw new Refusal(422, 'invalid', `It takes timezone, country and ${field}.`);

    const points: MeteringPoint[] = home.meteringPoints ?? [USUAL_POINT];
    // Both functions take the same arguments, so the field alone decides which one builds the
    // entries. If all points are silent, the period is answered as null, though each point still
    // gets its entry.
    const entry = field === 'date' ? dayEntry : monthEntry;
    return {
      [field]: points.every(({ silent }) => silent) ? null : period,
      meteringPoints: points.map((point) => entry(home, point, period, yesterday, timezone)),
    };
  };
  api.get('/energy-readings/daily/latest', (call) => answer(call, 'date', true));
  api.get('/energy-readings/daily', (call) => answer(call, 'date', false));
  api.get('/energy-readings/monthly/latest', (call) => answer(call, 'month', true));
  api.get('/energy-readings/monthly', (call) => answer(call, 'month', false));
}
