import { HeatPumpDetails, HeatPumpHeatingDetails, HeatPumpManualControl } from '../../../core/heat-pump/heat-pump';
import { HeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { persistedJson } from '../../../core/stored-items/persisted-json';
import { TemperatureInputService, endFromNow, isOver } from '../../../home';

export type Setting = HeatPumpManualControl['setting'];
export type Termination = HeatPumpManualControl['termination'];

const DEFAULT_TERMINATION: Termination = { type: 'TIMER', durationInSeconds: 3600 };
const DAY_MS = 86_400_000;
const HEAT_PUMP_HEATING_LAST_TERMINATION_KEY = 'heatPumpHeatingLastTermination';

/** The end that the user last chose for manual control. */
export const injectLastTermination = () => persistedJson<Termination>(HEAT_PUMP_HEATING_LAST_TERMINATION_KEY);

/** The setting as the slider stands: its lowest position switches off. */
export const sliderSetting = (slider: TemperatureInputService): Setting => ({
  power: slider.isAtOffValue() ? 'OFF' : 'ON',
  temperature: slider.getCurrentTemperatureObject(),
});

export const isSettingChange = (before: Setting, after: Setting): boolean =>
  before.power !== after.power || (after.power === 'ON' && before.temperature?.value !== after.temperature?.value);

/** Off lasts until the user resumes. A running end goes on. Otherwise the last chosen one holds, or the next block. */
export function terminationFor(
  { power }: Setting,
  { manualControlTermination: running, nextBlockStartTime: nextBlock }: HeatPumpHeatingDetails,
  lastChosen: Termination | undefined,
): Termination {
  if (power === 'OFF') return { type: 'MANUAL' };
  if (running && running.type !== 'MANUAL' && !isOver(running.remainingTimeInSeconds, running.resolvedTimeStamp))
    return { type: running.type, durationInSeconds: running.remainingTimeInSeconds };
  if (lastChosen?.type === 'TIMER') return lastChosen;
  const isNextBlockNear = !!nextBlock && Date.parse(nextBlock) - Date.now() < DAY_MS;
  return isNextBlockNear ? { type: 'NEXT_TIME_BLOCK' } : DEFAULT_TERMINATION;
}

/**
 * The heat pump as it will be once it has carried out the change. What its schedule will set, only the backend knows.
 */
export function heatPumpAfter(heatPump: HeatPumpDetails, manualControl: HeatPumpManualControl | null): HeatPumpDetails {
  const { heating } = heatPump;
  if (!manualControl) return { ...heatPump, heating: { ...heating, manualControlTermination: null } };
  const { setting, termination } = manualControl;
  const end = endFromNow(termination.type, termination.durationInSeconds, heating.nextBlockStartTime);
  const manualControlTermination = { type: termination.type, ...end, resolvedTimeStamp: new Date() };
  return {
    ...heatPump,
    heating: { ...heating, setting, standbyActive: false, loadShiftingActive: false, manualControlTermination },
  };
}

export const canResume = (heating: HeatPumpHeatingDetails, uiState: HeatingUiState): boolean =>
  (!!heating.manualControlTermination && (uiState === 'ACTIVE' || uiState === 'OFF')) ||
  (heating.loadShiftingActive && !heating.roomGuidedModeActive);
