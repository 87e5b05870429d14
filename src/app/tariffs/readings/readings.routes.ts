/*
 * Shows the readings panel at the empty child path, once the guard has run as the route is
 * activated.
 */
import { Routes } from '@angular/router';
import { resetEnergyReadingsStateGuard } from './data/reset-energy-readings-state.guard';
import { EnergyReadingsPanelLifecycleComponent } from './panel/energy-readings-panel-lifecycle.component';

export const energyReadingsRoutes: Routes = [
  { path: '', canActivate: [resetEnergyReadingsStateGuard], component: EnergyReadingsPanelLifecycleComponent },
];
