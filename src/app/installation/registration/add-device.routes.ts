import { Routes } from '@angular/router';
import {
  startViewTrackingGuard,
  stopSessionReplayGuard,
  stopViewTrackingGuard,
} from '../../background/monitoring/view-tracking.guards';
import { DeviceListResolver } from '../../core/devices/device-list.resolver';
import { AddDeviceDatadogRumService } from './frame/add-device-datadog-rum.service';
import { AddDeviceOverlayHostComponent } from './frame/add-device-overlay-host.component';
import { WITHOUT_DEVICE, addDeviceRedirectGuard, deviceNeededGuard } from './frame/add-device.guards';
import { pairingSteps } from './pairing/pairing-steps.routes';
import { registrationSteps } from './registration-steps.routes';

/** All steps of adding a device, in one panel. */
export const addDeviceRoutes = (wizardSteps: Routes): Routes => [
  {
    path: '',
    component: AddDeviceOverlayHostComponent,
    canActivate: [startViewTrackingGuard],
    canActivateChild: [deviceNeededGuard],
    canDeactivate: [stopSessionReplayGuard, stopViewTrackingGuard],
    resolve: { deviceList: DeviceListResolver },
    data: { useExistingData: true, dataDogDomain: AddDeviceDatadogRumService.DOMAIN_NAME },
    children: [
      { path: '', pathMatch: 'full', data: WITHOUT_DEVICE, canActivate: [addDeviceRedirectGuard], children: [] },
      ...registrationSteps,
      ...pairingSteps,
      ...wizardSteps,
    ],
  },
];
