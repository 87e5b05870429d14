import { chance } from './electricity.ts';
import { DAY } from './local-time.ts';
import { roomsInOrder, type Home, type Room } from './model.ts';

// What happened on a day follows from its date alone, so that costs, savings and running times tell one story.

/** Above this mean outside temperature, the heating stays off. */
const HEATING_LIMIT = 16;
const KWH_PER_DEGREE = 4.4;
const BOILER_KW = 6;
/** The first room of each fixture is its living room. */
const ROOM_SIZES = [1, 1.7, 0.7, 0.9];

export const HOT_WATER_KWH = 3;

/** The mean of a day in °C: lowest in the middle of January. No two days and no two years are alike. */
export function outsideTemperatureOn(date: string): number {
  const dayOfYear = (Date.parse(date) - Date.parse(`${date.slice(0, 4)}-01-01`)) / DAY;
  const season = 10.5 - 9.5 * Math.cos(((dayOfYear - 15) / 365) * 2 * Math.PI);
  return season + 3 * (chance(`${date.slice(0, 7)} month`) - 0.5) + 5 * (chance(`${date} outside`) - 0.5);
}

export const awayHoursOn = (date: string): number => Math.max(0, Math.round(12 * chance(`${date} away`) - 5));

/** The warmth that the rooms of a home take on a day, in kWh. */
export function heatingOn(date: string): number {
  const degrees = Math.max(0, HEATING_LIMIT - outsideTemperatureOn(date));
  return degrees * KWH_PER_DEGREE * (1 - awayHoursOn(date) / 48);
}

export const heatingHoursOn = (date: string): number => heatingOn(date) / BOILER_KW;

/** The heating rooms of a home, each with its share of the warmth. The shares add up to 1. */
export function roomShares(home: Home): { room: Room; share: number }[] {
  const rooms = roomsInOrder(home).filter(({ type }) => type === 'HEATING');
  const sizeOf = ({ id }: Room) => ROOM_SIZES[id % ROOM_SIZES.length];
  const whole = rooms.reduce((sum, room) => sum + sizeOf(room), 0);
  return rooms.map((room) => ({ room, share: sizeOf(room) / whole }));
}
