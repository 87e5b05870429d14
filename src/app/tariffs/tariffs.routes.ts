import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const tariffRoutes: FeatureRoutes = {
  home: [
    // Prices

    // Readings

    // The tariff of Equira
  ],
  settings: [
    // The link to the account
    {
      path: 'home/electricity-tariff',
      loadChildren: lazy(async () => (await import('./settings/tariff-settings.routes')).FeatureTariffSettingsRoutes),
    },
  ],
};
