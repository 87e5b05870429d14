import { Routes } from '@angular/router';
import { lazy } from '../base/lazy';
import { UnpublishedFeaturesService } from './start/unpublished-features.service';

export const appRoutes: Routes = [
  {
    // For those who build screens.
    path: 'gallery',
    canMatch: [() => UnpublishedFeaturesService.isEnabled],
    loadComponent: lazy(async () => (await import('../ui-kit/gallery/gallery.component')).GalleryComponent),
  },
  { path: 'auth', loadChildren: lazy(async () => (await import('../core/sign-in/auth.routes')).AuthRoutes) },
  {
    path: 'account/delete-account',
    loadComponent: lazy(async () => (await import('../core/account/delete-account.component')).DeleteAccountComponent),
  },
  { path: '', loadChildren: lazy(async () => (await import('./signed-in.routes')).signedInRoutes) },
];
