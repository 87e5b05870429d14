/*
 * Lists the tariff routes, split into those of the home and those of the settings. Most are given
 * as dynamic imports, so this table does not pull in the code of their pages itself. The route of
 * the editor is the exception: it is imported statically.
 */
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';
import { tariffEditorPanelRoute } from './editor/tariff-editor.routes';

export const tariffRoutes: FeatureRoutes = {
  home: [
    {
      path: 'tariff/hourly/prices',
      loadComponent: lazy(
        async () =>
          (await import('./prices/hourly-electricity-prices-panel-lifecycle.component'))
            .HourlyElectricityPricesPanelLifecycleComponent,
      ),
    },

    // Readings
    {
      path: 'energy-readings',
      loadChildren: lazy(async () => (await import('./readings/readings.routes')).energyReadingsRoutes),
    },

    // The tariff of Equira
    tariffEditorPanelRoute,
  ],
  settings: [
    // The link to the account
    {
      path: 'home/electricity-tariff',
      loadChildren: lazy(async () => (await import('./settings/tariff-settings.routes')).FeatureTariffSettingsRoutes),
    },
  ],
};
