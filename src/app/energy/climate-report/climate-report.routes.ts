import { Route } from '@angular/router';
import { AnalyticsConsentGuard } from '../../background/consent/analytics-consent.guard';
import { lazy } from '../../base/lazy';
import { stackRouterActivationGuard } from '../../host/navigation/stack-router-activation.guard';

const PATH = 'zoneV2/:zoneId/climate-report';

/** A browser shows the report as a panel over the home screen, the phone app as a page without the home screen. */
export const climateReportRoutes: Record<'panel' | 'page', Route> = {
  panel: {
    path: PATH,
    canMatch: [() => !location.pathname.includes('/web-view/')],
    loadComponent: lazy(
      async () => (await import('./page/climate-report-lifecycle.component')).ClimateReportLifecycleComponent,
    ),
  },
  page: {
    path: `home/${PATH}`,
    canActivate: [stackRouterActivationGuard, AnalyticsConsentGuard],
    data: { isFullScreen: true },
    loadComponent: lazy(async () => (await import('./page/climate-report.component')).ClimateReportComponent),
  },
};
