import { Routes } from '@angular/router';
import { AnalyticsConsentGuard } from '../background/consent/analytics-consent.guard';
import { DataSharingConsentGuard } from '../background/consent/data-sharing-consent.guard';
import { TrackingGuard } from '../background/consent/tracking.guard';
import { webViewActivationGuard } from '../background/web-view-life/web-view-activation.guard';
import {
  demoStackRouterActivationGuard,
  stackRouterActivationGuard,
} from '../host/navigation/stack-router-activation.guard';
import { featurePages, featureRoutes } from './feature-pages';
import { IndexComponent } from './frame/index.component';
import { WebViewComponent } from './frame/web-view.component';
import { homePanelRoutes } from './home-panel.routes';
import { authenticationGuard, homeLoadGuard, homeNeededGuard } from './guards/root.guards';
import { lazy } from '../base/lazy';
import { provideCoreEffects } from './store/provide-core-effects';

const updatingPage = lazy(async () => (await import('./pages/updating.component')).UpdatingComponent);
const settingsRoutes = lazy(async () => (await import('./settings.routes')).settingsRoutes);
const moreRoutes = async () => (await featureRoutes()).routesAt('more');
const notFoundPage = lazy(async () => (await import('./pages/not-found.component')).NotFoundComponent);
const homeSetupRoutes = lazy(async () => (await import('./setup.routes')).setupRoutes);
const consentsRoutes = lazy(async () => (await import('../home/consents/consents.routes')).consentsRoutes);

const webViewRoutes: Routes = [
  {
    path: '',
    component: WebViewComponent,
    children: [
      { path: 'updating', loadComponent: updatingPage },
      { path: 'consents', loadChildren: consentsRoutes },
      { path: 'initial-setup/home', data: { isFullScreen: true }, loadChildren: homeSetupRoutes },
      {
        path: 'initial-setup/mobile-app',
        data: { isFullScreen: true },
        loadChildren: lazy(async () => (await import('../home-setup/mobile-app-setup.routes')).mobileAppSetupRoutes),
      },
      {
        path: 'home',
        canActivate: [stackRouterActivationGuard, AnalyticsConsentGuard],
        children: [
          { path: 'poc', redirectTo: '/web-view/home' },
          {
            path: '',
            // A web view that began on a panel gets its stacks when it comes to the home screen.
            canActivate: [stackRouterActivationGuard, DataSharingConsentGuard],
            runGuardsAndResolvers: 'always',
            data: { isFullScreen: true },
            children: homePanelRoutes,
          },
        ],
      },
      {
        path: 'demo',
        data: { isFullScreen: true },
        canActivate: [demoStackRouterActivationGuard],
        loadChildren: lazy(async () => (await import('./demo.routes')).demoRoutes),
      },
      { path: 'settings', canActivate: [stackRouterActivationGuard], loadChildren: settingsRoutes },
      {
        path: 'more',
        canActivate: [stackRouterActivationGuard],
        data: { isFullScreen: true },
        loadChildren: moreRoutes,
      },
      {
        path: 'initial-setup/account',
        data: { isFullScreen: true },
        children: [
          {
            path: '**',
            loadComponent: lazy(
              async () => (await import('./pages/update-required.component')).UpdateRequiredComponent,
            ),
          },
        ],
      },
      featurePages('webView'),
    ],
  },
];

/**
 * Everything that needs a signed-in user, with what loads and changes the data of the home. The home screen is in the
 * same file, because most visits begin there.
 */
export const signedInRoutes: Routes = [
  {
    path: '',
    providers: [provideCoreEffects()],
    canActivate: [authenticationGuard, webViewActivationGuard, homeLoadGuard, TrackingGuard],
    children: [
      { path: 'home-setup', loadChildren: homeSetupRoutes },
      {
        path: 'tariff',
        loadChildren: lazy(
          async () => (await import('../tariffs/linking/tariff-linking.routes')).FeatureTariffLinkRoutes,
        ),
      },
      { path: 'main', pathMatch: 'full', redirectTo: '/main/home' },
      {
        path: 'main',
        canActivate: [homeNeededGuard, AnalyticsConsentGuard],
        runGuardsAndResolvers: 'always',
        children: [
          {
            path: '',
            component: IndexComponent,
            canActivate: [DataSharingConsentGuard],
            runGuardsAndResolvers: 'always',
            children: [
              { path: 'home', children: homePanelRoutes },
              { path: 'settings', loadChildren: settingsRoutes },
              { path: 'more', loadChildren: moreRoutes },
            ],
          },
        ],
      },
      { path: 'web-view', pathMatch: 'full', redirectTo: '/web-view/home' },
      { path: 'web-view', children: webViewRoutes },
      { path: 'updating', loadComponent: updatingPage },
      { path: '', pathMatch: 'full', redirectTo: '/main/home' },
      { path: '**', loadComponent: notFoundPage, data: { isFullScreen: true } },
    ],
  },
];
