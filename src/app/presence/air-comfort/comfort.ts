import {
  AirComfortRoomMessage,
  AirFreshness,
  HumidityComfortLevel,
  RoomComfort,
  TemperatureComfortLevel,
} from '../../core/air-comfort/air-comfort';
import { Room } from '../../core/rooms/room';
import { SensorDataPoints } from '../../core/zones/zone';

export type ComfortLevel = TemperatureComfortLevel | HumidityComfortLevel;
export type AirFreshnessLevel = AirFreshness['level'];
export type FreshnessTimeSlot = 'M0' | 'M30' | 'M60' | 'H6' | 'H24' | 'INF';

const MINUTE_MS = 60_000;
const DAY_MS = 86_400_000;
const CHART_UNIT_PX = 64;
/** The marker's corner lies here when its middle is on the middle of the chart. */
const CENTERED_PX = 69;
const COLOR_CLASSES: Record<string, string | undefined> = {
  COMFY: 'comfy',
  WARM: 'warm',
  COLD: 'cold',
  DRY: 'dry',
  HUMID: 'humid',
};

/** What the card of a room shows. */
export interface ComfortCard {
  isOnline: boolean;
  hasComfort: boolean;
  backgroundColorClass: string;
  thermalComfortFirstRow?: ComfortLevel;
  thermalComfortSecondRow?: ComfortLevel;
  temperature?: SensorDataPoints['insideTemperature'];
  humidity?: SensorDataPoints['humidity'];
  uncomfortableTemperature?: boolean;
  uncomfortableHumidity?: boolean;
  positionX?: number;
  positionY?: number;
  dangerouslyDry?: boolean;
  dangerouslyHumid?: boolean;
}

export function comfortCard(room: Pick<Room, 'link' | 'sensorDataPoints'>, comfort?: RoomComfort): ComfortCard {
  const { temperatureLevel, humidityLevel, coordinate } = comfort ?? {};
  const isOnline = room.link.state === 'ONLINE';
  const hasComfort = !!temperatureLevel && !!humidityLevel;
  if (!isOnline || !hasComfort) return { isOnline, hasComfort, backgroundColorClass: isOnline ? 'no-data' : 'offline' };

  const { insideTemperature: temperature, humidity } = room.sensorDataPoints ?? {};
  const uncomfortableTemperature = temperatureLevel !== 'COMFY';
  const uncomfortableHumidity = humidityLevel !== 'COMFY';
  const first = uncomfortableHumidity ? humidityLevel : temperatureLevel;
  const angle = ((coordinate?.angular ?? 0) * Math.PI) / 180;
  return {
    isOnline,
    hasComfort,
    backgroundColorClass: COLOR_CLASSES[first] ?? 'no-data',
    thermalComfortFirstRow: first,
    thermalComfortSecondRow: uncomfortableHumidity && uncomfortableTemperature ? temperatureLevel : undefined,
    // Measured temperatures show their tenths, as on the tiles.
    temperature: temperature && { ...temperature, precision: 0.1 },
    humidity,
    uncomfortableTemperature,
    uncomfortableHumidity,
    positionX: coordinate && CENTERED_PX + CHART_UNIT_PX * coordinate.radial * Math.cos(angle),
    positionY: coordinate && CENTERED_PX - CHART_UNIT_PX * coordinate.radial * Math.sin(angle),
    dangerouslyDry: !!humidity && humidity.percentage < 25,
    dangerouslyHumid: !!humidity && humidity.percentage >= 70,
  };
}

/** By the calendar of this device; 1 January is 1. */
export const calculateDayOfYear = (date: Date): number =>
  (Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) - Date.UTC(date.getFullYear(), 0, 0)) / DAY_MS;

const PICTURES = `humidity shower water_bowl plant ventilator closed_window drying_shirt open_window sleeping ice_cream
  water_glass hot_chocolate hot_shower radiator aircon`.split(/\s+/);

/** The name of the picture beside a piece of advice. Praise has two, which take turns by day and by room. */
export function visualOf({ visual, roomId }: AirComfortRoomMessage, today = new Date()): string | undefined {
  if (visual === 'success') return (calculateDayOfYear(today) + roomId) % 2 ? 'success_2' : 'success_1';
  return PICTURES.includes(visual) ? visual : undefined;
}

export const roomIdOfLink = (link: string): string | undefined => /^kivo:\/\/zones\/(\d+)\/?$/.exec(link)?.[1];

/** How long ago a window was last open. */
export function freshnessAge(
  since: string | null | undefined,
  now: number,
): { slot: FreshnessTimeSlot; hours: number } {
  const minutes = since ? (now - Date.parse(since)) / MINUTE_MS : Infinity;
  const limits = { M0: 5, M30: 30, M60: 60, H6: 360, H24: 1440 };
  const [slot = 'INF'] = Object.entries(limits).find(([, limit]) => minutes < limit) ?? [];
  return { slot: slot as FreshnessTimeSlot, hours: Math.floor(minutes / 60) };
}
