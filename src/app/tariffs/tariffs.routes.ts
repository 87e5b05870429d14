import { FeatureRoutes } from '../core/features/feature-routes';

export const tariffRoutes: FeatureRoutes = {
  home: [
    // Prices

    // Readings

    // The tariff of Equira
  ],
  settings: [
    // The link to the account
  ],
};
