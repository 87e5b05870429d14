/*
 * Rates the air in a home's rooms and turns the rating into advice. comfort grades temperature and
 * humidity and places the room in a chart; airComfort reports this together with how long ago the
 * home was aired, and roomMessages picks one text per room from the same grades. Both cover the
 * same rooms, since both start from reportedRooms.
 */
import { HOUR, iso } from '../homes/local-time.ts';
import { roomsInOrder, type Home, type Room } from '../homes/model.ts';
import type { Api } from '../http/api.ts';
import { ADVICE, LANGUAGES } from './air-comfort-advice.ts';

/**
 * The limits themselves still count as comfortable: with 18 and 24, 17.9 is below, 24 is COMFY and
 * 24.1 is above.
 */
const level = <T>(value: number, [low, high]: [number, number], [below, above]: [T, T]) =>
  value < low ? below : value > high ? above : 'COMFY';

const reportedRooms = (home: Home) =>
  roomsInOrder(home).filter(({ climate, airComfort }) => climate && airComfort !== 'UNSUPPORTED');

/** A room's point in the comfort chart: warm is up, humid is right, and the middle is just right. */
function comfort({ id, climate, airComfort }: Room) {
  // Without levels in the result, adviceFor chooses WAIT.
  if (!climate || airComfort === 'NO_DATA') return { roomId: id };
  // The centre is 21 degrees and 47.5 % humidity. At 23.4 degrees and 47.5 %, up is 0.5 and right
  // is 0, which gives radial 0.5 and angular 90. Points further out are held at radial 1.
  const up = (climate.temperature - 21) / 4.8;
  const right = (climate.humidity - 47.5) / 20;
  return {
    roomId: id,
    temperatureLevel: level(climate.temperature, [18, 24], ['COLD', 'WARM']),
    humidityLevel: level(climate.humidity, [35, 60], ['DRY', 'HUMID']),
    coordinate: {
      radial: Math.round(Math.min(1, Math.hypot(up, right)) * 100) / 100,
      angular: (Math.round((Math.atan2(up, right) * 180) / Math.PI) + 360) % 360,
    },
  };
}

export function airComfort(home: Home, now: number) {
  // The default applies only if airedAt is undefined, and 3.5 hours then count as FAIR. An empty
  // value that is set gives UNKNOWN.
  const { airedAt: since = iso(now - 3.5 * HOUR) } = home;
  const freshness = !since ? 'UNKNOWN' : now - Date.parse(since) < 2 * HOUR ? 'FRESH' : 'FAIR';
  return { freshness: { level: freshness, since }, rooms: reportedRooms(home).map(comfort) };
}

function adviceFor(room: Room): { advice: keyof typeof ADVICE; visual: string; link?: string } {
  const { temperatureLevel, humidityLevel } = comfort(room);
  if (!temperatureLevel) return { advice: 'WAIT', visual: 'sleeping' };
  // The order decides when several things are wrong, and humidity comes before temperature: 16
  // degrees at 65 % gives HUMID, not COLD. From 70 % the advice carries a link.
  if (room.climate!.humidity >= 70)
    return { advice: 'HUMID', visual: 'humidity', link: 'https://help.kivo.example/articles/air-comfort' };
  if (humidityLevel === 'HUMID') return { advice: 'HUMID', visual: 'open_window' };
  if (humidityLevel === 'DRY') return { advice: 'DRY', visual: 'plant' };
  if (temperatureLevel === 'COLD') return { advice: 'COLD', visual: 'radiator', link: `kivo://zones/${room.id}` };
  if (temperatureLevel === 'WARM') return { advice: 'WARM', visual: 'ventilator' };
  return { advice: 'COMFY', visual: 'success' };
}

/** The backend that writes one piece of advice for each room. */
export function roomMessages(api: Api): void {
  api.get('/airComfort', ({ home, language }) => ({
    roomMessages: reportedRooms(home).map((room) => {
      const { advice, ...shown } = adviceFor(room);
      // An unlisted language has index -1, which is raised to 0, the English text.
      return { roomId: room.id, message: ADVICE[advice][Math.max(0, LANGUAGES.indexOf(language))], ...shown };
    }),
  }));
}
