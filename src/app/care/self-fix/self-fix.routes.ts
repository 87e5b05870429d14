/*
 * Builds the guide's routes and decides on entry whether the state in the address may be shown.
 * The first entry starts the flow and waits for it before judging the target. Later entries are
 * checked against `preventBackNavigation`, which `SelfFixFlowService` sets on completion, and then
 * against the known screens. Each refusal is a redirect to the first step or a closing of the
 * flow.
 */
import { inject } from '@angular/core';
import { CanActivateFn, GuardResult } from '@angular/router';
import { map } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { urlStateRoutes } from '../../host/navigation/url-state-flow';
import { FlowWays } from '../flow/flow-ways.service';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { IncidentDetectionLeaveFlowGuard } from '../flow/leave-flow.guard';
import { SelfFixFlowLifecycleComponent } from './self-fix-flow-lifecycle.component';
import { SelfFixFlowService } from './self-fix-flow.service';
import { SELF_FIX_SCREENS } from './self-fix-states';

/**
 * `AppLogger.log` returns a function, and the second pair of brackets calls it.
 */
const log = (text: string): void => AppLogger.log('SelfFixFlowGuard', text)();

const SelfFixFlowGuard: CanActivateFn = ({ paramMap, queryParams }) => {
  const flow = inject(IncidentDetectionSelfFixService);
  const ways = inject(FlowWays);
  // `power_check` becomes `POWER_CHECK`, as the screens are named. A missing parameter gives an
  // empty text, which matches no screen and so leads to the first step.
  const target = paramMap.get('internalState')?.toUpperCase() ?? '';
  // Hands the query parameters on, so that they outlive the redirect.
  const toFirstStep = (): GuardResult => ways.redirect('self-fix', 'POWER_CHECK', queryParams);
  const showTarget = (): GuardResult => {
    if (SELF_FIX_SCREENS.some((screen) => screen === target)) return true;
    log(`User tried navigating to an unsupported state: ${target}`);
    return toFirstStep();
  };

  if (!flow.hasFlowStarted) {
    log('Starting Flow');
    // An address alone does not end an open incident, so it must not say that all is done.
    const isPremature = (): boolean => target === 'SELF_FIX_COMPLETED' && !!flow.incident();
    // `isPremature` is a function so that the incident is read only after `startFlow` has emitted,
    // not before it is called.
    return flow.startFlow(queryParams, true).pipe(map(() => (isPremature() ? toFirstStep() : showTarget())));
  }
  // Both closing screens stay open to the user after completion, or the guard would close the flow
  // on the way to `SELF_FIX_COMPLETED` itself.
  const isEnd = target === 'SELF_FIX_COMPLETED' || target === 'CONTACT_INSTALLER';
  if (inject(SelfFixFlowService).preventBackNavigation && !isEnd) {
    log('User tried navigating back after reaching SELF_FIX_COMPLETED or CONTACT_INSTALLER');
    return ways.closeFromGuard();
  }
  return showTarget();
};

export const FeatureSelfFixFlowRoutes = urlStateRoutes('POWER_CHECK', {
  component: SelfFixFlowLifecycleComponent,
  canActivate: [SelfFixFlowGuard],
  canDeactivate: [IncidentDetectionLeaveFlowGuard],
});
