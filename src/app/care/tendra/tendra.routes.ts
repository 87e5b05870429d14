import { Route } from '@angular/router';
import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';

/** The shell hands in the heat pump's settings, to which its efficiency card leads, and the panel that shows them. */
export const tendraRoutes = (heatPumpSettings: Route): FeatureRoutes => ({
  home: [
    {
      path: 'tendra',
      loadComponent: lazy(
        async () => (await import('./tnr-details-panel-lifecycle.component')).TnrDetailsPanelLifecycleComponent,
      ),
    },
    { ...heatPumpSettings, path: 'tendra/heat-pump-settings' },
  ],
  settings: [
    {
      path: 'skills/tendra',
      loadComponent: lazy(async () => (await import('./tendra-settings.component')).TendraSettingsComponent),
    },
  ],
});
