import { CompatibilityStatus } from '../data/catalogue-system';
import { InstallationFlowState } from './installation-flow-state';
import { stateToShow } from './state-rules';

const { Compatible, CompatibleWithYellowFlag, Incompatible } = CompatibilityStatus;

it.each<[InstallationFlowState, InstallationFlowState]>([
  ['SYSTEM_SELECTOR', 'OVERVIEW'],
  ['OVERVIEW_WITH_TEMP_SENSOR', 'OVERVIEW_WITH_TEMP_SENSOR'],
  ['INSTALLATION_COMPLETE', 'INSTALLATION_COMPLETE'],
  ['FEEDBACK', 'FEEDBACK'],
])('shows for %s, opened from outside, %s', (wanted, shown) => {
  expect(stateToShow(wanted, false, () => Compatible)).toBe(shown);
});

it.each<[InstallationFlowState, CompatibilityStatus | undefined, InstallationFlowState]>([
  ['CHECK_POWER', undefined, 'CHECK_POWER'],
  ['HEAT_PUMP_CONFIRMATION', CompatibleWithYellowFlag, 'HEAT_PUMP_CONFIRMATION'],
  ['SYSTEM_CONFIRMATION', Incompatible, 'SYSTEM_SELECTOR'],
  ['SYSTEM_INCOMPATIBLE', Compatible, 'SYSTEM_SELECTOR'],
  ['BOILER_INCOMPATIBLE', undefined, 'BOILER_SELECTOR'],
])('shows for %s with a pick that is %s the state %s', (wanted, verdict, shown) => {
  expect(stateToShow(wanted, true, () => verdict)).toBe(shown);
});
