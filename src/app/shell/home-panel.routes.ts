import { Routes } from '@angular/router';
import { BannerPriorityListService } from '../home/home-screen/banner-priority-list.service';
import { HomeComponent } from '../home/home-screen/home.component';
import { roomsLoadGuard } from './guards/root.guards';
import { homeSlots } from './home-slots';
import { lazy } from '../base/lazy';

/** The home screen and the panels that open above it, in a browser and inside the phone app. */
export const homePanelRoutes: Routes = [
  {
    path: '',
    component: HomeComponent,
    canActivate: [roomsLoadGuard],
    // The service reads the lists, so it lives where they are provided.
    providers: [homeSlots, BannerPriorityListService],
    children: [
      {
        path: 'consents',
        loadChildren: lazy(async () => (await import('../home/consents/consents.routes')).consentsRoutes),
      },
      {
        path: 'zoneV2/:zoneId',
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
    ],
  },
];
