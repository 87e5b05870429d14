/*
 * Defines the routes below a single room and decides which of them a room may open. The guard on
 * the outer route waits for the overview first, so the child guards and the resolvers can look up
 * the room in it without loading anything themselves. Pages that need a classic home and a certain
 * room type redirect to the room's own page when the room does not qualify. Apart from the room's
 * frame and main page, the components are loaded on demand.
 */
import { inject } from '@angular/core';
import { CanActivateFn, ResolveFn, Routes } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { lazy } from '../../base/lazy';
import { Installation } from '../../core/home/home';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { ZoneType } from '../../core/zones/zone';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { OverviewLoader, installationsResolver, overviewLoadedGuard } from './overview-loader';
import { RoomRouteComponent } from './room/room-route.component';
import { RoomSettingsComponent } from './room/room-settings.component';
import { RoomSettingsResolver, findRoom } from './room/room-settings.resolver';
import { HeatingCircuitsResolver } from './zone-controllers/heating-circuits.resolver';

/** For pages about a room's devices. Where a room has no such page, its address leads to the room itself. */
const onlyForClassic =
  (...types: ZoneType[]): CanActivateFn =>
  async ({ pathFromRoot }) => {
    // Everything is injected before the await takes effect, because the injection context is gone
    // once the function resumes. A new inject call must not be placed after it.
    const stackRouter = inject(StackRouter);
    // By default a child with a path of its own does not inherit the parameters of a parent that
    // has a component, so zoneId is searched along the whole path from the root.
    const roomId = Number(pathFromRoot.find(({ params }) => 'zoneId' in params)?.params['zoneId']);
    const roomPath = inject(NavigationHelper).roomSettingsPath(roomId);
    const room = findRoom(inject(OverviewLoader).overview(), roomId);
    // Waits for the first value only. The guard therefore holds the navigation until the home's
    // line is known.
    const isLumo = await firstValueFrom(inject(IS_LINE_LUMO));
    // A classic heating room with one device may open temperature-offset-selection, but not the
    // pages listed for AIR_CONDITIONING only. A room without devices has none of these pages,
    // since a length of 0 counts as false.
    const hasPage = !isLumo && !!room?.devices.length && types.includes(room.type);
    // A room that the overview does not contain passes this guard, so it is not redirected to a
    // room page that could not show it either.
    return !room || hasPage || stackRouter.replaceInsideGuardAndRedirect([roomPath]);
  };

/** Only the setup of an air-conditioning control is looked up there, so other rooms do not wait for the request. */
const installations: ResolveFn<Installation[]> = (route, state) => {
  // This resolver sits on the route with the empty path, which inherits zoneId from its parent, so
  // the parameter can be read directly. Guards finish before resolvers start, so the overview is
  // there.
  const room = findRoom(inject(OverviewLoader).overview(), Number(route.params['zoneId']));
  return room?.type === 'AIR_CONDITIONING' ? installationsResolver(route, state) : [];
};

/**
 * The guard stands on the parent route ac-control-mode-selection and thus covers all these pages.
 * The one with the empty path opens at the parent's own address.
 */
const acPages: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: lazy(
      async () =>
        (await import('./air-conditioning/ac-control-mode-selection.component')).AcControlModeSelectionComponent,
    ),
  },
  {
    path: 'acceptance-range-selection',
    loadComponent: lazy(
      async () =>
        (await import('./air-conditioning/ac-acceptance-range-selection.component'))
          .AcAcceptanceRangeSelectionComponent,
    ),
  },
  {
    path: 'min-on-off-selection',
    loadComponent: lazy(
      async () => (await import('./air-conditioning/ac-min-on-off-selection.component')).AcMinOnOffSelectionComponent,
    ),
  },
];

/** Everything below `room/:zoneId`. */
export const roomRoutes: Routes = [
  {
    path: '',
    component: RoomRouteComponent,
    canActivate: [overviewLoadedGuard],
    resolve: { roomSettings: RoomSettingsResolver, installations },
    children: [
      { path: '', pathMatch: 'full', component: RoomSettingsComponent },
      {
        path: 'rename-room',
        loadComponent: lazy(async () => (await import('./room-pages/rename-room.component')).RenameRoomComponent),
      },
      {
        path: 'manual-control-selection',
        loadComponent: lazy(
          async () => (await import('./room-pages/manual-control-selection.component')).ManualControlSelectionComponent,
        ),
      },
      {
        path: 'measuring-device-selection',
        canActivate: [onlyForClassic('HEATING')],
        loadComponent: lazy(
          async () =>
            (await import('./room-pages/measuring-device-selection.component')).MeasuringDeviceSelectionComponent,
        ),
      },
      {
        path: 'temperature-offset-selection',
        canActivate: [onlyForClassic('HEATING', 'AIR_CONDITIONING')],
        loadComponent: lazy(
          async () =>
            (await import('../devices/offset/room-temperature-offset-selection.component'))
              .RoomTemperatureOffsetSelectionComponent,
        ),
      },
      {
        path: 'zone-assignment',
        data: { useExistingData: true },
        resolve: { heatingCircuits: HeatingCircuitsResolver },
        loadComponent: lazy(
          async () => (await import('./zone-controllers/zone-assignment.component')).ZoneAssignmentComponent,
        ),
      },
      { path: 'ac-control-mode-selection', canActivate: [onlyForClassic('AIR_CONDITIONING')], children: acPages },
      {
        path: 'ac-control-update-wifi-settings',
        canActivate: [onlyForClassic('AIR_CONDITIONING')],
        loadComponent: lazy(
          async () =>
            (await import('./air-conditioning/ac-control-update-wifi-settings.component'))
              .AcControlUpdateWifiSettingsComponent,
        ),
      },
    ],
  },
];
