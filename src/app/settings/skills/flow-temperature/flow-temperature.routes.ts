/*
 * Gives the overview the empty path and the picker for the maximum the path
 * 'max-flow-temperature', which the overview opens relative to itself.
 */
import { Routes } from '@angular/router';
import { FlowTemperatureOptimizationSettingsOverviewComponent } from './flow-temperature-optimization-settings-overview.component';
import { MaximumFlowTemperatureSettingsComponent } from './maximum-flow-temperature-settings.component';

export const flowTemperatureRoutes: Routes = [
  { path: '', component: FlowTemperatureOptimizationSettingsOverviewComponent },
  { path: 'max-flow-temperature', component: MaximumFlowTemperatureSettingsComponent },
];
