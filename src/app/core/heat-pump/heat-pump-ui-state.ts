import { RoomColorState } from '../../ui-kit/colors/room-color.service';
import { HeatPumpDetails } from './heat-pump';
import { HeatPumpSetpoint } from './heat-pump-schedule';

export type HeatingUiState = 'OFFLINE' | 'COOLING' | 'STANDBY' | 'OFF' | 'ACTIVE';
export type HotWaterUiState = 'OFFLINE' | 'BOOST' | 'OFF' | 'STANDBY' | 'ACTIVE';

export const isStandbySetpoint = (setpoint: HeatPumpSetpoint | null | undefined): boolean =>
  setpoint?.setpointType === 'FALLBACK' && setpoint.setpointValue?.value === '0.0';

export const setpointCelsius = (setpoint: HeatPumpSetpoint | null | undefined): number | undefined =>
  setpoint?.setpointValue && Number(setpoint.setpointValue.value);

export function getHeatingUiState({ connection, spaceOperationMode, heating }: HeatPumpDetails): HeatingUiState {
  if (connection.state === 'DISCONNECTED') return 'OFFLINE';
  if (spaceOperationMode === 'COOLING') return 'COOLING';
  if (heating.loadShiftingActive || heating.standbyActive) return 'STANDBY';
  return heating.setting.power === 'OFF' ? 'OFF' : 'ACTIVE';
}

export function getHotWaterUiState({ connection, domesticHotWater: water }: HeatPumpDetails): HotWaterUiState {
  if (connection.state === 'DISCONNECTED') return 'OFFLINE';
  if (water.boostActive) return 'BOOST';
  if (water.manualOffActive) return 'OFF';
  return isStandbySetpoint(water.currentBlockSetpoint) ? 'STANDBY' : 'ACTIVE';
}

/** Lets the heat pump take the colours of a room. */
export const getHeatPumpColorState = (state: HeatingUiState | HotWaterUiState, value?: number): RoomColorState => ({
  isOffline: state === 'OFFLINE',
  isInStandby: state === 'STANDBY',
  setting: { power: state === 'OFF' ? 'OFF' : 'ON', temperature: { value }, isBoost: state === 'BOOST' },
});
