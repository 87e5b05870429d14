/*
 * Hangs the heat pump's panel below the home routes and its settings below the settings routes,
 * each behind a dynamic import of its own.
 */
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const heatPumpRoutes: FeatureRoutes = {
  home: [
    {
      path: 'heat-pump',
      loadChildren: lazy(async () => (await import('./panels/heat-pump-panel.routes')).FeatureHeatPumpRoutes),
    },
  ],
  settings: [
    {
      path: 'home/heat-pump',
      loadChildren: lazy(
        async () => (await import('./settings/heat-pump-settings.routes')).FeatureHeatPumpSettingsRoutes,
      ),
    },
  ],
};
