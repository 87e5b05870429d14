/*
 * Maps the addresses of the list, the rooms and the devices to code that is loaded on demand. The
 * guard sits on the shared parent, so the overview load is started on entering the area, whichever
 * child is opened.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { startOverviewLoad } from './overview-loader';

export const roomsAndDevicesRoutes: Routes = [
  {
    path: '',
    canActivate: [startOverviewLoad],
    children: [
      // The list and the rooms
      {
        path: '',
        pathMatch: 'full',
        loadComponent: lazy(async () => (await import('./list/rooms-and-devices.component')).RoomsAndDevicesComponent),
      },
      { path: 'room/:zoneId', loadChildren: lazy(async () => (await import('./room.routes')).roomRoutes) },

      // The devices
      {
        path: 'device/:deviceSerialNumber',
        loadChildren: lazy(async () => (await import('../devices/devices.routes')).deviceRoutes),
      },
    ],
  },
];
