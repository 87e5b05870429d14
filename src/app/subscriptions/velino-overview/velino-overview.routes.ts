/*
 * Makes the overview panel reachable as a route, through a small component that holds the panel in
 * a template.
 */
import { Component } from '@angular/core';
import { Routes } from '@angular/router';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { velinoAvailableGuard } from '../velino-available.guard';
import { VelinoOverviewPanelComponent } from './velino-overview-panel.component';

/**
 * Angular draws nothing for an ng-template by itself, so the panel, and with it the request,
 * starts only when a view is made from the template.
 */
@Component({
  selector: 'app-velino-overview-lifecycle',
  imports: [VelinoOverviewPanelComponent],
  template: `<ng-template><app-velino-overview-panel /></ng-template>`,
})
class VelinoOverviewLifecycleComponent extends PanelLifecycleBase {}

export const FeatureVelinoOverviewRoutes: Routes = [
  { path: '', canActivate: [velinoAvailableGuard], component: VelinoOverviewLifecycleComponent },
];
