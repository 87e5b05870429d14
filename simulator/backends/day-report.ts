import { chance } from '../homes/electricity.ts';
import { HOUR, iso, localInstant, localMoment, minutesOf } from '../homes/local-time.ts';
import type { Home, Room, Setting } from '../homes/model.ts';
import { settingToApi, toApi } from '../homes/temperature.ts';
import { blocksOfDay } from '../homes/timetable.ts';
import type { Api } from '../http/api.ts';
import { notFound } from '../http/refusal.ts';
import { zoneOf } from './zones.ts';

const QUARTER = HOUR / 4;

const span = <T>(from: number, to: number, value: T) => ({ from: iso(from), to: iso(to), value });

/** What the schedule asked for, from the quarter of an hour before midnight to the one after the next. */
function scheduled(room: Room, midnight: number, from: number, to: number, zone: string) {
  const { weekday } = localMoment(midnight, zone);
  const blocks = blocksOfDay(room.schedule, weekday);
  return blocks.map(({ start, end, setting }, index) => ({
    from: index === 0 ? from : localInstant(midnight, zone, 0, minutesOf(start)),
    to: Math.min(to, index === blocks.length - 1 ? to : localInstant(midnight, zone, 0, minutesOf(end))),
    setting,
  }));
}

function report(home: Home, room: Room, midnight: number, now: number) {
  const zone = home.details.dateTimeZone;
  const from = midnight - QUARTER;
  const to = Math.min(localInstant(midnight, zone, 1, 0) + QUARTER, now);
  const blocks = scheduled(room, midnight, from, to, zone).filter((block) => block.from < to);
  const settingAt = (at: number): Setting => (blocks.findLast((block) => block.from <= at) ?? blocks[0]).setting;

  const points: number[] = [];
  for (let at = from; at <= to; at += QUARTER) points.push(at);
  let warmth = 17.5;
  const temperatures = points.map((at) => {
    warmth += ((settingAt(at).temperature ?? 16) - warmth) * 0.12;
    return { timestamp: iso(at), value: toApi(Math.round((warmth + 0.2 * chance(`${room.id} ${at}`)) * 100) / 100) };
  });
  const humidity = points.map((at) => ({
    timestamp: iso(at),
    value: Math.round((0.46 + 0.06 * Math.sin(at / (4 * HOUR)) + 0.01 * chance(`${at}`)) * 1000) / 1000,
  }));
  const wire = (setting: Setting) => settingToApi(room.type, setting);
  const noon = localInstant(midnight, zone, 0, 12 * 60);
  const weather = (hour: number) => ({
    state: hour < 7 || hour > 19 ? 'NIGHT_CLOUDY' : hour > 10 && hour < 15 ? 'SUN' : 'CLOUDY_PARTLY',
    temperature: toApi(Math.round(home.weather.celsius + 3 * Math.sin(((hour - 9) / 12) * Math.PI))),
  });

  return {
    zoneType: room.type,
    interval: { from: iso(from), to: iso(to) },
    measuredData: {
      insideTemperature: { dataPoints: temperatures },
      humidity: { dataPoints: humidity },
    },
    stripes: {
      dataIntervals: blocks.map((block) =>
        span(block.from, block.to, { stripeType: 'HOME', setting: wire(block.setting) }),
      ),
    },
    settings: { dataIntervals: blocks.map((block) => span(block.from, block.to, wire(block.setting))) },
    ...(room.type === 'AIR_CONDITIONING'
      ? {
          acActivity: {
            dataIntervals: blocks.map((block) => span(block.from, block.to, block.setting.power)),
          },
        }
      : {
          callForHeat: {
            dataIntervals: blocks.map((block, index) => {
              const before = blocks[index - 1]?.setting.temperature ?? 0;
              const rises = (block.setting.temperature ?? 0) > before && index > 0;
              return span(block.from, block.to, rises ? 'MEDIUM' : index === 0 ? 'NONE' : 'LOW');
            }),
          },
        }),
    weather: {
      sunny: { dataIntervals: noon < to ? [span(noon - HOUR, Math.min(to, noon + 2 * HOUR), true)] : [] },
      condition: { dataIntervals: [span(from, to, weather(12))] },
      slots: {
        slots: Object.fromEntries(
          ['04:00', '08:00', '12:00', '16:00', '20:00'].map((slot) => [slot, weather(parseInt(slot))]),
        ),
      },
    },
  };
}

/** What a room was like on one day. */
export function dayReport(api: Api): void {
  api.get('/zones/:zoneId/dayReport', (call) => {
    const { home, query, now } = call;
    const date = query['date'] ?? '';
    const midnight = /^\d{4}-\d\d-\d\d$/.test(date)
      ? localInstant(Date.parse(`${date}T11:00Z`), home.details.dateTimeZone, 0, 0)
      : NaN;
    if (!(midnight < now)) throw notFound('day');
    return report(home, zoneOf(call), midnight, now);
  });
}
