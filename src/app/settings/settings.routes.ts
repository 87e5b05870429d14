import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const settingsPages: FeatureRoutes = {
  settings: [
    // Rooms and devices

    // The home

    // People and notifications

    // Skills
  ],
  more: [
    {
      path: '',
      pathMatch: 'full',
      loadComponent: lazy(async () => (await import('./more/more.component')).MoreComponent),
    },
  ],
};
