import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { startOverviewLoad } from './overview-loader';

export const roomsAndDevicesRoutes: Routes = [
  {
    path: '',
    canActivate: [startOverviewLoad],
    children: [
      // The list and the rooms

      // The devices
      {
        path: 'device/:deviceSerialNumber',
        loadChildren: lazy(async () => (await import('../devices/devices.routes')).deviceRoutes),
      },
    ],
  },
];
