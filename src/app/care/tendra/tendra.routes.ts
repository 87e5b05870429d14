import { LoadChildren } from '@angular/router';
import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';

/** The shell hands in the heat pump's settings, to which its efficiency card leads. */
export const tendraRoutes = (heatPumpSettings: LoadChildren): FeatureRoutes => ({
  home: [
    {
      path: 'tendra',
      loadComponent: lazy(
        async () => (await import('./tnr-details-panel-lifecycle.component')).TnrDetailsPanelLifecycleComponent,
      ),
    },
    {
      path: 'tendra/heat-pump-settings',
      loadComponent: lazy(
        async () => (await import('../../ui-kit/panel/settings-panel.component')).SettingsPanelComponent,
      ),
      loadChildren: heatPumpSettings,
    },
  ],
  settings: [
    {
      path: 'skills/tendra',
      loadComponent: lazy(async () => (await import('./tendra-settings.component')).TendraSettingsComponent),
    },
  ],
});
