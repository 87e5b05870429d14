/**
 * What a world holds. Temperatures are in °C, times are ISO texts. Records that a caller sends back whole keep the
 * members that nobody here knows.
 */
export interface WorldData {
  users: Record<string, User>;
  homes: Record<string, Home>;
  /** Messages that the marketing service has for everybody. */
  inAppMessages: Open[];
  /** Letters that the backends have sent; they can be read at /simulator/mail. */
  mails: { to: string; subject: string; link: string; sent: string }[];
  /** Rooms that somebody has laid out for a home that is still empty, by the serial number of its bridge. */
  preparedHomes: Record<string, { name: string; device: string }[]>;
}

export type Open = Record<string, unknown>;

export interface User {
  id: string;
  name: string;
  email: string;
  locale: string;
  homes: number[];
  /** The customer number with which the user has proven to be the supplier's customer. */
  ownsTariff?: string;
}

export type ZoneType = 'HEATING' | 'HOT_WATER' | 'AIR_CONDITIONING';

export interface Setting extends Open {
  power: 'ON' | 'OFF';
  temperature: number | null;
}

export interface Block extends Open {
  dayType: string;
  start: string;
  /** "24:00" at the end of the day. */
  end: string;
  setting: Setting;
}

export type TimetableType = 'ONE_DAY' | 'THREE_DAY' | 'SEVEN_DAY';

export interface Schedule {
  active: TimetableType;
  timetables: Record<TimetableType, Block[]>;
}

export type TerminationType = 'MANUAL' | 'TIMER' | 'NEXT_TIME_BLOCK' | 'KIVO_MODE';

export interface ManualControl {
  setting: Setting;
  type: TerminationType;
  durationInSeconds?: number;
  until: string | null;
}

export interface Room {
  id: number;
  name: string;
  type: ZoneType;
  capabilities: Open;
  schedule: Schedule;
  away: Open & { setting: Setting; preheatingLevel: string };
  manualControl: ManualControl | null;
  boostUntil: string | null;
  equiraUntil: string | null;
  openWindow: { active: boolean; since: string; until: string | null } | null;
  openWindowDetection: Open & { supported: boolean; enabled?: boolean; timeoutInSeconds?: number };
  /** Not there for hot water. */
  climate: { temperature: number; humidity: number; heatingPower: number } | null;
  /** A room whose measuring device does not support air comfort, or has not measured for long enough. */
  airComfort?: 'UNSUPPORTED' | 'NO_DATA';
  connected: boolean;
  flarixMode: Open;
  earlyStart: boolean;
  showScheduleSetup: boolean;
  defaultTermination: Open;
  /** Serial number of the device whose temperature counts; the first device of the room without it. */
  measuringDevice?: string;
  control: Open;
  /** Lumo line: serial numbers of the devices that switch the heating on for this room. */
  zoneControllers: string[];
  dateCreated: string;
}

/** A device in the main backend's form, and the room that it serves. */
export interface Device extends Open {
  serialNo: string;
  shortSerialNo: string;
  deviceType: string;
  currentFwVersion: string;
  connectionState: { value: boolean; timestamp: string };
  inPairingMode: boolean;
  /** Has never been connected; the bridge must be told to look for it. */
  waitsForPairing?: boolean;
  connectsAt?: string;
  /** A radiator thermostat that has just been mounted knows its valve by then. */
  calibratedAt?: string;
  /** A border router that has not joined the home's Thread network yet. */
  needsThreadSetup?: boolean;
  /** A new bridge: the id of the installation in which it takes over from the old one. */
  replacement?: number;
  roomId: number | null;
  /** Where it belongs to the room "hot water" as well. */
  alsoInRooms?: number[];
  /** What it does for its room. */
  duties: string[];
  temperatureOffset: number;
}

export interface Phone {
  id: number;
  name: string;
  owner: string;
  settings: Open;
  metadata: Open;
  location: Open | null;
  /** The phone's system shows no notifications of the app until its owner visits the system's settings. */
  blocksNotifications?: boolean;
}

export interface Invitation {
  token: string;
  email: string;
  firstSent: string;
  lastSent: string;
}

export interface Incident {
  id: number;
  zoneId: number;
  detectedAt: string;
  status: 'NEW' | 'IN_PROGRESS' | 'CLOSED';
  diagnosis?: unknown;
  selfFixStep?: string;
  outcome?: unknown;
  issueDescription?: unknown;
}

