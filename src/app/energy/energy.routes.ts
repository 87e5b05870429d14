import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const energyRoutes: FeatureRoutes = {
  home: [
    // The Valtry panel
    { path: 'valtry', loadChildren: lazy(async () => (await import('./panel/valtry.routes')).valtryPanelRoutes) },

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
