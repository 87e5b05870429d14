import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, UrlTree } from '@angular/router';
import { StackRouter } from '../host/navigation/stack-router.service';

/** The address of a route without its last segments. */
export function pathAbove(route: ActivatedRouteSnapshot, levels: number): string {
  const segments = route.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path));
  return `/${segments.slice(0, segments.length - levels).join('/')}`;
}

/** Gives a guard a function that puts another page in place of the one that is being opened. */
export function injectRedirect(): (path: string) => UrlTree {
  const router = inject(Router);
  const stackRouter = inject(StackRouter);
  // A stack that is being changed follows the router by itself. The first page of a web view has no such change.
  return (path) =>
    stackRouter.isNavigationInProgress()
      ? router.createUrlTree([path])
      : stackRouter.replaceInsideGuardAndRedirect([path]);
}
