import { Routes } from '@angular/router';
import { DeviceSelectionComponent } from './device-selection/device-selection.component';
import { MobileDeviceSelectionGuard } from './device-selection/mobile-device-selection.guard';

/** What follows inside the phone app once the user has a home. */
export const mobileAppSetupRoutes: Routes = [
  { path: 'device-selection', component: DeviceSelectionComponent, canActivate: [MobileDeviceSelectionGuard()] },
];
