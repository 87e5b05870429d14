import { LoadChildren } from '@angular/router';
import { lazy } from '../../base/lazy';
import { FeatureRoutes } from '../../core/features/feature-routes';

/** The places of Valtry's settings. The shell hands in the pages of other features that open from Valtry. */
export function valtrySettingsMounts(pages: { reminder: LoadChildren; schedules: LoadChildren }): FeatureRoutes {
  const loadChildren = lazy(async () =>
    (await import('./valtry-settings.routes')).valtrySettingsRoutes(pages.reminder),
  );
  return {
    home: [
      {
        path: 'valtry/settings',
        loadComponent: lazy(async () => (await import('./vly-settings-panel.component')).VlySettingsPanelComponent),
        loadChildren,
      },
      {
        path: 'valtry/smart-schedule-settings',
        loadComponent: lazy(
          async () => (await import('../../ui-kit/panel/settings-panel.component')).SettingsPanelComponent,
        ),
        loadChildren: pages.schedules,
      },
    ],
    // The phone app opens the settings by the last two names. A redirect would disturb its stack.
    settings: ['skills/valtry', 'valtry', 'insightful-reports'].map((path) => ({ path, loadChildren })),
  };
}
