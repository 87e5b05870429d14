import { ControlledRecord } from '../store/pending-change';

export type DhwUiState =
  | 'OFF'
  | 'SCHEDULE_OFF'
  | 'SCHEDULE_ON'
  | 'AWAY_OFF'
  | 'AWAY_ON'
  | 'BOOST'
  | 'HOLIDAY_MODE_ON'
  | 'HOLIDAY_MODE_OFF'
  | 'MANUAL_ON'
  | 'NONE';

/** The hot water of the home. */
export interface DhwState extends ControlledRecord {
  uiState: DhwUiState;
  /** When the state ends or the schedule next changes. */
  nextStateChange?: string;
  /** Of systems that heat to a chosen temperature. */
  setpoint?: number;
  setpointConstraints?: { min: number; max: number };
}

/** "OPENTHERM" heats to a chosen temperature; every other kind is only switched on and off. */
export type DhwInterfaceType = 'NONE' | 'OPENTHERM' | 'RELAY';

export type CondensedDhwUiState = 'ON' | 'OFF' | 'BOOST';

const CONDENSED: Partial<Record<DhwUiState, CondensedDhwUiState>> = {
  OFF: 'OFF',
  SCHEDULE_OFF: 'OFF',
  SCHEDULE_ON: 'ON',
  AWAY_OFF: 'OFF',
  AWAY_ON: 'ON',
  BOOST: 'BOOST',
  HOLIDAY_MODE_ON: 'ON',
  HOLIDAY_MODE_OFF: 'OFF',
};

/** The state in short; undefined where a temperature says more. */
export const condensedUiState = (uiState: DhwUiState | undefined): CondensedDhwUiState | undefined =>
  uiState && CONDENSED[uiState];

export const hasHotWater = (type: DhwInterfaceType | undefined): boolean => !!type && type !== 'NONE';
