import { inject } from '@angular/core';
import { CanActivateFn, CanMatchFn } from '@angular/router';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { INSTALLATION_FLOW_STATES, InstallationFlowState } from './installation-flow-state';
import { InstallationFlowService } from './installation-flow.service';
import { AFTER_STEPS, stateToShow } from './state-rules';

export const InstallationFlowEntryGuard: CanActivateFn = ({ paramMap }) => {
  const serialNumber = paramMap.get('deviceSerialNumber')?.toUpperCase() ?? '';
  inject(InstallationFlowService).initializeInstallation(serialNumber);
  inject(InstallationDatadogRumService).initializeMdc({ device: { serialNumber }, system: {} });
  return true;
};

export const InstallationStateMatcher: CanMatchFn = (_route, [segment]) =>
  INSTALLATION_FLOW_STATES.some((state) => state === segment?.path);

export const InstallationStateGuard: CanActivateFn = ({ params }, { url }) => {
  const flow = inject(InstallationFlowService);
  const wanted: InstallationFlowState = params['internalState'];
  const shown = stateToShow(wanted, flow.hasFlowStarted, (selector) => flow.verdictIn(selector));
  flow.hasFlowStarted = true;
  flow.hasBeenLedToSteps &&= AFTER_STEPS.includes(wanted);
  inject(InstallationDatadogRumService).setUiState(wanted);
  return shown === wanted || flow.states.redirect(url, shown);
};

/** The player can be opened by its address, too, and the states that it leads to then belong to a running flow. */
export const instructionPlayerGuard: CanActivateFn = () => {
  inject(InstallationFlowService).hasFlowStarted = true;
  inject(InstallationDatadogRumService).setUiState('INSTRUCTIONS_FLOW');
  return true;
};
