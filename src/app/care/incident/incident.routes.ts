/*
 * Decides for a requested diagnosis address whether to show it, redirect or leave. The order of
 * the checks matters: a flow that has not begun is started first, then a return from the
 * confirmation is refused, and only then are the answers used to find the screen that may be
 * shown.
 */
import { inject } from '@angular/core';
import { CanActivateFn, GuardResult } from '@angular/router';
import { map } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { urlStateRoutes } from '../../host/navigation/url-state-flow';
import { FlowWays } from '../flow/flow-ways.service';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { IncidentDetectionLeaveFlowGuard } from '../flow/leave-flow.guard';
import { IncidentDetectionFlowLifecycleComponent } from './incident-detection-flow-lifecycle.component';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';
import { IncidentScreen, reachableScreen } from './incident-states';

const log = (text: string): void => AppLogger.log('IncidentDetectionFlowGuard', text)();

const IncidentDetectionFlowGuard: CanActivateFn = ({ paramMap, queryParams }) => {
  const flow = inject(IncidentDetectionSelfFixService);
  const ways = inject(FlowWays);
  // Addresses may be in lower case. A missing parameter matches no screen, so it ends in a
  // redirect to INFORMATION.
  const target = paramMap.get('internalState')?.toUpperCase() ?? '';
  const show = (screen: IncidentScreen): GuardResult => {
    if (screen === target) return true;
    log(`Redirecting back to ${screen}`);
    return ways.redirect('incident-detection', screen, queryParams);
  };

  if (!flow.hasFlowStarted) {
    log('Starting Flow');
    // A fresh start has no answers yet, so it leads to INFORMATION whichever screen was asked for.
    // Any result other than true is handed to the router unchanged.
    return flow.startFlow(queryParams).pipe(map((result) => (result === true ? show('INFORMATION') : result)));
  }
  if (inject(IncidentDetectionFlowNavigator).preventBackNavigation && target !== 'CONFIRMATION') {
    log('User tried navigating back after reaching CONFIRMATION');
    return ways.closeFromGuard();
  }
  // For example, CONFIRMATION with only { hasHotWater: true } answered redirects to
  // HEATING_DIAGNOSIS.
  return show(reachableScreen(target, flow.diagnosisResult(), flow.homeHasHotWater()));
};

export const FeatureIncidentDetectionFlowRoutes = urlStateRoutes('INFORMATION', {
  component: IncidentDetectionFlowLifecycleComponent,
  canActivate: [IncidentDetectionFlowGuard],
  canDeactivate: [IncidentDetectionLeaveFlowGuard],
});
