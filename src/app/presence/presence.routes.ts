import { Route } from '@angular/router';
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';
import { askedBeforeLeft } from '../host/navigation/can-deactivate.guard';

const airComfortPage = (path: string): Route => ({
  path,
  loadComponent: lazy(async () => (await import('./air-comfort/air-comfort-skill.component')).AirComfortSkillComponent),
});
const optIn = lazy(() => import('./opt-in/opt-in.routes'));

export const presenceRoutes: FeatureRoutes = {
  home: [
    {
      path: 'geofencing',
      loadComponent: lazy(
        async () => (await import('./panel/geofencing-panel-lifecycle.component')).GeofencingPanelLifecycleComponent,
      ),
    },
    {
      path: 'air-comfort',
      loadComponent: lazy(
        async () =>
          (await import('./air-comfort/air-comfort-panel-lifecycle.component')).AirComfortPanelLifecycleComponent,
      ),
    },
  ],
  settings: [
    {
      path: 'skills/geofencing',
      children: [
        {
          path: '',
          loadComponent: lazy(
            async () => (await import('./settings/geofencing-settings.component')).GeofencingSettingsComponent,
          ),
        },
        askedBeforeLeft({
          path: 'home-area',
          loadComponent: lazy(async () => (await import('./settings/home-area.component')).HomeAreaComponent),
        }),
        {
          path: 'home-wifi-detection',
          loadComponent: lazy(
            async () => (await import('./settings/home-wifi-detection.component')).HomeWifiDetectionComponent,
          ),
        },
      ],
    },
    airComfortPage('air-comfort'),
    airComfortPage('skills/air-comfort'),
  ],
  webView: [
    {
      path: 'setup/geofencing',
      data: { isFullScreen: true, isInitialSetup: false },
      loadChildren: async () => (await optIn()).laterOptInRoutes,
    },
    {
      path: 'initial-setup/mobile-app/geofencing-selection',
      data: { isFullScreen: true },
      loadChildren: async () => (await optIn()).initialOptInRoutes,
    },
  ],
};
