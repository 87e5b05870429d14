import { Route } from '@angular/router';
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const featureRoutes = lazy(() => import('./features.routes'));

/** Mounts the pages that the features have below a place. Their table is fetched when the address goes on from there. */
export const featurePages = (place: keyof FeatureRoutes): Route => ({
  path: '',
  canMatch: [(_, segments) => segments.length > 0],
  loadChildren: async () => (await featureRoutes()).routesAt(place),
});