export interface HotWater {
  interfaceType: 'NONE' | 'OPENTHERM' | 'RELAY';
  /** OpenTherm only; null while none is in force. */
  setpoint: number | null;
  schedule: Block[];
  boostUntil: string | null;
  off: boolean;
  awayPower: 'ON' | 'OFF';
}

/** A set point of a heat pump travels as text: "20.0". */
export interface Setpoint {
  setpointType: 'TARGET' | 'CUSTOM' | 'FALLBACK';
  setpointValue?: SetpointValue;
}

export interface SetpointValue {
  value: string;
  valueType: 'TEMPERATURE_C';
}

export interface HeatPumpSchedule extends Open {
  targetSetpointValue: SetpointValue | null;
  fallbackSetpointValue: SetpointValue;
}

export interface HeatPumpBlock {
  start: string;
  end: string;
  setpoint: Setpoint;
}

export interface HeatPumpCircuit {
  available: boolean;
  schedule: HeatPumpSchedule;
  scheduleDayType: { active: TimetableType };
  capabilities: Open;
}

export interface HeatPump {
  connected: boolean;
  spaceOperationMode: 'HEATING' | 'COOLING';
  supportsCalculatingEnergyEfficiency: boolean;
  electricityConsumptionInWatts: number | null;
  efficiency: { heatingCop: number | null; hotWaterCop: number | null };
  /** When the installation of its optimiser ended. */
  installedAt?: string;
  heatingCurve: Open;
  heating: HeatPumpCircuit & {
    manualControl: {
      power: 'ON' | 'OFF';
      temperature: number | null;
      type: TerminationType;
      until: string | null;
    } | null;
    loadShiftingUntil: string | null;
    standbyActive: boolean;
    roomGuidedModeActive: boolean;
    roomFeedbackMode: string;
    showRoomGuidedModeNotification: boolean;
    automaticScheduleAvailable: boolean;
  };
  domesticHotWater: HeatPumpCircuit & {
    boostUntil: string | null;
    manualOffActive: boolean;
    tankTemperature: number | null;
  };
}

export interface Energy {
  settings: Open;
  heatingBills: Open[];
  readings: Open[];
  tariffs: Open[];
  reminder: Open;
  banners: string[];
  savingsAdvice: Open | null;
  outage?: boolean;
  /** What the backend lacks, by month ("2025-01"). */
  gaps?: Record<string, 'COSTS' | 'FIGURES'>;
  /** The running times before this day name a room that is gone. */
  roomDeletedOn?: string;
}

export interface MeteringPoint {
  designation: string;
  feedIn: boolean;
  fixedPrice: boolean;
  startDelivery: string;
  endDelivery?: string;
  /** The readings have gaps, and the prices fall below zero. */
  troubled?: boolean;
  /** The grid operator has sent nothing yet. */
  silent?: boolean;
}

export interface Home {
  details: Open & { id: number; name: string; dateTimeZone: string; temperatureUnit: string; generation?: string };
  presence: { presence: 'HOME' | 'AWAY'; presenceLocked: boolean };
  /** Where the phones last said that everybody is; at home when it is missing. */
  presenceByPhones?: 'HOME' | 'AWAY';
  /** When a window was last open. Null: never noticed; missing: a few hours ago. */
  airedAt?: string | null;
  settledAt: string;
  rooms: Record<string, Room>;
  roomOrder: number[];
  devices: Record<string, Device>;
  phones: Record<string, Phone>;
  invitations: Record<string, Invitation>;
  weather: { celsius: number; state: string; solarIntensity: number };
  heatingCircuits: Open[];
  hotWater: HotWater | null;
  heatPump: HeatPump | null;
  equira: Open | null;
  holidayMode: Open;
  flowTemperature: Open;
  adaptiveHeatingEnabled: boolean;
  emailNotifications: Open;
  skills: Record<string, Open[]>;
  promotions: { promotions: Open[]; notifications: Open[] };
  /** The type of offer, where it is not to follow from the home's partner, promotions and past. */
  offerType?: string;
  tariff: Open;
  /** When missing, the home has one metering point, for consumption at a dynamic price. */
  meteringPoints?: MeteringPoint[];
  /** Not there before the residents have entered anything. */
  energy: Energy | null;
  incidents: Incident[];
  heatingSystem: Open;
  installations: Open[];
  instructions: Record<string, Open[]>;
}

export const isLumo = (home: Home): boolean => home.details.generation === 'LINE_LUMO';
export const roomsInOrder = (home: Home): Room[] => home.roomOrder.flatMap((id) => home.rooms[id] ?? []);
