import { Routes } from '@angular/router';
import { DEMO_TILES } from '../core/home-slots/home-slots';
import { FeatureDemoRoutes } from '../home/demo/demo.routes';
import { roomsLoadGuard } from './guards/root.guards';
import { allEntries } from './features.entries';

/** The home to try out. */
export const demoRoutes: Routes = [
  {
    path: '',
    canActivate: [roomsLoadGuard],
    providers: [{ provide: DEMO_TILES, useValue: allEntries.demoTiles }],
    children: FeatureDemoRoutes,
  },
];
