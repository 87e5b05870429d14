import { HOUR, iso, localInstant, localMoment } from './local-time.ts';

/** A number between 0 and 1 that is always the same for the same text. */
export function chance(text: string): number {
  let hash = 2166136261;
  for (const sign of text) hash = Math.imul(hash ^ sign.charCodeAt(0), 16777619);
  return ((hash ^ (hash >>> 13)) >>> 0) / 2 ** 32;
}

const round = (value: number, steps = 10) => Math.round(value * steps) / steps;

/** Cents per kWh: dear in the morning and the evening, cheap at night and at noon. */
export function priceAt(at: number, zone: string): number {
  const hour = Math.floor(at / HOUR);
  const day = chance(`${Math.floor(hour / 24)} weather`) * 10 - 5;
  const { minutes } = localMoment(at, zone);
  const near = (peak: number, width: number) => Math.exp(-(((minutes / 60 - peak) / width) ** 2));
  return round(24 + day + 9 * near(8, 2) + 12 * near(19, 2.5) - 6 * near(13, 2.5) - 5 * near(3, 3));
}

/** From 0 in the morning and the evening to 1 at noon. */
export const sunAt = (at: number, zone: string): number =>
  Math.max(0, 1 - ((localMoment(at, zone).minutes / 60 - 12.5) / 5.5) ** 2);

/** On a day with so much sun that the price falls below zero at noon. */
export const sunnyPriceAt = (at: number, zone: string): number => round(priceAt(at, zone) - 26 * sunAt(at, zone));

export const priceLevel = (price: number): string => (price < 21 ? 'LOW' : price > 30 ? 'HIGH' : 'MID');

/** Every whole hour of some days, counted from today's midnight in that zone. */
export function hours(now: number, zone: string, firstDay: number, days: number): number[] {
  const end = localInstant(now, zone, firstDay + days, 0);
  const list: number[] = [];
  for (let at = localInstant(now, zone, firstDay, 0); at < end; at += HOUR) list.push(at);
  return list;
}

export const interval = (from: number, to = from + HOUR) => ({ fromInstant: iso(from), toInstant: iso(to) });

/** What a home draws in an hour, in kWh. */
export function usage(at: number, zone: string): number {
  const { minutes } = localMoment(at, zone);
  const evening = Math.exp(-(((minutes / 60 - 19) / 3) ** 2));
  return round(0.18 + 0.7 * evening + 0.35 * chance(`usage ${at}`), 1000);
}
