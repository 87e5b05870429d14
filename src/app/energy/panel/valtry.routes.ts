import { inject } from '@angular/core';
import { CanActivateFn, Routes } from '@angular/router';
import { map } from 'rxjs';
import { lazy } from '../../base/lazy';
import { hasValtry } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { resetEnergyReadingsStateGuard } from '../../tariffs';

/** A home without the subscription is led to the locked panel, which offers it. */
const hasValtryGuard: CanActivateFn = () => {
  const stackRouter = inject(StackRouter);
  const panelPath = inject(NavigationHelper).valtryMainPath();
  return inject(HomeFacade).firstHomeOrFailure$.pipe(
    map((home) => (!!home && hasValtry(home)) || stackRouter.popInsideGuardAndRedirect([panelPath])),
  );
};

/** The pages below "valtry" of the home screen. Each is a panel of its own. */
export const valtryPanelRoutes: Routes = [
  // The month
  {
    path: '',
    pathMatch: 'full',
    canActivate: [resetEnergyReadingsStateGuard],
    loadComponent: lazy(async () => (await import('./valtry-panel-lifecycle.component')).ValtryPanelLifecycleComponent),
  },

  // The month's details, the cost simulator and the savings report
  {
    path: 'details',
    canActivate: [hasValtryGuard],
    loadComponent: lazy(
      async () => (await import('../details/vly-details-lifecycle.component')).VlyDetailsLifecycleComponent,
    ),
  },
  {
    path: 'cost-simulator',
    canActivate: [hasValtryGuard],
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
