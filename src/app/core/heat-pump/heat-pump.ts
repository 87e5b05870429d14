import { ControlledRecord } from '../store/pending-change';
import { Power } from '../zones/zone';
import { HeatPumpSetpoint } from './heat-pump-schedule';

/** What the heat pump does for the home. It is also a segment of the paths of its screens. */
export type HeatPumpThermalType = 'HEATING' | 'HOT_WATER' | 'COOLING';

type ConnectionState = 'CONNECTED' | 'DISCONNECTED';
type TerminationType = 'MANUAL' | 'TIMER' | 'NEXT_TIME_BLOCK';

/** How manual control or load shifting ends. */
export interface HeatPumpTermination {
  type: TerminationType;
  remainingTimeInSeconds?: number;
  projectedExpiry?: string;
  /** When the client received it: countdowns start from here. */
  resolvedTimeStamp: Date;
}

interface Circuit {
  available: boolean;
  nextBlockSetpoint?: HeatPumpSetpoint | null;
  nextBlockStartTime?: string | null;
  heatingActivityInPercent?: number;
}

export interface HeatPumpHeatingDetails extends Circuit {
  setting: { power: Power; temperature?: { value: number } | null };
  capabilities?: { temperatureRangeInCelsius: { min: number; max: number; step: number } };
  /** While manual control runs. */
  manualControlTermination?: HeatPumpTermination | null;
  loadShiftingActive: boolean;
  /** Also while manual control interrupts the load shifting. */
  loadShiftingTermination?: HeatPumpTermination | null;
  standbyActive: boolean;
  /** The room thermostats drive the heat pump. */
  roomGuidedModeActive: boolean;
  /** "NEVARIA_SYNC" is the partner's own form of the room-guided mode. */
  roomFeedbackMode?: string;
  showRoomGuidedModeNotification: boolean;
}

export interface HeatPumpHotWaterDetails extends Circuit {
  boostActive: boolean;
  manualOffActive: boolean;
  currentBlockSetpoint?: HeatPumpSetpoint;
  /** Of the tank. */
  currentTemperatureInCelsius: number | null;
}

/** The heat pump of the home. All its temperatures are in °C, whatever the home's unit. */
export interface HeatPumpDetails extends ControlledRecord {
  connection: { state: ConnectionState };
  spaceOperationMode?: 'HEATING' | 'COOLING';
  heating: HeatPumpHeatingDetails;
  domesticHotWater: HeatPumpHotWaterDetails;
  supportsCalculatingEnergyEfficiency: boolean;
}

export interface HeatPumpManualControl {
  setting: { power: Power; temperature?: { value: number; valueRaw?: number; precision?: number } | null };
  termination: { type: TerminationType; durationInSeconds?: number };
}

/** The backend has further values, all of which mean that nothing is heated. */
export type HeatPumpOperationState = 'HEATING' | 'DOMESTIC_HOT_WATER' | 'HEATING_AND_DOMESTIC_HOT_WATER' | 'IDLE';

/** What the heat pump does at this moment. */
export interface HeatPumpState {
  connectionState: ConnectionState;
  operationState?: HeatPumpOperationState;
  currentElectricityConsumptionInWatts?: number | null;
}

export type HeatingCurveType = 'COMFORT' | 'STANDARD' | 'MODERATE' | 'ECO' | 'ECO_PLUS';

export interface HeatPumpSettings {
  heatingCurve: { available: boolean; settingsType?: HeatingCurveType };
}

export const isNevariaSync = ({ roomFeedbackMode }: HeatPumpHeatingDetails): boolean =>
  roomFeedbackMode === 'NEVARIA_SYNC';
