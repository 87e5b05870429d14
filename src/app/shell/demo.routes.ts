import { Routes } from '@angular/router';
import { FeatureDemoRoutes } from '../home/demo/demo.routes';
import { roomsLoadGuard } from './guards/root.guards';
import { demoSlots } from './home-slots';

/** The home to try out. */
export const demoRoutes: Routes = [
  { path: '', canActivate: [roomsLoadGuard], providers: [demoSlots], children: FeatureDemoRoutes },
];
