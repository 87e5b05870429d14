import { InjectionToken, inject } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateFn, GuardResult, RouterStateSnapshot } from '@angular/router';

/** Starts what a page inside the phone app needs. There is none in a browser. */
export const WEB_VIEW_ACTIVATION = new InjectionToken<{
  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): GuardResult;
}>('WEB_VIEW_ACTIVATION');

export const webViewActivationGuard: CanActivateFn = (route, state) =>
  inject(WEB_VIEW_ACTIVATION, { optional: true })?.canActivate(route, state) ?? true;
