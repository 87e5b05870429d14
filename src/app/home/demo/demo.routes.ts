/*
 * Defines the demo's routes: the home screen, with the room panel and the feature details as
 * children, so that both open above a home that stays alive. Panels and pages are loaded on first
 * use.
 */
import { Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { DemoHomeComponent } from './demo-home.component';
import { DemoPage } from './demo-pages';

const roomPanel = lazy(
  async () => (await import('../room-panel/room-details-lifecycle.component')).RoomDetailsLifecycleComponent,
);
const detailsPanel = lazy(async () => (await import('./demo-panel-lifecycle.component')).DemoPanelLifecycleComponent);
const detailsPage = lazy(async () => (await import('./demo-details.component')).DemoDetailsComponent);

const PAGES: DemoPage[] = [
  'air-comfort',
  'geofencing',
  'valtry',
  'tendra',
  'assist',
  'smart-schedule',
  'climate-report',
  'open-window-detection',
  'quick-actions',
];

/**
 * The redirect needs `full`, since an empty path is a prefix of every URL. Each page name yields a
 * path and, as `data`, the `page` input of the details component.
 */
export const FeatureDemoRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'home' },
  {
    path: 'home',
    component: DemoHomeComponent,
    children: [
      { path: 'zoneV2/:zoneId', loadComponent: roomPanel },
      {
        path: 'details',
        loadComponent: detailsPanel,
        children: PAGES.map((page) => ({ path: page, loadComponent: detailsPage, data: { page } })),
      },
    ],
  },
];
