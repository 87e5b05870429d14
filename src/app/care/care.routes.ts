import { FeatureRoutes } from '../core/features/feature-routes';
import { incidentFlowRoutes } from './flow/flow.routes';

export const careRoutes: FeatureRoutes = {
  home: [
    // The flows of an incident
    ...incidentFlowRoutes,

    // The Tendra page
  ],
  settings: [
    // Tendra's settings
  ],
};
