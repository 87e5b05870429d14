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
    {
      path: 'home/details',
      loadChildren: lazy(async () => (await import('./home-details/home-details.routes')).homeDetailsRoutes),
    },
    {
      path: 'services-consent',
      loadComponent: lazy(
        async () =>
          (await import('./home-details/settings-services-consent.component')).SettingsServicesConsentComponent,
      ),
    },
    {
      path: 'appearance',
      loadComponent: lazy(async () => (await import('./appearance/appearance.component')).AppearanceComponent),
    },

    // People and notifications
    {
      path: 'notifications',
      loadChildren: lazy(async () => (await import('./notifications/notifications.routes')).notificationsRoutes),
    },
    { path: 'home/people', loadChildren: lazy(async () => (await import('./people/people.routes')).peopleRoutes) },
    // The public page on deleting an account links here.
    {
      path: 'home/users',
      redirectTo: ({ queryParams }) => (queryParams['expand'] === 'true' ? 'home/people/me' : 'home/people'),
    },

    // Skills
  ],
  more: [{ path: '', loadChildren: lazy(async () => (await import('./more/more.routes')).FeatureMoreRoutes) }],
};
