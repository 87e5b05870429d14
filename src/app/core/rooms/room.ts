import { TemperatureScale } from '../../base/temperature/temperature';
import { ControlledRecord } from '../store/pending-change';
import {
  ActivityDataPoints,
  Overlay,
  OverlayTermination,
  Power,
  ScheduleChange,
  SensorDataPoints,
  ZoneSetting,
  ZoneType,
} from '../zones/zone';

interface FixedPart {
  name: string;
  type: ZoneType;
  /** Of the target temperature; absent when none can be set. */
  temperatureScale?: TemperatureScale;
  /** The schedule still has to be set up. */
  showScheduleSetup: boolean;
  supportsOpenWindowDetection: boolean;
}

interface CurrentPart extends ControlledRecord {
  /** On the classic line the zone's id. */
  id: number;
  setting: ZoneSetting;
  /** While manual control, boost or Equira control is active. */
  overlay?: Overlay;
  link: { state: 'ONLINE' | 'OFFLINE' };
  /** Lumo line: disconnected, and following its schedule on its own. */
  runningOfflineSchedule?: boolean;
  /** While an open-window period is active. */
  openWindow?: { expiry?: Date; remainingTimeInSeconds?: number };
  /** An open window was detected and is not activated yet. */
  openWindowDetected?: boolean;
  nextScheduleChange?: ScheduleChange | null;
  nextTimeBlock?: { start: string } | null;
  sensorDataPoints?: SensorDataPoints | null;
  activityDataPoints?: ActivityDataPoints;
  holidayMode?: { projectedExpiry?: string | null } | null;
  /** An early start runs and ends with the next block. */
  preparation?: { end?: string } | null;
  /** Classic line: whether the home's presence governs the room, and for how long it does not. */
  kivoMode?: string;
  geolocationOverride?: boolean;
  geolocationOverrideDisableTime?: string | null;
  /** The away mode warms the room up for the arrival. */
  preheatingActive?: boolean;
  controlledByEquira?: boolean;
  /** When the client received the room; never sent. */
  roomResolvedTimestamp: Date;
}

/** A room, whatever the home's product line. */
export type Room = FixedPart & CurrentPart;

/** The current values of one room. Fields of the fixed part that it lacks are kept from the stored room. */
export type RoomState = CurrentPart & Partial<FixedPart>;

/**
 * What a quick action sets in many rooms: off until the user ends it, or a boost of half an hour. A Lumo home can do only
 * these two, by their names, so any other needs a request of its own there.
 */
export type QuickActionOverlay =
  | { setting: ZoneSetting & { power: 'OFF' }; termination: { typeSkillBasedApp: 'MANUAL' } }
  | {
      setting: ZoneSetting & { isBoost: true };
      termination: { typeSkillBasedApp: 'TIMER'; durationInSeconds: 1800 };
    };

export interface RoomOverlaysRequest {
  overlays: { overlay: QuickActionOverlay; room: number }[];
}

/** All rooms in their new order. */
export type RoomOrder = { id: number }[];

/** A room as the home-operations backend sends it. */
export interface LumoApiRoom {
  id: number;
  name: string;
  connection?: { state: string };
  setting: { power: Power; temperature?: { value: number } | null };
  sensorDataPoints?: SensorDataPoints | null;
  heatingPower?: { percentage: number } | null;
  nextScheduleChange?: ScheduleChange | null;
  nextTimeBlock?: { start: string } | null;
  holidayMode?: { projectedExpiry?: string | null } | null;
  manualControlTermination?: OverlayTermination | null;
  /** The expiry counts seconds since 1970. */
  openWindow?: { activated: boolean; expiryInSeconds?: number } | null;
  awayMode?: { preheating: boolean } | null;
  boostMode?: OverlayTermination | null;
  equiraControl?: { projectedExpiry: string } | null;
}
