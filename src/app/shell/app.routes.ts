/*
 * Maps the top-level addresses to code that is fetched through `lazy`. The router tries the
 * entries from top to bottom, so the empty path, which fits any address as a prefix, comes last.
 */
import { Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { UnpublishedFeaturesService } from '../background/developer-mode/unpublished-features.service';

/**
 * A `canMatch` that yields false skips its entry instead of blocking: with the features off,
 * `/gallery` is tried against the entries below.
 */
export const appRoutes: Routes = [
  {
    // The gallery is for those who build screens.
    path: 'gallery',
    canMatch: [() => UnpublishedFeaturesService.isEnabled],
    loadComponent: lazy(async () => (await import('../ui-kit/gallery/gallery.component')).GalleryComponent),
  },
  { path: 'auth', loadChildren: lazy(async () => (await import('../core/sign-in/auth.routes')).AuthRoutes) },
  {
    path: 'account/delete-account',
    loadComponent: lazy(async () => (await import('../core/account/delete-account.component')).DeleteAccountComponent),
  },
  {
    path: 'low-battery-email-settings',
    loadChildren: lazy(
      async () =>
        (await import('../settings/notifications/low-battery-email.routes')).FeatureLowBatteryEmailSettingsRoutes,
    ),
  },
  { path: '', loadChildren: lazy(async () => (await import('./signed-in.routes')).signedInRoutes) },
];
