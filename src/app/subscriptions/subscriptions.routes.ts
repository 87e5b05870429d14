import { FeatureRoutes } from '../core/features/feature-routes';

export const subscriptionRoutes: FeatureRoutes = {
  home: [
    // The offer and its paywall

    // Popups and the Velino overview
  ],
  settings: [
    // The subscription's status

    // The Velino overview
  ],
};
