/*
 * Leads from the type in the address to the panel of the heat pump. The lifecycle component opens
 * the panel, and its child routes fill it with the manual control, where the empty path redirects,
 * or with the schedule, which is loaded on demand.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { askedBeforeLeft } from '../../host/navigation/can-deactivate.guard';
import { heatPumpNeededGuard } from '../heat-pump-needed.guard';
import { HeatPumpDetailsComponent } from './heat-pump-details.component';
import { HeatPumpPanelLifecycleComponent } from './heat-pump-panel-lifecycle.component';

/**
 * The router matches before it activates, so an unknown type never reaches the guard. "hot_water"
 * passes because the pattern ignores case.
 */
export const FeatureHeatPumpRoutes: Routes = [
  {
    path: ':type',
    // Any other type would open an empty panel that a phone cannot close.
    canMatch: [(_route, [type]) => /^(HEATING|HOT_WATER|COOLING)$/i.test(type?.path)],
    canActivate: [heatPumpNeededGuard],
    component: HeatPumpPanelLifecycleComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'manual-control' },
      { path: 'manual-control', component: HeatPumpDetailsComponent },
      askedBeforeLeft({
        path: 'schedule',
        loadComponent: lazy(
          async () => (await import('../schedule/heat-pump-schedule.component')).HeatPumpScheduleComponent,
        ),
      }),
    ],
  },
];
