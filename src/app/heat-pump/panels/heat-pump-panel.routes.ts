import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { HeatPumpPanelLifecycleComponent } from './heat-pump-panel-lifecycle.component';

export const FeatureHeatPumpRoutes: Routes = [
  {
    path: ':type',
    component: HeatPumpPanelLifecycleComponent,
    children: [
      // The controls

      // The schedules
      {
        path: 'schedule',
        loadComponent: lazy(
          async () => (await import('../schedule/heat-pump-schedule.component')).HeatPumpScheduleComponent,
        ),
      },
    ],
  },
];
