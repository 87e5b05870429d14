import { heatPumpWith, setpoint } from '../../../../testing/heat-pump';
import { HeatPumpHeatingDetails, HeatPumpTermination } from '../../../core/heat-pump/heat-pump';
import { getHeatingUiState } from '../../../core/heat-pump/heat-pump-ui-state';
import { nextBlockValue } from '../heat-pump-next-change.component';
import { heatingLine } from './heating-next-change.component';
import { Termination, canResume, terminationFor } from './manual-control';

type Heating = Partial<HeatPumpHeatingDetails>;

const ending = (type: HeatPumpTermination['type'], remainingTimeInSeconds = 700): HeatPumpTermination => ({
  type,
  remainingTimeInSeconds,
  resolvedTimeStamp: new Date(),
});
const blockIn = (hours: number): Heating => ({
  nextBlockStartTime: new Date(Date.now() + hours * 3_600_000).toISOString(),
});
const timer = (durationInSeconds: number): Termination => ({ type: 'TIMER', durationInSeconds });
const NEXT_BLOCK: Termination = { type: 'NEXT_TIME_BLOCK' };

it.each<[string, 'ON' | 'OFF', Heating, Termination | undefined, Termination]>([
  ['off', 'OFF', { manualControlTermination: ending('TIMER') }, timer(7200), { type: 'MANUAL' }],
  ['a running timer', 'ON', { manualControlTermination: ending('TIMER') }, timer(7200), timer(700)],
  ['a timer that has run out', 'ON', { manualControlTermination: ending('TIMER', 0) }, timer(7200), timer(7200)],
  ['a running block', 'ON', { manualControlTermination: ending('NEXT_TIME_BLOCK') }, timer(7200), NEXT_BLOCK],
  ['on after off', 'ON', { manualControlTermination: ending('MANUAL'), ...blockIn(3) }, timer(7200), timer(7200)],
  ['a block in 3 hours', 'ON', blockIn(3), undefined, NEXT_BLOCK],
  ['a block in 30 hours', 'ON', blockIn(30), NEXT_BLOCK, timer(3600)],
  ['no block', 'ON', {}, undefined, timer(3600)],
])('the end of manual control for %s', (_, power, heating, lastChosen, expected) => {
  expect(terminationFor({ power }, heatPumpWith({ heating }).heating, lastChosen)).toMatchObject(expected);
});

const SHIFTING: Heating = { loadShiftingActive: true, loadShiftingTermination: ending('TIMER') };

it.each<[Heating, string, boolean]>([
  [{}, 'SCHEDULE', false],
  [{ manualControlTermination: ending('TIMER'), roomGuidedModeActive: true }, 'MANUAL', true],
  [{ manualControlTermination: ending('MANUAL'), setting: { power: 'OFF' } }, 'OFF', true],
  [SHIFTING, 'ENERGY_SAVING', true],
  [{ ...SHIFTING, roomGuidedModeActive: true }, 'ROOM_GUIDED', false],
  [{ manualControlTermination: ending('TIMER'), standbyActive: true }, 'SCHEDULE', false],
])('line and resume button, case %#', (heating, line, hasButton) => {
  const heatPump = heatPumpWith({ heating });
  const uiState = getHeatingUiState(heatPump);
  expect([heatingLine(uiState, heatPump.heating), canResume(heatPump.heating, uiState)]).toEqual([line, hasButton]);
});

it('writes the value of the next block', () => {
  const setpoints = [setpoint('TARGET', '20.0'), setpoint('CUSTOM', '20.5'), setpoint('FALLBACK', '0.0'), null];
  expect(setpoints.map(nextBlockValue)).toEqual(['20°C', '20.5°C', 'Standby', undefined]);
});
