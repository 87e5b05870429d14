import { ResolveFn, Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { isInternetBridge } from '../../core/devices/device-models';
import { Installation } from '../../core/home/home';
import { installationsResolver } from '../rooms-and-devices/overview-loader';
import { DeviceSettingsComponent } from './page/device-settings.component';

/** Only the replacement of a bridge is looked up there, so other devices do not wait for the request. */
const installations: ResolveFn<Installation[]> = (route, state) =>
  isInternetBridge(route.params['deviceSerialNumber']) ? installationsResolver(route, state) : [];

/** The pages below `device/:deviceSerialNumber`. They open once the device's own page has found the device. */
export const deviceRoutes: Routes = [
  {
    path: '',
    component: DeviceSettingsComponent,
    resolve: { installations },
    children: [
      {
        path: 'orientation',
        loadComponent: lazy(
          async () =>
            (await import('./orientation/device-orientation-setting.component')).DeviceOrientationSettingComponent,
        ),
      },
      {
        path: 'temperature-offset-selection',
        loadComponent: lazy(
          async () =>
            (await import('./offset/device-temperature-offset-selection.component'))
              .DeviceTemperatureOffsetSelectionComponent,
        ),
      },
      {
        path: 'room-assignment',
        loadComponent: lazy(
          async () =>
            (await import('./room-assignment/room-assignment-setting.component')).RoomAssignmentSettingComponent,
        ),
      },
    ],
  },
];
