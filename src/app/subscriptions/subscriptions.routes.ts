/*
 * Places the subscription pages in the application: the offers and popups under home, the status
 * pages under settings, and an upselling page for the web view. Apart from the popups, the route
 * files listed here are imported on demand.
 */
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';
import { promotionPanels } from './promotion-routes';

/**
 * Shared by four routes, each of which picks its own export from the one module.
 */
const paywallRoutes = lazy(() => import('./paywall.routes'));

export const subscriptionRoutes: FeatureRoutes = {
  home: [
    // The offer and its paywall
    { path: 'sorvo', loadChildren: async () => (await paywallRoutes()).FeatureZvPaywallRoutes },
    { path: 'velino', loadChildren: async () => (await paywallRoutes()).FeatureVelinoPaywallRoutes },

    // Popups and the Velino overview
    ...promotionPanels,
  ],
  settings: [
    // The subscription's status
    { path: 'skills/sorvo', loadChildren: async () => (await paywallRoutes()).sorvoSettingsRoutes },
    { path: 'skills/velino', loadChildren: async () => (await paywallRoutes()).velinoSettingsRoutes },
  ],
  webView: [
    {
      path: 'valtry/zv-upselling',
      loadChildren: lazy(async () => (await import('./upselling/upselling.routes')).zvUpsellingRoutes),
    },
  ],
};
