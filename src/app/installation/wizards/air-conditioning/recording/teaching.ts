/*
 * Holds the rules for teaching a mode as pure functions: which temperatures a unit allows, which
 * state a run amounts to and how it looks after a restart.
 */
import { AcModeRecordingRun, RemoteControlUnit } from '../../../../core/devices/frim-installation';

export type TeachModeState =
  | 'TEMPERATURE_SELECTION'
  | 'AC_REMOTE_PREPARATION'
  | 'RECORDING_INSTRUCTION'
  | 'RECORDING_COMMANDS'
  | 'RECORDING_COMPLETED'
  | 'RECORDING_FAILED';

export const TEMPERATURE_RANGES = {
  CELSIUS: { min: 15, max: 30, sign: '°C' },
  FAHRENHEIT: { min: 59, max: 86, sign: '°F' },
};

/**
 * Both bounds count: 15 and 30 are valid in Celsius, 31 is not. NaN fails the comparisons and is
 * invalid.
 */
export const isValidTemperature = (value: number | undefined, unit: RemoteControlUnit): boolean =>
  value !== undefined && value >= TEMPERATURE_RANGES[unit].min && value <= TEMPERATURE_RANGES[unit].max;

/** -1 while no step has failed. */
export const firstFailedStep = ({ steps }: AcModeRecordingRun): number =>
  steps.findIndex(({ recordingState }) => recordingState === 'FAILED');

export function stateOfRun(run: AcModeRecordingRun): TeachModeState {
  // A failure outweighs the rest: FINISHED, FAILED, WAITING is a failed run although one step
  // still waits.
  if (firstFailedStep(run) >= 0) return 'RECORDING_FAILED';
  // A run without steps counts as completed, because every holds for an empty list.
  return run.steps.every(({ recordingState }) => recordingState === 'FINISHED')
    ? 'RECORDING_COMPLETED'
    : 'RECORDING_COMMANDS';
}

/** The run as it stands when one step, or without `index` every step, is recorded anew. */
export const restarted = ({ steps }: AcModeRecordingRun, index?: number): AcModeRecordingRun => ({
  steps: steps.map((step, at) => (index === undefined || at === index ? { ...step, recordingState: 'WAITING' } : step)),
});
