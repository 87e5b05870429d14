import { Routes } from '@angular/router';
import { ConnectDeviceComponent } from './connect/connect-device.component';
import { AddDeviceDataSharingConsentComponent, AddDeviceServicesConsentComponent } from './consent/consent-steps';
import { DeviceScanComponent } from './entry/device-scan.component';
import { ManualRegistrationComponent } from './entry/manual-registration.component';
import { NativeDeviceScanComponent } from './entry/native-device-scan.component';
import { DeviceFoundComponent } from './found/device-found.component';
import { WITHOUT_DEVICE } from './frame/add-device.guards';
import { ImportHomeSetupComponent } from './import/import-home-setup.component';

/** From the code on the label to a device in the home. */
export const registrationSteps: Routes = [
  { path: 'device-scan', component: DeviceScanComponent, data: WITHOUT_DEVICE },
  { path: 'native-device-scan', component: NativeDeviceScanComponent, data: WITHOUT_DEVICE },
  { path: 'manual-registration', component: ManualRegistrationComponent, data: WITHOUT_DEVICE },
  { path: 'data-sharing-consent', component: AddDeviceDataSharingConsentComponent },
  { path: 'services-consent', component: AddDeviceServicesConsentComponent },
  { path: 'device-found', component: DeviceFoundComponent },
  { path: 'import-home-setup', component: ImportHomeSetupComponent },
  { path: 'connect-device', component: ConnectDeviceComponent },
  { path: 'connect-device-lumo', component: ConnectDeviceComponent },
];
