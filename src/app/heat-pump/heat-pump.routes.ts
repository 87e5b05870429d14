import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const heatPumpRoutes: FeatureRoutes = {
  home: [
    // The panels of heating, hot water and cooling
    {
      path: 'heat-pump',
      loadChildren: lazy(async () => (await import('./panels/heat-pump-panel.routes')).FeatureHeatPumpRoutes),
    },

    // Equira
  ],
  settings: [
    // The heat pump
    {
      path: 'home/heat-pump',
      loadChildren: lazy(
        async () => (await import('./settings/heat-pump-settings.routes')).FeatureHeatPumpSettingsRoutes,
      ),
    },

    // Equira
  ],
  webView: [
    // Equira
  ],
};
