import { Routes } from '@angular/router';
import { HeatPumpPanelLifecycleComponent } from './heat-pump-panel-lifecycle.component';

export const FeatureHeatPumpRoutes: Routes = [
  {
    path: ':type',
    component: HeatPumpPanelLifecycleComponent,
    children: [
      // The controls

      // The schedules
    ],
  },
];
