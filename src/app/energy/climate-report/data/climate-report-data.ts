import { AcMode, Power, ZoneType } from '../../../core/zones/zone';

export interface RoomMetaData {
  id: number;
  name: string;
  dateCreated?: string;
  type: ZoneType;
}

export type StripeType =
  | 'HOME'
  | 'HOME_LOCATION_BASED_CONTROL_OFF'
  | 'AWAY'
  | 'OVERLAY_ACTIVE'
  | 'OPEN_WINDOW_DETECTED'
  | 'MEASURING_DEVICE_DISCONNECTED';

export type StripeColor =
  `--stripe-${'home' | 'home-heating' | 'ac' | 'ac-heating' | 'away' | 'overlay' | 'open-window' | 'offline'}`;

export type CallForHeat = 'NONE' | 'LOW' | 'MEDIUM' | 'HIGH';

export interface Span {
  from: number;
  to: number;
}

export type Period = [from: number, to: number];

/** A null value breaks the line. */
export type Point = [time: number, value: number | null];

/** A stretch of the day in one state. A state that this version does not know has neither colour nor icon. */
export interface Stripe extends Span {
  color?: StripeColor;
  icon?: string;
  stripeType: StripeType;
}

export interface StripeSetting {
  type: ZoneType;
  power: Power;
  temperature?: number;
  mode?: AcMode;
}

/** One day of one room. Times are milliseconds, temperatures are in the home's unit, humidity is a fraction. */
export interface ClimateReportData {
  roomName: string;
  roomDateCreated?: string;
  roomType: ZoneType;
  /** From a quarter of an hour before the day to a quarter of an hour after it, or until now. */
  interval: Span;
  temperatureSeries: Point[];
  humiditySeries: Point[];
  stripeSeries: Stripe[];
  settingSeries: (Span & { setting: StripeSetting })[];
  callForHeatSeries: (Span & { value: CallForHeat })[];
  /** Null for a room without air conditioning. */
  acActivitySeries: Period[] | null;
  /** Null for a home without hot water. */
  hotWaterProduction: Period[] | null;
  sunnySeries: Period[];
  weatherConditionSeries: (Span & { value: { state?: string; temperature?: number } })[];
  weatherSlots: { timestamp: number; weather?: string; temperature?: number }[];
  /** The figures are made up, because the backend has refused the day. */
  isSample?: true;
}

export const MINUTE = 60_000;
export const QUARTER_HOUR = 15 * MINUTE;
export const HOUR = 60 * MINUTE;
