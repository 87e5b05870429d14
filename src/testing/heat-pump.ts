/*
 * Builds heat pump details for tests by spreading a test's changes over a full set of defaults.
 * Heating and hot water merge one level deep, so a changed heating setting must bring its own
 * power and temperature.
 */
import { HeatPumpDetails, HeatPumpHeatingDetails, HeatPumpHotWaterDetails } from '../app/core/heat-pump/heat-pump';
import { HeatPumpSetpoint, HeatPumpSetpointType } from '../app/core/heat-pump/heat-pump-schedule';

/**
 * Both nested parts are taken out and added back as partials, so a change can name just one of
 * their fields.
 */
export type HeatPumpChanges = Partial<Omit<HeatPumpDetails, 'heating' | 'domesticHotWater'>> & {
  heating?: Partial<HeatPumpHeatingDetails>;
  /**
   * Merged into domesticHotWater under this shorter name.
   */
  water?: Partial<HeatPumpHotWaterDetails>;
};

/**
 * Given to heatPumpWith, this replaces the connection alone: heating still reads ON at 21°.
 */
export const OFFLINE: HeatPumpChanges = { connection: { state: 'DISCONNECTED' } };

/**
 * The value stays text, so '50.0' keeps its decimal.
 */
export const setpoint = (setpointType: HeatPumpSetpointType, value: string): HeatPumpSetpoint => ({
  setpointType,
  setpointValue: { value, valueType: 'TEMPERATURE_C' },
});

/** A heat pump that follows its schedules: rooms to 21°, and a tank of 47.5° to 50°. */
export const heatPumpWith = ({ heating, water, ...rest }: HeatPumpChanges = {}): HeatPumpDetails => ({
  connection: { state: 'CONNECTED' },
  spaceOperationMode: 'HEATING',
  supportsCalculatingEnergyEfficiency: true,
  ...rest,
  heating: {
    available: true,
    setting: { power: 'ON', temperature: { value: 21 } },
    loadShiftingActive: false,
    standbyActive: false,
    roomGuidedModeActive: false,
    showRoomGuidedModeNotification: false,
    ...heating,
  },
  domesticHotWater: {
    available: true,
    boostActive: false,
    manualOffActive: false,
    currentBlockSetpoint: setpoint('TARGET', '50.0'),
    currentTemperatureInCelsius: 47.5,
    ...water,
  },
});
