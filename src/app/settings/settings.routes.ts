/*
 * Maps the paths of the settings pages to the code behind them, in two lists keyed `settings` and
 * `more`. Apart from the redirect, an entry hands `lazy` a function with a dynamic import, so the
 * module of a page is asked for when that function runs and not when this table is read. An entry
 * with `loadChildren` brings a route list of its own, one with `loadComponent` a single page.
 */
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';

/**
 * The `flatMap` at the end of `settings` yields four entries, two for each prefix. The paths with
 * and without "skills/" load the same child routes, so a page added to that block gets both
 * addresses.
 */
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
      // Query values are strings, hence the comparison with 'true': `?expand=true` leads to
      // 'home/people/me', while `?expand=1` or no query leads to 'home/people'. Neither target
      // starts with a slash, so the redirect replaces just the part of the address that this route
      // has matched.
      redirectTo: ({ queryParams }) => (queryParams['expand'] === 'true' ? 'home/people/me' : 'home/people'),
    },

    // Skills
    {
      path: 'skills/holiday-mode',
      loadComponent: lazy(
        async () => (await import('./skills/holiday/holiday-mode-settings.component')).HolidayModeSettingsComponent,
      ),
    },
    {
      path: 'skills/adaptive-heating',
      loadComponent: lazy(
        async () =>
          (await import('./skills/adaptive-heating/adaptive-heating-settings.component'))
            .AdaptiveHeatingSettingsComponent,
      ),
    },
    {
      path: 'weather-adaptation',
      loadComponent: lazy(
        async () =>
          (await import('./skills/weather/weather-adaptation-skill.component')).WeatherAdaptationSkillComponent,
      ),
    },
    // The phone app opens the next two pages without "skills/". A redirect would disturb its stack.
    ...['skills/', ''].flatMap((prefix) => [
      {
        path: `${prefix}open-window-detection`,
        loadChildren: lazy(async () => (await import('./skills/open-window/open-window.routes')).openWindowRoutes),
      },
      {
        path: `${prefix}flow-temperature-optimization`,
        loadChildren: lazy(
          async () => (await import('./skills/flow-temperature/flow-temperature.routes')).flowTemperatureRoutes,
        ),
      },
    ]),
  ],
  more: [{ path: '', loadChildren: lazy(async () => (await import('./more/more.routes')).FeatureMoreRoutes) }],
};
