import { FeatureRoutes } from '../core/features/feature-routes';

export const careRoutes: FeatureRoutes = {
  home: [
    // The flows of an incident

    // The Tendra page
  ],
  settings: [
    // Tendra's settings
  ],
};
