/*
 * Builds Equira's routes for the home screen, the settings and the web view. All three share one
 * set of settings routes, which is told by a flag whether it sits in the settings menu.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';
import { heatPumpNeededGuard } from '../heat-pump-needed.guard';

/**
 * The import yields a function and not finished routes, because they depend on the tariff editor
 * and the flag.
 */
const settingsRoutes = lazy(async () => (await import('./settings/equira-settings.routes')).equiraSettingsRoutes);

/** The shell hands in the tariff editor, which belongs to another feature. */
export function equiraRoutes(tariffEditor: Routes): FeatureRoutes {
  // Gives back a loader, so nothing is imported until the router asks for the children. Only the
  // `settings` branch passes true.
  const settings = (isInMenu: boolean) => async () => (await settingsRoutes())(tariffEditor, isInMenu);
  const FeatureEquiraHpRoutes: Routes = [
    {
      path: 'overview',
      loadComponent: lazy(
        async () =>
          (await import('./overview/equira-hp-overview-panel-lifecycle.component'))
            .EquiraHpOverviewPanelLifecycleComponent,
      ),
    },
    {
      path: 'settings',
      loadComponent: lazy(
        async () => (await import('../../ui-kit/panel/settings-panel.component')).SettingsPanelComponent,
      ),
      loadChildren: settings(false),
    },
  ];
  // In the web view the bare path leads to `settings`. It needs `pathMatch: 'full'`, since an
  // empty path is a prefix of every URL and would also catch `subscription-details`.
  return {
    home: [{ path: 'equira/hp', canActivate: [heatPumpNeededGuard], children: FeatureEquiraHpRoutes }],
    settings: [{ path: 'skills/equira-hp', canActivate: [heatPumpNeededGuard], loadChildren: settings(true) }],
    webView: [
      {
        path: 'equira/hp',
        loadComponent: lazy(async () => (await import('./settings/equira-web-view.component')).EquiraWebViewComponent),
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'settings' },
          { path: 'settings', loadChildren: settings(false) },
          {
            path: 'subscription-details',
            data: { isFullScreen: true },
            loadComponent: lazy(
              async () => (await import('./settings/equira-subscription.component')).EquiraSubscriptionComponent,
            ),
          },
        ],
      },
    ],
  };
}
