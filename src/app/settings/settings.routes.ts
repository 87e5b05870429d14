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
    { path: 'home/people', loadChildren: lazy(async () => (await import('./people/people.routes')).peopleRoutes) },
    // The public page on deleting an account links here.
    {
      path: 'home/users',
      redirectTo: ({ queryParams }) => (queryParams['expand'] === 'true' ? 'home/people/me' : 'home/people'),
    },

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
