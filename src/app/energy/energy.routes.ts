/*
 * Lists the energy feature's routes in two groups, home and webView. The Valtry panel and the
 * heating activity sit behind dynamic imports, which keeps their code out of this module's static
 * imports; the climate report adds one route to each group.
 */
import { lazy } from '../base/lazy';
import { FeatureRoutes } from '../core/features/feature-routes';
import { climateReportRoutes } from './climate-report/climate-report.routes';

export const energyRoutes: FeatureRoutes = {
  home: [
    // The Valtry panel
    { path: 'valtry', loadChildren: lazy(async () => (await import('./panel/valtry.routes')).valtryPanelRoutes) },

    // Heating activity
    {
      path: 'system-insights/heating-activity',
      loadComponent: lazy(
        async () =>
          (await import('./heating-activity/heating-activity-lifecycle.component')).HeatingActivityLifecycleComponent,
      ),
    },

    // The climate report
    climateReportRoutes.panel,
  ],
  webView: [
    // The climate report
    climateReportRoutes.page,
  ],
};
