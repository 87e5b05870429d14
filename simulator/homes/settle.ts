import { calibrateValves } from './calibration.ts';
import { HOUR, iso, localMoment, MINUTE, type LocalMoment } from './local-time.ts';
import { isLumo, type HeatPump, type Home, type Room, type Setting } from './model.ts';
import { pairDevices } from './pairing.ts';
import { overridesAway, scheduledSetting } from './timetable.ts';
import { endReverseTrial } from './promotions.ts';
import { followPhones } from './phones.ts';

const OFF: Setting = { power: 'OFF', temperature: null };
const BOOST: Setting = { power: 'ON', temperature: 30 };
const LONGEST_STRETCH = 48 * HOUR;

/** What a room does at a moment, whoever decided it. */
export function currentSetting(home: Home, room: Room, now: LocalMoment): Setting {
  if (room.openWindow?.active) return { ...room.away.setting, ...OFF };
  if (room.boostUntil) return BOOST;
  if (room.manualControl) return room.manualControl.setting;
  if (home.holidayMode['active'] && isLumo(home)) return holidaySetting(home, room);
  if (home.presence.presence === 'AWAY' && !overridesAway(room.schedule, now)) return room.away.setting;
  return scheduledSetting(room.schedule, now);
}

interface HolidaySetting {
  power: 'ON' | 'OFF';
  temperature: { value: number } | null;
}

function holidaySetting(home: Home, room: Room): Setting {
  const { activeMode, allRoomTemperatureSettings, roomTemperatures } = home.holidayMode['roomSettings'] as {
    activeMode: string;
    allRoomTemperatureSettings: HolidaySetting;
    roomTemperatures: { roomId: number; setting: HolidaySetting }[];
  };
  const own = roomTemperatures.find(({ roomId }) => roomId === room.id)?.setting;
  const { power, temperature } = (activeMode === 'INDIVIDUAL_ROOMS' && own) || allRoomTemperatureSettings;
  return { power, temperature: temperature?.value ?? null };
}

/** Brings a home up to the given time: timers end, windows count as closed, rooms warm up or cool down. */
export function settle(home: Home, now: number): void {
  const since = Date.parse(home.settledAt);
  if (now < since || now - since >= 1000) {
    liveThrough(home, Math.max(since, now - LONGEST_STRETCH), now);
    home.settledAt = iso(now);
  }
  for (const room of Object.values(home.rooms)) endWhatIsOver(room, now);
  if (Object.values(home.rooms).some(({ openWindow }) => openWindow)) home.airedAt = iso(now);
  followPhones(home);
  pairDevices(home, now);
  calibrateValves(home, now);
  updateHolidayMode(home, now);
  endReverseTrial(home, now);
  const { hotWater, heatPump } = home;
  if (hotWater && isOver(hotWater.boostUntil, now)) hotWater.boostUntil = null;
  if (heatPump) endHeatPumpTimers(heatPump, now);
}

function liveThrough(home: Home, since: number, now: number): void {
  const step = Math.max(5 * MINUTE, (now - since) / 150);
  for (let at = since; at < now; at += step) {
    const span = Math.min(step, now - at);
    const moment = localMoment(at, home.details.dateTimeZone);
    for (const room of Object.values(home.rooms)) {
      endWhatIsOver(room, at);
      drift(room, currentSetting(home, room, moment), home.weather.celsius, span / HOUR);
    }
    if (home.heatPump) driftTank(home.heatPump.domesticHotWater, at, span / HOUR);
  }
}

const isOver = (until: string | null | undefined, at: number) => !!until && Date.parse(until) <= at;

/** A boost fills the tank. Afterwards it cools down to the schedule's target. */
function driftTank(water: HeatPump['domesticHotWater'], at: number, hours: number): void {
  const { tankTemperature: tank, boostUntil, schedule } = water;
  if (tank === null) return;
  const target = Number(schedule.targetSetpointValue?.value ?? tank);
  if (boostUntil && !isOver(boostUntil, at)) water.tankTemperature = Math.min(tank + 12 * hours, 58);
  else if (tank > target) water.tankTemperature = Math.max(tank - hours, target);
}

function endHeatPumpTimers({ heating, domesticHotWater }: HeatPump, at: number): void {
  if (isOver(heating.manualControl?.until, at)) heating.manualControl = null;
  if (isOver(heating.loadShiftingUntil, at)) heating.loadShiftingUntil = null;
  if (isOver(domesticHotWater.boostUntil, at)) domesticHotWater.boostUntil = null;
}

function updateHolidayMode({ holidayMode }: Home, now: number): void {
  const { enabled, startDate, endDate } = holidayMode as { enabled: boolean; startDate?: string; endDate?: string };
  if (endDate && Date.parse(endDate) <= now) holidayMode['enabled'] = false;
  holidayMode['active'] =
    enabled && (!startDate || Date.parse(startDate) <= now) && (!endDate || Date.parse(endDate) > now);
}

function endWhatIsOver(room: Room, at: number): void {
  if (isOver(room.manualControl?.until, at)) room.manualControl = null;
  if (isOver(room.boostUntil, at)) room.boostUntil = null;
  if (isOver(room.equiraUntil, at)) room.equiraUntil = null;
  if (isOver(room.openWindow?.until, at)) room.openWindow = null;
}

const DEGREES_PER_HOUR = 3;
const LOSS_PER_HOUR = 0.08;

/**
 * What lies around a room: the house keeps some warmth even where nobody heats, and a room that needs air conditioning
 * gets warm by itself.
 */
const surroundings = ({ type }: Room, outside: number) => (type === 'AIR_CONDITIONING' ? 24 : 12) + outside * 0.4;

/** Heats or cools towards the target with as much power as it takes, and loses warmth to the outside. */
export function drift(room: Room, setting: Setting, outside: number, hours: number): void {
  const { climate } = room;
  if (!climate) return;
  for (let left = hours; left > 0; left -= 0.1) {
    const span = Math.min(left, 0.1);
    const loss = (climate.temperature - surroundings(room, outside)) * LOSS_PER_HOUR;
    const gap = (setting.temperature ?? -Infinity) - climate.temperature;
    const [least, most] = setting['mode'] === 'COOL' ? [-100, 0] : [0, 100];
    const wanted = (loss / DEGREES_PER_HOUR + gap * 0.8) * 100;
    const power = setting.power === 'OFF' || !room.connected ? 0 : Math.min(most, Math.max(least, wanted));
    climate.temperature += (power * (DEGREES_PER_HOUR / 100) - loss) * span;
    climate.heatingPower = Math.abs(Math.round(power));
  }
}
