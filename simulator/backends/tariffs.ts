import { DAY, HOUR, iso, localDate } from '../homes/local-time.ts';
import { hours, interval, priceAt, priceLevel, usage } from '../homes/electricity.ts';
import type { Home } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { Refusal } from '../http/refusal.ts';

const ZONES = { AT: 'Europe/Vienna', 'DE-LU': 'Europe/Berlin' };
const NO_FEATURES = {
  isAccountOwner: false,
  isAccountLinkedToHome: false,
  canAccessEnergyReadings: false,
  canAccessEnergyPrices: false,
  canAccessPushNotificationSettings: false,
};
const POINT = { designation: 'DE00712345678', feedIn: false, fixedPrice: false, startDelivery: '2024-03-01' };

const inZones = <T>(make: (zone: string) => T) =>
  Object.fromEntries(Object.entries(ZONES).map(([name, zone]) => [name, make(zone)]));

const sum = (values: number[]) => Math.round(values.reduce((total, value) => total + value, 0) * 1000) / 1000;
const average = (values: number[]) => Math.round((sum(values) / values.length) * 10) / 10;

/** Today and tomorrow by the hour; tomorrow's prices are only a range until the early afternoon. */
function prices(now: number, zone: string) {
  const isKnown = (at: number) => localDate(at, zone) === localDate(now, zone) || now % DAY > 13 * HOUR;
  return {
    prices: hours(now, zone, 0, 2).map((at) => {
      const value = priceAt(at, zone);
      return {
        from_instant: iso(at),
        to_instant: iso(at + HOUR),
        price: isKnown(at)
          ? { type: 'ACTUAL', actual: { value, level: priceLevel(value) } }
          : { type: 'FORECAST', min: { value: value - 3 }, max: { value: value + 4 } },
      };
    }),
    pricesHash: localDate(now, zone) + isKnown(now + DAY),
    ttl: iso(now + HOUR),
  };
}

function forecast(now: number, zone: string) {
  const days = Array.from({ length: 7 }, (_, day) => {
    const values = hours(now, zone, day, 1).map((at) => priceAt(at, zone));
    const averagePrice = average(values);
    return {
      date: localDate(hours(now, zone, day, 1)[0] + 12 * HOUR, zone),
      minPrice: Math.min(...values),
      maxPrice: Math.max(...values),
      averagePrice,
      averagePriceLevel: averagePrice < 23.5 ? 'LOW' : averagePrice > 27.5 ? 'HIGH' : 'MID',
    };
  });
  return { prices: days };
}

/** What the meter counted on one day. Noon of the day names it, whatever the clocks did that night. */
function dayReading(noon: number, zone: string) {
  const list = hours(noon, zone, 0, 1);
  return {
    type: 'DATA_AVAILABLE',
    meteringPoint: POINT,
    consumptionInkWh: {
      byHour: list.map((at) => ({ ...interval(at), quantity: usage(at, zone) })),
      totalDaily: sum(list.map((at) => usage(at, zone))),
    },
    averagePricePerKWhInCents: average(list.map((at) => priceAt(at, zone))),
    pricesPerKWhInCents: list.map((at) => ({ ...interval(at), pricePerKWhInCents: priceAt(at, zone) })),
  };
}

function monthReading(month: string, now: number, zone: string) {
  const days: number[] = [];
  for (let noon = Date.parse(`${month}-01T11:00Z`); iso(noon).startsWith(month) && noon < now; noon += DAY)
    days.push(noon);
  const readings = days.map((noon) => ({ ...dayReading(noon, zone), hours: hours(noon, zone, 0, 1) }));
  const span = (list: number[]) => interval(list[0], list[list.length - 1] + HOUR);
  return {
    type: 'DATA_AVAILABLE',
    meteringPoint: POINT,
    consumptionInkWh: {
      byDay: readings.map((day) => ({ ...span(day.hours), quantity: day.consumptionInkWh.totalDaily })),
      totalMonthly: sum(readings.map((day) => day.consumptionInkWh.totalDaily)),
    },
    monthlyAchievedAveragePricePerKWhInCents: average(readings.map((day) => day.averagePricePerKWhInCents)),
    dailyAchievedAveragePricesPerKWhInCents: readings.map((day) => ({
      ...span(day.hours),
      achievedAveragePricePerKWhInCents: day.averagePricePerKWhInCents,
    })),
  };
}

const NOTHING = { type: 'DATA_NOT_AVAILABLE', meteringPoint: POINT };

/** The electricity tariff: prices, and what the meter counted. */
export function tariffs(api: Api): void {
  const homeOf = ({ world, user }: Call<unknown>): Home | undefined => world.home(user.homes[0] ?? '');
  const allowed = (call: Call<unknown>, feature: keyof typeof NO_FEATURES) => {
    if (!homeOf(call)?.tariff[feature]) throw new Refusal(403, 'forbidden', 'This account has no such tariff.');
  };

  api.get('/features', (call) => ({
    ...(homeOf(call)?.tariff ?? NO_FEATURES),
    ...(call.user.ownsTariff && { isAccountOwner: true }),
  }));
  api.get('/prices', (call) => {
    allowed(call, 'canAccessEnergyPrices');
    return inZones((zone) => prices(call.now, zone));
  });
  api.get('/price-forecast', ({ now }) => inZones((zone) => forecast(now, zone)));

  const day = (call: Call<unknown>, date?: string) => {
    allowed(call, 'canAccessEnergyReadings');
    const zone = call.query['timezone'] ?? ZONES['DE-LU'];
    const latest = localDate(call.now - DAY, zone);
    const wanted = date ?? latest;
    return {
      date: wanted,
      meteringPoints: [wanted <= latest ? dayReading(Date.parse(`${wanted}T11:00Z`), zone) : NOTHING],
    };
  };
  const month = (call: Call<unknown>, wanted?: string) => {
    allowed(call, 'canAccessEnergyReadings');
    const zone = call.query['timezone'] ?? ZONES['DE-LU'];
    const yesterday = call.now - DAY;
    const latest = localDate(yesterday, zone).slice(0, 7);
    const name = wanted ?? latest;
    return { month: name, meteringPoints: [name <= latest ? monthReading(name, yesterday, zone) : NOTHING] };
  };
  api.get('/energy-readings/daily/latest', (call) => day(call));
  api.get('/energy-readings/daily', (call) => day(call, call.query['date']));
  api.get('/energy-readings/monthly/latest', (call) => month(call));
  api.get('/energy-readings/monthly', (call) => month(call, call.query['month']));
}
