import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { resetEnergyReadingsStateGuard } from '../../tariffs';

/** The pages below "valtry" of the home screen. Each is a panel of its own. */
export const valtryPanelRoutes: Routes = [
  // The month
  {
    path: '',
    pathMatch: 'full',
    canActivate: [resetEnergyReadingsStateGuard],
    loadComponent: lazy(async () => (await import('./valtry-panel-lifecycle.component')).ValtryPanelLifecycleComponent),
  },

  // Its details, the cost simulator and the savings report
  {
    path: 'details',
    loadComponent: lazy(
      async () => (await import('../details/vly-details-lifecycle.component')).VlyDetailsLifecycleComponent,
    ),
  },
  {
    path: 'cost-simulator',
    loadComponent: lazy(
      async () =>
        (await import('../cost-simulator/cost-simulator-panel-lifecycle.component'))
          .CostSimulatorPanelLifecycleComponent,
    ),
  },
  {
    path: 'esr',
    data: { showDateSlider: true },
    loadComponent: lazy(
      async () => (await import('../savings/energy-savings-report.component')).EnergySavingsReportComponent,
    ),
  },
];
