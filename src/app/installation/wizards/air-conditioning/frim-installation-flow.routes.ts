/*
 * Sets up the route of the installation flow. Its providers live in the injector of the route, so
 * the resolver, the guards and the components below it share one flow service and one tracking
 * service. Entering starts the view tracking, and leaving ends the flow before the tracking stops.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { startViewTrackingGuard, stopViewTrackingGuard } from '../../../background/monitoring/view-tracking.guards';
import { FrimDatadogRumService } from './flow/frim-datadog-rum.service';
import { FrimInstallationFlowLifecycleComponent } from './flow/frim-installation-flow-lifecycle.component';
import { FrimInstallationFlowComponent } from './flow/frim-installation-flow.component';
import { FrimInstallationFlowService } from './flow/frim-installation-flow.service';
import { FrimInstallationResolver } from './flow/frim-installation.resolver';

/** Runs before the tracking stops, so that feedback which is left by the phone's back button still names its device. */
function endFlowGuard(): boolean {
  // Guards run in the injector of their route, so this is the same instance that the steps use.
  inject(FrimInstallationFlowService).end();
  return true;
}

/**
 * The order in canDeactivate matters: the guards are called from left to right.
 */
export const frimInstallationFlowRoutes: Routes = [
  {
    path: '',
    component: FrimInstallationFlowLifecycleComponent,
    canActivate: [startViewTrackingGuard],
    canDeactivate: [endFlowGuard, stopViewTrackingGuard],
    providers: [FrimInstallationResolver, FrimInstallationFlowService, FrimDatadogRumService],
    data: { dataDogDomain: FrimDatadogRumService.DOMAIN_NAME },
    resolve: { installation: FrimInstallationResolver },
    children: [{ path: '', component: FrimInstallationFlowComponent }],
  },
];
