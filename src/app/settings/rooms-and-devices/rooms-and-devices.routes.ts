import { Routes } from '@angular/router';
import { startOverviewLoad } from './overview-loader';

export const roomsAndDevicesRoutes: Routes = [
  {
    path: '',
    canActivate: [startOverviewLoad],
    children: [
      // The list and the rooms

      // The devices
    ],
  },
];
