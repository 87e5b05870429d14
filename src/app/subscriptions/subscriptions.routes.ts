import { FeatureRoutes } from '../core/features/feature-routes';
import { promotionPanels } from './promotion-routes';

export const subscriptionRoutes: FeatureRoutes = {
  home: [
    // The offer and its paywall

    // Popups and the Velino overview
    ...promotionPanels,
  ],
  settings: [
    // The subscription's status
  ],
};
