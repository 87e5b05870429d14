/*
 * Answers questions about consumption and cost with figures that the homes helpers work out per
 * day. Both consumption routes validate the month with monthOf and share monthAggregation; one
 * adds the gas outlook and savings, the other the details of the month. The cost simulator instead
 * takes the last thirty days and splits them among the rooms. Dates are year-first texts in the
 * time zone of the home, so comparing them as text follows the calendar.
 */
import {
  daysBetween,
  daysOf,
  divide,
  hasFigures,
  hasHotWater,
  shiftDay,
  shiftMonth,
  tenths,
  totalOf,
  unitOf,
  usageOf,
} from '../homes/consumption.ts';
import { chance } from '../homes/electricity.ts';
import { roomShares } from '../homes/heating-days.ts';
import { localDate } from '../homes/local-time.ts';
import type { Home, Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, notFound } from '../http/refusal.ts';
import { listOf } from '../http/shape.ts';
import { monthDetails } from './energy-details.ts';
import { savingsReport } from './savings.ts';

/** A room that is 1 °C warmer takes this much more. */
const SHARE_PER_DEGREE = 0.06;
/**
 * The order matters, because ecogaz picks by index and favours the front.
 */
const OUTLOOKS = ['GREEN', 'YELLOW', 'ORANGE', 'RED'];

const todayIn = ({ home, now }: Call<unknown>) => localDate(now, home.details.dateTimeZone);

function monthOf(call: Call<unknown>): string {
  const month = call.query['month'] ?? '';
  // The pattern must hold before the text comparison means anything; a missing month is empty and
  // fails it. On 2024-05-17 the month 2024-05 passes, since a prefix sorts before the longer text,
  // while 2024-06 is refused.
  if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(month) || month > todayIn(call)) throw notFound('month');
  return month;
}

/** A month beside the month before and the year before. Days from today on are a forecast. */
function monthAggregation(home: Home, month: string, today: string) {
  // The unit of the requested month applies to all three months, which keeps their figures
  // comparable.
  const usageOn = usageOf(home, unitOf(home, month).unit);
  const entries = (dates: string[]) =>
    dates.map(usageOn).map(({ consumption, costInCents }) => ({ consumption, costInCents }));
  const boundsOf = (name: string) => ({ startDate: `${name}-01`, endDate: daysOf(name).at(-1) });
  const series = (name: string) => {
    // A month without figures yields undefined, so its field drops out of the JSON answer.
    if (!hasFigures(home, name)) return undefined;
    // Today does not count as past. On the first of a month this list is empty, and the period
    // then ends today.
    const past = daysOf(name).filter((date) => date < today);
    const total = totalOf(past.map(usageOn));
    return {
      ...boundsOf(name),
      period: { start: `${name}-01`, end: past.at(-1) ?? today },
      consumptionPerDate: entries(past),
      totalConsumption: total.consumption,
      totalCostInCents: total.costInCents,
      hasDomesticHotWater: hasHotWater(home),
    };
  };
  const requestedMonth = series(month);
  // Today opens the forecast, so past and coming days never overlap. A finished month has no
  // coming days and gets no forecast.
  const coming = daysOf(month).filter((date) => date >= today);
  // The requested month is present even without figures, with its bounds and null totals, whereas
  // the two months for comparison may be left out.
  return {
    requestedMonth: requestedMonth ?? { ...boundsOf(month), totalConsumption: null, totalCostInCents: null },
    monthBefore: series(shiftMonth(month, -1)),
    yearBefore: series(shiftMonth(month, -12)),
    endOfMonthForecast:
      requestedMonth && coming.length ? { startDate: today, consumptionPerDate: entries(coming) } : undefined,
  };
}

