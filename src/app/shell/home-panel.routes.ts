import { Routes } from '@angular/router';
import { retry, shareReplay, switchMap } from 'rxjs';
import { HOME_ENTRIES } from '../core/features/feature-entries';
import { afterRoomTiles } from '../core/rooms/after-room-tiles';
import { BannerPriorityListService } from '../home/home-screen/banner-priority-list.service';
import { HomeComponent } from '../home/home-screen/home.component';
import { LoadAllRoomsGuard, roomsLoadGuard } from './guards/root.guards';
import { featurePages } from './feature-pages';
import { lazy } from '../base/lazy';

const RETRY_MS = 10_000;

const homeEntries = () =>
  afterRoomTiles().pipe(
    switchMap(lazy(async () => (await import('./features.entries')).allEntries)),
    retry({ delay: RETRY_MS }),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

/** The home screen and the panels that open above it, in a browser and inside the phone app. */
export const homePanelRoutes: Routes = [
  {
    path: '',
    component: HomeComponent,
    canActivate: [roomsLoadGuard],
    // The service reads the entries, so it lives where they are provided.
    providers: [{ provide: HOME_ENTRIES, useFactory: homeEntries }, BannerPriorityListService],
    children: [
      {
        path: 'consents',
        loadChildren: lazy(async () => (await import('../home/consents/consents.routes')).consentsRoutes),
      },
      {
        path: 'zoneV2/:zoneId',
        canActivate: [LoadAllRoomsGuard],
        loadComponent: lazy(
          async () =>
            (await import('../home/room-panel/room-details-lifecycle.component')).RoomDetailsLifecycleComponent,
        ),
      },
      {
        path: 'room-order',
        loadComponent: lazy(
          async () =>
            (await import('../home/room-order/room-order-panel-lifecycle.component')).RoomOrderPanelLifecycleComponent,
        ),
      },
      {
        path: 'dhw',
        loadChildren: lazy(async () => (await import('../home/hot-water/dhw.routes')).FeaturePanelLifecycleDhwRoutes),
      },
      {
        path: 'boost-zones',
        loadChildren: lazy(
          async () => (await import('../home/quick-actions/boost-zones.routes')).FeatureBoostZonesRoutes,
        ),
      },
      featurePages('home'),
    ],
  },
];
