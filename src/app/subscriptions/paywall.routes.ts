/*
 * Builds the route tables that lead to the landing pages, the paywall and the settings pages of
 * both subscriptions. One paywall route is reused under several parents, and wherever it hangs,
 * the offers are resolved on it or on its parent. The home tables load the lifecycle components,
 * while the level 0 tables load the bare landing pages and are in turn nested into the settings
 * tables.
 */
import { Route, Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { zvPaywallFeatureStoreResolver } from './paywall/store/assist-paywall.facade';
import { velinoAvailableGuard } from './velino-available.guard';

type Page = NonNullable<Route['loadComponent']>;

const sorvoPanel = lazy(async () => (await import('./landing/sorvo-panel.component')).SorvoPanelComponent);
const velinoLanding = lazy(async () => (await import('./landing/velino-landing.component')).VelinoLandingComponent);
const sorvoLifecycle = lazy(
  async () => (await import('./landing/sorvo-panel-lifecycle.component')).SorvoPanelLifecycleComponent,
);
const velinoLifecycle = lazy(
  async () => (await import('./landing/velino-landing-lifecycle.component')).VelinoLandingLifecycleComponent,
);

/**
 * Angular waits for the resolver before it activates the route, and puts the result under `offers`
 * in the route's data.
 */
const withOffers = { offers: zvPaywallFeatureStoreResolver };

/**
 * The lifecycle component is the parent and the panel its child at the empty path, so opening
 * `paywall` activates both. It names no resolver of its own: its parents bring one, and the
 * settings add it to a copy.
 */
const paywall: Route = {
  path: 'paywall',
  loadComponent: lazy(
    async () => (await import('./paywall/paywall-panel-lifecycle.component')).PaywallPanelLifecycleComponent,
  ),
  children: [
    {
      path: '',
      loadComponent: lazy(async () => (await import('./paywall/paywall-panel.component')).PaywallPanelComponent),
    },
  ],
};

/** Over the home screen the paywall takes the place of the page that presents the subscription. */
const overHome = (landing: Page, canActivate: Route['canActivate'] = []): Routes => [
  { path: '', canActivate, resolve: withOffers, children: [{ path: '', loadComponent: landing }, paywall] },
];

/** In the settings that page lies at level 0, and the paywall opens above it. */
const atLevel0 = (landing: Page): Routes => [
  { path: '', resolve: withOffers, loadComponent: landing, data: { isLevel0Panel: true }, children: [paywall] },
];

export const FeatureZvPaywallRoutes = overHome(sorvoLifecycle);
export const FeatureZvPaywallLvl0Routes = atLevel0(sorvoPanel);
/**
 * The guard sits on the common parent, so it covers the landing page and the paywall alike.
 */
export const FeatureVelinoPaywallRoutes = overHome(velinoLifecycle, [velinoAvailableGuard]);
export const FeatureVelinoPaywallLvl0Routes = atLevel0(velinoLanding);
/**
 * The demo has neither guard nor offers, and no paywall beneath it.
 */
export const FeatureVelinoDemoRoutes: Routes = [{ path: '', loadComponent: velinoLifecycle }];

const settingsPage = lazy(async () => (await import('./status/assist-settings.component')).AssistSettingsComponent);

/** One page serves the home with and without the subscription, so that a change of state needs no redirect. */
const settings = (landing: Routes): Routes => [
  { path: 'paywall-lvl-0', children: landing },
  {
    path: 'active/unsubscribe',
    loadComponent: lazy(async () => (await import('./status/unsubscribe-panel.component')).UnsubscribePanelComponent),
  },
  { path: 'active', loadComponent: settingsPage },
  { path: 'inactive', loadComponent: settingsPage },
  { path: '', loadComponent: settingsPage, children: [{ ...paywall, resolve: withOffers }] },
];

/**
 * With these tables `paywall` falls through to the last entry and keeps the settings page as its
 * parent, whereas `paywall-lvl-0/paywall` opens under the landing page.
 */
export const sorvoSettingsRoutes = settings(FeatureZvPaywallLvl0Routes);
export const velinoSettingsRoutes = settings(FeatureVelinoPaywallLvl0Routes);