/** How tight the French gas grid is today and on the next four days. */
function ecogaz(home: Home, today: string) {
  if ((home.details['address'] as Open | undefined)?.['country'] !== 'FRA') return undefined;
  // Squaring the chance makes low levels more frequent: 0.4 gives 0.16 × 4 = 0.64 and thus GREEN,
  // while 0.9 gives 3.24 and thus RED.
  return daysBetween(today, shiftDay(today, 4)).map((date) => ({
    date,
    status: OUTLOOKS[Math.floor(chance(`${date} gas`) ** 2 * OUTLOOKS.length)],
  }));
}

/** The backend reports an outage to those who live in a home that says so. */
export function energyStatus(api: Api): void {
  // One home with an outage is enough. An id without a home, or a home without energy data, does
  // not count as an outage.
  api.get('/status', ({ world, user }) => ({
    status: user.homes.some((id) => world.data.homes[id]?.energy?.outage) ? 'OUTAGE' : 'OK',
  }));
}

/** What heating takes and costs. */
export function energy(api: Api): void {
  api.get('/consumptionOverview', (call) => {
    const { home } = call;
    const [month, today] = [monthOf(call), todayIn(call)];
    // The running month has no savings report yet, so it quotes the latest one.
    const report = savingsReport(home, today.startsWith(month) ? shiftMonth(month, -1) : month, today);
    // Without a report the month is left out and the percentage is null.
    return {
      ...unitOf(home, month),
      monthlyAggregation: monthAggregation(home, month, today),
      ecogaz: ecogaz(home, today),
      energySavingsReport: {
        yearMonth: report?.yearMonth,
        totalSavingsInPercent: report?.totalSavingsInPercent ?? null,
      },
    };
  });

  api.get('/consumptionDetails', (call) => {
    const { home } = call;
    const [month, today] = [monthOf(call), todayIn(call)];
    return {
      graphConsumption: { unit: unitOf(home, month).unit, monthlyAggregation: monthAggregation(home, month, today) },
      ...monthDetails(home, month, today),
    };
  });

  api.post(
    '/costSimulator',
    { temperatureDeltaPerZone: listOf({ zone: 'integer', setTemperatureDelta: 'number' }) },
    (call) => {
      const today = todayIn(call);
      const { unit } = unitOf(call.home, today.slice(0, 7));
      // The window ends yesterday, because today is not over. On 2024-05-31 it runs from
      // 2024-05-01 to 2024-05-30.
      const total = totalOf(daysBetween(shiftDay(today, -30), shiftDay(today, -1)).map(usageOf(call.home, unit)));
      const isFahrenheit = call.home.details.temperatureUnit === 'FAHRENHEIT';
      const rooms = roomShares(call.home);
      // Hot water is taken out first, as room temperatures do not affect it. With a hot water
      // share of 0.2, a room with half the heating gets 0.5 × 0.8 = 0.4 of the total. The parts
      // keep the order of the rooms, which the index lookup below relies on.
      const parts = divide(
        total,
        rooms.map(({ share }) => share * (1 - total.hotWaterShare)),
      );
      return {
        consumptionUnit: unit,
        estimationPerZone: call.body.temperatureDeltaPerZone.flatMap(({ zone, setTemperatureDelta }) => {
          // An unknown or disconnected room gives index -1 and so no part, and the zone is dropped
          // from the answer. A part without a cost is dropped as well.
          const part = parts[rooms.findIndex(({ room }) => room.id === zone && room.connected)];
          if (!part || part.costInCents === null) return [];
          // The result is a difference, not a new total, and is negative for a cooler room. A rise
          // of 3.6 °F is 2 °C, so the factor is 0.12.
          const change = (SHARE_PER_DEGREE * setTemperatureDelta) / (isFahrenheit ? 1.8 : 1);
          return {
            zone,
            consumption: tenths(part.consumption * change),
            costInCents: Math.round(part.costInCents * change),
          };
        }),
      };
    },
  );

  api.get('/heatPump', ({ home }) => found(home.heatPump, 'heat pump').efficiency);
}
