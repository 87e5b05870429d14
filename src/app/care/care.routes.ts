/*
 * Places the routes of both incident flows under the home key.
 */
import { FeatureRoutes } from '../core/features/feature-routes';
import { incidentFlowRoutes } from './flow/flow.routes';

export const careRoutes: FeatureRoutes = { home: incidentFlowRoutes };
