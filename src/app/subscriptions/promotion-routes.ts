/*
 * Puts the popups and the Velino overview under their own addresses and loads their route lists
 * when one of them is visited.
 */
import { Routes } from '@angular/router';
import { lazy } from '../base/lazy';

/**
 * Four of the paths below share this one import and differ in the list they take from it.
 */
const popups = lazy(() => import('./popups/popups.routes'));
const overview = lazy(() => import('./velino-overview/velino-overview.routes'));

export const promotionPanels: Routes = [
  { path: 'zv-reverse-trial', loadChildren: async () => (await popups()).FeatureReverseTrialRoutes },
  { path: 'zv-twelve-months-trial', loadChildren: async () => (await popups()).FeatureTwelveMonthsTrialRoutes },
  { path: 'last-resort-trial', loadChildren: async () => (await popups()).FeatureLastResortTrialRoutes },
  { path: 'new-in-app', loadChildren: async () => (await popups()).FeatureNewInAppRoutes },
  { path: 'velino-overview', loadChildren: async () => (await overview()).FeatureVelinoOverviewRoutes },
];
