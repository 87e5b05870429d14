import { FeatureRoutes } from '../core/features/feature-routes';

export const energyRoutes: FeatureRoutes = {
  home: [
    // The Valtry panel

    // Heating activity

    // The climate report
  ],
  settings: [
    // Valtry's settings
  ],
  webView: [
    // The climate report
  ],
};
