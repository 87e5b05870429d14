/*
 * Leads from the empty path to `details`, and from there to the relay or the OpenTherm panel,
 * whichever the interface type held by the availability service calls for. One guard on the parent
 * route covers both panels, whichever path opens them.
 */
import { inject } from '@angular/core';
import { Routes } from '@angular/router';
import { DomesticHotWaterAvailabilityStateService } from '../../core/hot-water/domestic-hot-water-availability-state.service';
import { hotWaterPlaceGuard } from '../../core/hot-water/hot-water-place.guard';
import { DhwOpenThermPanelComponent } from './dhw-opentherm-panel.component';
import { DhwPanelLifecycleComponent } from './dhw-panel-lifecycle.component';
import { DhwRelayPanelComponent } from './dhw-relay-panel.component';

export enum DhwDetailsRoute {
  Relay = 'relay',
  Opentherm = 'opentherm',
}

/**
 * The router calls this in an injection context, so `inject` works here. A type that is not there
 * yet leads to the relay panel, like each type other than 'OPENTHERM'.
 */
const panelOfThisHome = (): string =>
  inject(DomesticHotWaterAvailabilityStateService).interfaceType === 'OPENTHERM'
    ? DhwDetailsRoute.Opentherm
    : DhwDetailsRoute.Relay;

export const FeaturePanelLifecycleDhwRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'details' },
  {
    path: '',
    component: DhwPanelLifecycleComponent,
    canActivate: [hotWaterPlaceGuard],
    children: [
      {
        path: 'details',
        children: [
          { path: '', pathMatch: 'full', redirectTo: panelOfThisHome },
          { path: DhwDetailsRoute.Relay, component: DhwRelayPanelComponent },
          { path: DhwDetailsRoute.Opentherm, component: DhwOpenThermPanelComponent },
        ],
      },
    ],
  },
];
