/*
 * Answers what one room was like on one day, as series over time. The route checks the date and
 * the subscription, then report fetches the day's quarters once and derives its series from that
 * one list, so they agree with each other. Points carry one value for each quarter, while
 * intervals merge neighbouring quarters of equal value.
 */
import { weatherOn, type Weather } from '../homes/day-weather.ts';
import { iso, localDate, localInstant } from '../homes/local-time.ts';
import type { Home, Room } from '../homes/model.ts';
import { liveThroughDay, OFFLINE, QUARTER, type Quarter } from '../homes/room-day.ts';
import { settingToApi, toApi } from '../homes/temperature.ts';
import type { Api } from '../http/api.ts';
import { notFound, Refusal } from '../http/refusal.ts';
import { zoneOf } from './zones.ts';

const SLOTS = ['04:00', '08:00', '12:00', '16:00', '20:00'];
const SKILLS_WITH_HISTORY = ['SORVO', 'PRE_2025_FREE_FEATURES'];

/**
 * Upper bounds are exclusive: a power of 5 is LOW, 33 is MEDIUM and 66 is HIGH.
 */
const levelOf = (power: number) => (power < 5 ? 'NONE' : power < 33 ? 'LOW' : power < 66 ? 'MEDIUM' : 'HIGH');
const weatherToApi = ({ state, celsius }: Weather) => ({ state, temperature: toApi(celsius) });

function report(home: Home, room: Room, date: string, midnight: number, now: number) {
  // The report starts one quarter before midnight and ends one quarter after the next, but not
  // later than now, so the report of a running day stops at the present.
  const from = midnight - QUARTER;
  const to = Math.min(localInstant(midnight, home.details.dateTimeZone, 1, 0) + QUARTER, now);
  const quarters = liveThroughDay(home, room, from, to, now);
  const hasHotWater = !!home.hotWater || Object.values(home.rooms).some(({ type }) => type === 'HOT_WATER');
  // An offline room cannot call for heat, so its power counts as 0 and its level becomes NONE.
  const powerOf = ({ state, power }: Quarter) => (state === OFFLINE ? 0 : power);

  // Offline quarters give no point, so a series can have holes. The intervals below keep those
  // quarters.
  const points = (valueOf: (quarter: Quarter) => unknown) => ({
    dataPoints: quarters
      .filter(({ state }) => state !== OFFLINE)
      .map((quarter) => ({ timestamp: iso(quarter.at), value: valueOf(quarter) })),
  });
  /** Quarters of the same value make one interval. */
  const intervals = (valueOf: (quarter: Quarter) => unknown) => {
    // A quarter opens an interval when its value differs from the one before. Values are compared
    // as JSON because some are objects, which would differ by identity even when equal. Values A,
    // A, B give two intervals: A from the first quarter to the third, and B from there to the end
    // of the report. A quarter at the very end is dropped, as its interval would have no length.
    const starts = quarters
      .filter(({ at }) => at < to)
      .map((quarter) => ({ from: iso(quarter.at), value: valueOf(quarter) }))
      .filter(({ value }, index, all) => JSON.stringify(value) !== JSON.stringify(all[index - 1]?.value));
    return { dataIntervals: starts.map((start, index) => ({ ...start, to: starts[index + 1]?.from ?? iso(to) })) };
  };

  return {
    zoneType: room.type,
    interval: { from: iso(from), to: iso(to) },
    ...(room.climate && {
      measuredData: {
        insideTemperature: points(({ temperature }) => toApi(temperature)),
        humidity: points(({ humidity }) => Math.round(humidity * 10) / 1000),
      },
    }),
    stripes: intervals(({ state, setting }) => ({ stripeType: state, setting: settingToApi(room.type, setting) })),
    settings: intervals(({ setting }) => settingToApi(room.type, setting)),
    ...(room.type === 'HEATING' && { callForHeat: intervals((quarter) => levelOf(powerOf(quarter))) }),
    ...(room.type === 'AIR_CONDITIONING' && {
      acActivity: intervals((quarter) => (quarter.state === OFFLINE ? 'OFF' : quarter.setting.power)),
    }),
    ...(hasHotWater && { hotWaterProduction: intervals(({ makesHotWater }) => makesHotWater) }),
    weather: {
      sunny: intervals(({ weather }) => weather.state === 'SUN'),
      condition: intervals(({ weather }) => weatherToApi(weather)),
      slots: { slots: Object.fromEntries(SLOTS.map((slot) => [slot, weatherToApi(weatherOn(date, parseInt(slot)))])) },
    },
  };
}

/** What a room was like on one day. Without the subscription a home gets only today. */
export function dayReport(api: Api): void {
  api.get('/zones/:zoneId/dayReport', (call) => {
    const { home, query, now } = call;
    const zone = home.details.dateTimeZone;
    const date = query['date'] ?? '';
    // 11:00 UTC falls on the same calendar date in zones from UTC-11 to UTC+12, so the step back
    // to local midnight starts from the right day. Text of another form becomes NaN.
    const midnight = /^\d{4}-\d\d-\d\d$/.test(date) ? localInstant(Date.parse(`${date}T11:00Z`), zone, 0, 0) : NaN;
    // The comparison is negated so that NaN is refused as well as a day that has not begun;
    // midnight >= now would let NaN through.
    if (!(midnight < now)) throw notFound('day');
    const hasHistory = (home.details['skills'] as string[]).some((skill) => SKILLS_WITH_HISTORY.includes(skill));
    if (!hasHistory && date < localDate(now, zone))
      throw new Refusal(403, 'forbidden', 'Past days need the subscription.');
    return report(home, zoneOf(call), date, midnight, now);
  });
}
