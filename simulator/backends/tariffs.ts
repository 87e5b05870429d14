/*
 * Tells an account's tariff features, the hourly prices of today and tomorrow, and a forecast by
 * the day for a week. Prices are computed from the time of the request and a time zone, once for
 * each market zone, and nothing is stored. The user's first home decides which features apply and
 * whether a troubled metering point changes the figures.
 */
import { DAY, HOUR, iso, localDate } from '../homes/local-time.ts';
import { hours, priceAt, priceLevel, sunnyPriceAt } from '../homes/electricity.ts';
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

/**
 * Keys the result by market zone but hands make the time zone: "AT" holds what make returns for
 * Europe/Vienna.
 */
const inZones = <T>(make: (zone: string) => T) =>
  Object.fromEntries(Object.entries(ZONES).map(([name, zone]) => [name, make(zone)]));

/**
 * Rounds to three decimals, which drops the tiny remainders of adding fractions.
 */
const sum = (values: number[]) => Math.round(values.reduce((total, value) => total + value, 0) * 1000) / 1000;
const average = (values: number[]) => Math.round((sum(values) / values.length) * 10) / 10;

const levelled = (value: number) => ({ value, level: priceLevel(value) });

/**
 * Today and tomorrow by the hour; tomorrow's prices are only a range until the early afternoon. A troubled home sees
 * prices below zero at noon, and lacks one of tomorrow's last hours.
 */
function prices(now: number, zone: string, isTroubled: boolean) {
  // The remainder is the time since midnight UTC, so tomorrow's prices become known after 13:00
  // UTC, which is 15:00 in Berlin in summer.
  const isKnown = (at: number) => localDate(at, zone) === localDate(now, zone) || now % DAY > 13 * HOUR;
  const starts = hours(now, zone, 0, 2);
  // Drops the third hour from the end, the one that starts at 21:00.
  if (isTroubled) starts.splice(-3, 1);
  return {
    prices: starts.map((at) => {
      const value = (isTroubled ? sunnyPriceAt : priceAt)(at, zone);
      // While unknown, a price of 20 is told as a range from 17 to 24.
      return {
        from_instant: iso(at),
        to_instant: iso(at + HOUR),
        price: isKnown(at)
          ? { type: 'ACTUAL', actual: levelled(value) }
          : { type: 'FORECAST', min: levelled(value - 3), max: levelled(value + 4) },
      };
    }),
    pricesHash: localDate(now, zone) + isKnown(now + DAY),
    // Midnight makes another day the next one.
    ttl: iso(Math.min(now + HOUR, hours(now, zone, 1, 1)[0])),
  };
}

function forecast(now: number, zone: string, isTroubled: boolean) {
  const days = Array.from({ length: 7 }, (_, day) => {
    // Trouble reaches only today and tomorrow; later days use the ordinary prices.
    const values = hours(now, zone, day, 1).map((at) => (isTroubled && day < 2 ? sunnyPriceAt : priceAt)(at, zone));
    const averagePrice = average(values);
    // Twelve hours past the start of the day lie well within it, even when the clocks change.
    // Averages of exactly 23.5 and 27.5 still count as MID.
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

/** The electricity tariff: its features and prices. */
export function tariffs(api: Api): void {
  const homeOf = ({ world, user }: Call<unknown>): Home | undefined => world.home(user.homes[0] ?? '');
  const isTroubled = (call: Call<unknown>) => !!homeOf(call)?.meteringPoints?.some(({ troubled }) => troubled);
  // An account without a home is refused in the same way as one whose home lacks the feature.
  const allowed = (call: Call<unknown>, feature: keyof typeof NO_FEATURES) => {
    if (!homeOf(call)?.tariff[feature]) throw new Refusal(403, 'forbidden', 'This account has no such tariff.');
  };

  // The later spread wins, so an account with its own customer number is shown as owner whatever
  // its home says.
  api.get('/features', (call) => ({
    ...(homeOf(call)?.tariff ?? NO_FEATURES),
    ...(call.user.ownsTariff && { isAccountOwner: true }),
  }));
  api.get('/prices', (call) => {
    allowed(call, 'canAccessEnergyPrices');
    return inZones((zone) => prices(call.now, zone, isTroubled(call)));
  });
  api.get('/price-forecast', (call) => inZones((zone) => forecast(call.now, zone, isTroubled(call))));
}
