import { Weekday } from '../schedules/day-types';
import { ScheduleDayType } from '../schedules/schedule';

/** Cooling has no schedule. */
export type ScheduledThermalType = 'HEATING' | 'HOT_WATER';

/** "AUTOMATIC" follows the rooms, "MANUAL" the heat pump's own week. */
export type HeatPumpScheduleType = 'AUTOMATIC' | 'MANUAL';

export type HeatPumpSetpointType = 'TARGET' | 'CUSTOM' | 'FALLBACK';

export interface HeatPumpSetpointValue {
  /** With one decimal place: "20.0". */
  value: string;
  /** The screens work with "TEMPERATURE_C" only. */
  valueType: string;
}

export interface HeatPumpSetpoint {
  setpointType: HeatPumpSetpointType;
  /** In a schedule only "CUSTOM" blocks have a value of their own. */
  setpointValue?: HeatPumpSetpointValue;
}

/** Times are "HH:mm"; the end of the day is "24:00". */
export interface HeatPumpScheduleBlock {
  start: string;
  end: string;
  setpoint: HeatPumpSetpoint;
}

export interface HeatPumpSchedule extends Record<Weekday, HeatPumpScheduleBlock[]> {
  /** Shared by all "TARGET" blocks. */
  targetSetpointValue: HeatPumpSetpointValue | null;
  /** Shared by all "FALLBACK" blocks. */
  fallbackSetpointValue: HeatPumpSetpointValue;
}

export interface HeatPumpSetpointCapability {
  supported: boolean;
  valueType?: string;
  min: number;
  max: number;
  step: number;
}

export interface HeatPumpScheduleCapabilities {
  targetSetpointValue: HeatPumpSetpointCapability;
  customSetpointValue: HeatPumpSetpointCapability;
  fallbackSetpointValue: HeatPumpSetpointCapability;
  maxNonFallbackBlocksPerDay: number;
  minBlockLengthInMinutes: number;
}

/** The week of the heating or of the hot water, with what the heat pump accepts for it. */
export interface HeatPumpSpecificDetails {
  schedule: HeatPumpSchedule;
  capabilities: { schedule: HeatPumpScheduleCapabilities };
  scheduleDayType?: { active: ScheduleDayType };
  /** Heating only: the room-guided mode can be chosen. */
  automaticScheduleAvailable?: boolean;
}
