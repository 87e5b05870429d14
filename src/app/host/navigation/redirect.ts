import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, UrlTree } from '@angular/router';
import { StackRouter } from './stack-router.service';

/** Gives a guard a function that puts another page in place of the one that is being opened. */
export function injectRedirect(): (path: string) => UrlTree {
  const router = inject(Router);
  const stackRouter = inject(StackRouter);
  return (path) => {
    // A stack that is being changed follows the router by itself.
    if (stackRouter.isNavigationInProgress()) return router.createUrlTree([path]);
    // A stack that was restored after a reload keeps its lower pages: the push and the pop only exchange its top.
    stackRouter.pushInsideGuardAndRedirect([path]);
    return stackRouter.popInsideGuardAndRedirect([path]);
  };
}

/** The address of a route without its last segments. */
export function pathAbove(route: ActivatedRouteSnapshot, levels: number): string {
  const segments = route.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path));
  return `/${segments.slice(0, segments.length - levels).join('/')}`;
}
