import { FeatureRoutes } from '../core/features/feature-routes';

export const heatPumpRoutes: FeatureRoutes = {
  home: [
    // The panels of heating, hot water and cooling

    // Equira
  ],
  settings: [
    // The heat pump

    // Equira
  ],
  webView: [
    // Equira
  ],
};
