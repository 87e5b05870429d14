import { CompatibilityStatus } from '../data/catalogue-system';
import { InstallationFlowState } from './installation-flow-state';

export type SelectorState = 'SYSTEM_SELECTOR' | 'BOILER_SELECTOR' | 'HEAT_PUMP_SELECTOR';

/** The screen that follows a pick in each selector. */
export const VERDICT_STATES: Record<SelectorState, Record<CompatibilityStatus, InstallationFlowState>> = {
  SYSTEM_SELECTOR: {
    COMPATIBLE: 'SYSTEM_CONFIRMATION',
    COMPATIBLE_WITH_YELLOW_FLAG: 'SYSTEM_WITH_YELLOW_FLAGS',
    INCOMPATIBLE: 'SYSTEM_INCOMPATIBLE',
  },
  BOILER_SELECTOR: {
    COMPATIBLE: 'BOILER_CONFIRMATION',
    COMPATIBLE_WITH_YELLOW_FLAG: 'BOILER_WITH_YELLOW_FLAGS',
    INCOMPATIBLE: 'BOILER_INCOMPATIBLE',
  },
  HEAT_PUMP_SELECTOR: {
    COMPATIBLE: 'HEAT_PUMP_CONFIRMATION',
    COMPATIBLE_WITH_YELLOW_FLAG: 'HEAT_PUMP_CONFIRMATION',
    INCOMPATIBLE: 'HEAT_PUMP_INCOMPATIBLE',
  },
};

/** From these screens, going back leads to the steps again. */
export const AFTER_STEPS: readonly InstallationFlowState[] = ['INSTRUCTIONS_HELP', 'INSTALLATION_COMPLETE', 'FEEDBACK'];

const OPEN_FROM_OUTSIDE: InstallationFlowState[] = ['OVERVIEW_WITH_TEMP_SENSOR', 'INSTALLATION_COMPLETE', 'FEEDBACK'];

/** The state to show when an address asks for `wanted`. `verdictIn` tells the verdict on a selector's current pick. */
export function stateToShow(
  wanted: InstallationFlowState,
  hasFlowStarted: boolean,
  verdictIn: (selector: SelectorState) => CompatibilityStatus | undefined,
): InstallationFlowState {
  if (!hasFlowStarted) return OPEN_FROM_OUTSIDE.includes(wanted) ? wanted : 'OVERVIEW';
  const selector = (Object.keys(VERDICT_STATES) as SelectorState[]).find((name) =>
    Object.values(VERDICT_STATES[name]).includes(wanted),
  );
  if (!selector) return wanted;
  // The history still holds the verdicts on earlier picks. With the current pick on it, such a screen would let a
  // system be confirmed that does not fit, or delete the instructions of one that does.
  const verdict = verdictIn(selector);
  return verdict && VERDICT_STATES[selector][verdict] === wanted ? wanted : selector;
}
