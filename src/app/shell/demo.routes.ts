/*
 * Builds the demo home from the demo feature's own routes, behind `roomsLoadGuard`, and provides
 * the tiles and branding by token to the pages below.
 */
import { Route, Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { coBranding } from '../care/branding/branding-entry';
import { DEMO_TILES } from '../core/home-slots/home-slots';
import { DEMO_BRANDING } from '../home/demo/demo-branding';
import { FeatureDemoRoutes } from '../home/demo/demo.routes';
import { roomsLoadGuard } from './guards/root.guards';
import { allEntries } from './features.entries';

/**
 * Appended after the children of each demo route that has some, on a copy, so `FeatureDemoRoutes`
 * itself stays unchanged.
 */
const velinoLanding: Route = {
  path: 'velino',
  loadChildren: lazy(async () => (await import('../subscriptions/paywall.routes')).FeatureVelinoDemoRoutes),
};

/** The home to try out. */
export const demoRoutes: Routes = [
  {
    path: '',
    canActivate: [roomsLoadGuard],
    providers: [
      { provide: DEMO_TILES, useValue: allEntries.demoTiles },
      { provide: DEMO_BRANDING, useValue: coBranding },
    ],
    children: FeatureDemoRoutes.map((route) =>
      route.children ? { ...route, children: [...route.children, velinoLanding] } : route,
    ),
  },
];
