import { inject } from '@angular/core';
import { CanActivateFn, Routes } from '@angular/router';
import { map, of, switchMap, take } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { heatPumpNeededGuard } from '../heat-pump-needed.guard';
import { HeatPumpSettingsComponent } from './heat-pump-settings.component';
import { HeatPumpSettingsService } from './heat-pump-settings.service';
import { HeatingOptimizationComponent } from './heating-optimization.component';

/** Where no heating curve can be set, the page above opens instead and says why. */
const HeatingCurveAvailableGuard: CanActivateFn = (_route, { url }) => {
  const stackRouter = inject(StackRouter);
  const { settings$ } = inject(HeatPumpSettingsService);
  const pageAbove = url.replace(/\/heating-optimization.*/, '');
  return inject(HomeFacade).firstHomeOrFailure$.pipe(
    switchMap((home) => (home?.isHeatPumpInstalled ? settings$ : of(undefined))),
    take(1),
    map((settings) => settings?.heatingCurve.available || stackRouter.popInsideGuardAndRedirect([pageAbove])),
  );
};

export const FeatureHeatPumpSettingsRoutes: Routes = [
  { path: '', canActivate: [heatPumpNeededGuard], component: HeatPumpSettingsComponent },
  {
    path: 'heating-optimization',
    canActivate: [heatPumpNeededGuard, HeatingCurveAvailableGuard],
    component: HeatingOptimizationComponent,
  },
];
