/*
 * Puts the pages of the "more" section under one tab component, which is the parent route of them
 * all. The three pages that edit the account go through `askedBeforeLeft`, and data sharing has to
 * pass a guard before its settings are resolved. Apart from the landing page, the children are
 * fetched as separate chunks when first opened.
 */
import { inject } from '@angular/core';
import { CanActivateFn, Router, Routes } from '@angular/router';
import { lazy } from '../../base/lazy';
import { WebViewService } from '../../host/bridge/web-view.service';
import { askedBeforeLeft } from '../../host/navigation/can-deactivate.guard';
import { dataSharingSettingsResolver } from './data-sharing-settings.resolver';
import { MoreTabComponent } from './more-tab.component';
import { MoreComponent } from './more.component';

/**
 * In a browser the guard returns a UrlTree instead of false, so the router goes on to the landing
 * page and does not merely cancel the navigation.
 */
const webViewOnlyGuard: CanActivateFn = () => inject(WebViewService).isWebView || inject(Router).parseUrl('/main/more');

const pages: Routes = [
  { path: '', pathMatch: 'full', component: MoreComponent },
  askedBeforeLeft({
    path: 'name',
    loadComponent: lazy(async () => (await import('./change-account-name.component')).ChangeAccountNameComponent),
  }),
  askedBeforeLeft({
    path: 'email',
    loadComponent: lazy(async () => (await import('./change-account-email.component')).ChangeAccountEmailComponent),
  }),
  askedBeforeLeft({
    path: 'language',
    loadComponent: lazy(
      async () => (await import('./change-account-language.component')).ChangeAccountLanguageComponent,
    ),
  }),
  {
    path: 'data-sharing',
    canActivate: [webViewOnlyGuard],
    resolve: { settings: dataSharingSettingsResolver },
    loadComponent: lazy(async () => (await import('./data-sharing.component')).DataSharingComponent),
  },
  { path: 'legal', loadComponent: lazy(async () => (await import('./legal.component')).LegalComponent) },
];

/**
 * The empty path takes no segment of the address, so `name` or `legal` follows directly on
 * wherever these routes are mounted.
 */
export const FeatureMoreRoutes: Routes = [{ path: '', component: MoreTabComponent, children: pages }];
