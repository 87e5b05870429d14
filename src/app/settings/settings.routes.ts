import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

export const settingsPages: FeatureRoutes = {
  settings: [
    // Rooms and devices
    {
      path: 'home/rooms-and-devices',
      loadChildren: lazy(
        async () => (await import('./rooms-and-devices/rooms-and-devices.routes')).roomsAndDevicesRoutes,
      ),
    },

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
