/*
 * Loads the child routes of each flow on demand. The two paths must match the names in FLOWS, by
 * which FlowWays recognises the URL of a flow.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';

export const incidentFlowRoutes: Routes = [
  {
    path: 'incident-detection',
    loadChildren: lazy(async () => (await import('../incident/incident.routes')).FeatureIncidentDetectionFlowRoutes),
  },
  {
    path: 'self-fix',
    loadChildren: lazy(async () => (await import('../self-fix/self-fix.routes')).FeatureSelfFixFlowRoutes),
  },
];
