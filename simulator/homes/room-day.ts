import { weatherOn, type Weather } from './day-weather.ts';
import { chance } from './electricity.ts';
import { awayHoursOn } from './heating-days.ts';
import { HOUR, localDate, localMoment, minutesOf, WEEKDAYS, type LocalMoment } from './local-time.ts';
import type { Home, Room, Setting } from './model.ts';
import { currentSetting, drift } from './settle.ts';
import { overridesAway, scheduledSetting } from './timetable.ts';

export const QUARTER = HOUR / 4;
export const OFFLINE = 'MEASURING_DEVICE_DISCONNECTED';
const WINDOW = 'OPEN_WINDOW_DETECTED';
const MANUAL = 'OVERLAY_ACTIVE';

/** What held for a quarter of an hour, and the climate at its start. */
export interface Quarter {
  at: number;
  state: string;
  setting: Setting;
  temperature: number;
  humidity: number;
  /** From 0 to 100. */
  power: number;
  makesHotWater: boolean;
  weather: Weather;
}

/** What interrupts the schedule in every past week, so that each state can be found: weekday, from and to in hours. */
const HABITS: [state: string, weekday: number, from: number, to: number][] = [
  [WINDOW, 0, 7.5, 8],
  [OFFLINE, 1, 13, 16.5],
  [MANUAL, 3, 19, 22],
  [WINDOW, 4, 7.25, 7.75],
  [MANUAL, 4, 18, 21],
  [MANUAL, 6, 6, 8],
];

function pastState(room: Room, date: string, moment: LocalMoment): string | undefined {
  const hour = moment.minutes / 60;
  const habit = HABITS.find(([, weekday, from, to]) => weekday === moment.weekday && from <= hour && hour < to);
  const isAway = hour >= 9 && hour < 9 + awayHoursOn(date) && !overridesAway(room.schedule, moment);
  return habit?.[0] ?? (isAway ? 'AWAY' : undefined);
}

/** The world does not remember when these states began, so they have held for the last hour. */
function presentState({ presence }: Home, room: Room): string | undefined {
  if (room.openWindow?.active) return WINDOW;
  if (room.manualControl ?? room.boostUntil) return MANUAL;
  return presence.presence === 'AWAY' ? 'AWAY' : undefined;
}

function pastSetting(room: Room, state: string | undefined, moment: LocalMoment): Setting {
  if (state === WINDOW) return { power: 'OFF', temperature: null };
  if (state === 'AWAY') return room.away.setting;
  if (state !== MANUAL || room.type === 'HOT_WATER') return scheduledSetting(room.schedule, moment);
  if (room.type === 'HEATING') return { power: 'ON', temperature: 22.5 };
  return {
    power: 'ON',
    ...(moment.weekday === 4 ? { mode: 'FAN', temperature: null } : { mode: 'HEAT', temperature: 24 }),
  };
}

function offlineSince({ devices }: Home, room: Room, now: number): number {
  if (room.connected) return Infinity;
  const lost = Object.values(devices).find(
    ({ roomId, connectionState }) => roomId === room.id && !connectionState.value,
  );
  return lost ? Date.parse(lost.connectionState.timestamp) : now - HOUR;
}

/** The boiler heats the tank for three quarters of an hour, every four hours in which hot water is on. */
function makesHotWater({ rooms, hotWater }: Home, moment: LocalMoment): boolean {
  const tank = Object.values(rooms).find(({ type }) => type === 'HOT_WATER');
  const block = hotWater?.schedule.findLast(
    ({ dayType, start }) => dayType === WEEKDAYS[moment.weekday] && minutesOf(start) <= moment.minutes,
  );
  const setting = tank ? scheduledSetting(tank.schedule, moment) : block?.setting;
  return setting?.power === 'ON' && (moment.minutes + 120) % 240 < 45;
}

/** Lives through a stretch of a room's past by its schedule and the weather. Near `now` it meets the room as it is. */
export function liveThroughDay(home: Home, room: Room, from: number, to: number, now: number): Quarter[] {
  const zone = home.details.dateTimeZone;
  const climate = { temperature: 19, humidity: room.climate?.humidity ?? 48, heatingPower: 0 };
  const usualState = home.presence.presenceLocked ? 'HOME_LOCATION_BASED_CONTROL_OFF' : 'HOME';
  const offlineAt = offlineSince(home, room, now);
  const quarters: Quarter[] = [];

  // The evening before decides how warm the night is.
  for (let at = from - 8 * HOUR; at <= to; at += QUARTER) {
    const [date, moment] = [localDate(at, zone), localMoment(at, zone)];
    const weather = weatherOn(date, Math.floor(moment.minutes / 60));
    const isPresent = now - at < HOUR;
    const state = isPresent ? presentState(home, room) : pastState(room, date, moment);
    const setting = isPresent ? currentSetting(home, room, moment) : pastSetting(room, state, moment);
    const { temperature, humidity } = climate;

    const warmth = weather.state === 'SUN' ? 8 : 0;
    drift({ ...room, climate, connected: true }, setting, weather.celsius + warmth, 0.25);
    if (state === WINDOW) climate.temperature += (weather.celsius - climate.temperature) * 0.06;
    const usualHumidity = (room.climate?.humidity ?? 48) + 4 * Math.sin(at / (3 * HOUR)) - (temperature - 20);
    climate.humidity += (usualHumidity - climate.humidity) * 0.2 - (state === WINDOW ? 4 : 0);
    if (at < from) continue;

    const nearness = Math.max(0, 1 - (now - at) / (3 * HOUR));
    const towards = (past: number, present = past) => past + (present - past) * nearness;
    quarters.push({
      at,
      state: at >= offlineAt ? OFFLINE : (state ?? usualState),
      setting,
      temperature: towards(temperature + 0.08 * chance(`${at} in ${room.id}`), room.climate?.temperature),
      humidity: towards(humidity, room.climate?.humidity),
      power: climate.heatingPower,
      makesHotWater: makesHotWater(home, moment),
      weather,
    });
  }
  return quarters;
}
