import { Location } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Route, Router } from '@angular/router';
import { merge, take, timer } from 'rxjs';
import { WebViewService } from '../bridge/web-view.service';
import { NavigationHelper } from './navigation-helper';
import { navigationEnds } from './navigation-ends';
import { historyPosition } from './pages-behind';
import { StackRouter } from './stack-router.service';
import { settingsRootEntry } from './stack-state';

/** A way back that starts no navigation, such as closing the web view, may be tried again after this time. */
const RETRY_MS = 1000;

export const hasPageBehind = (location: Location): boolean => historyPosition(location) > 0;

/**
 * Gives a function that leaves the current page. With stacks it pops the page. Without them it opens the page that `to`
 * names in place of this one, or else goes back as the host or the browser would. A page with nothing behind it leads
 * to the page above it. The function does nothing while the page is being left, nor once the page is gone.
 */
export function injectLeave(to?: () => string | undefined): () => void {
  const router = inject(Router);
  const location = inject(Location);
  const stackRouter = inject(StackRouter);
  const webView = inject(WebViewService);
  const paths = inject(NavigationHelper);
  const owner = inject(DestroyRef);
  let isLeaving = false;

  const open = (path = pathAbove(router.routerState.snapshot.root) ?? paths.homePath()): void => {
    if (stackRouter.active() && path === paths.settingsPath())
      void stackRouter.setSettingsStackAndNavigate([settingsRootEntry()]);
    else void stackRouter.replaceRouteIfActive([path], { replaceUrl: true });
  };

  return () => {
    if (isLeaving || owner.destroyed) return;
    isLeaving = true;
    merge(navigationEnds(router), timer(RETRY_MS))
      .pipe(take(1))
      .subscribe(() => (isLeaving = false));

    const named = to?.();
    if (stackRouter.canPop()) void stackRouter.popRouteIfActiveOrHistoryBack();
    else if (!stackRouter.active() && !named && (hasPageBehind(location) || webView.isOnEntryUrl())) webView.goBack();
    else open(named);
  };
}

/** The address of the nearest page above the open one, within its tab. */
function pathAbove(root: ActivatedRouteSnapshot): string | undefined {
  const pages: string[][] = [];
  let segments: string[] = [];
  for (let route: ActivatedRouteSnapshot | null = root; route; route = route.firstChild) {
    segments = [...segments, ...route.url.map(({ path }) => path)];
    if (route.url.length && segments.length > 1 && hasOwnPage(route.routeConfig)) pages.push(segments);
  }
  const above = pages.filter((page) => page.length < segments.length).at(-1);
  return above && `/${above.join('/')}`;
}

/** Some routes only group others. "skills" is the one such group whose children may be loaded later. */
function hasOwnPage(route: Route | null): boolean {
  if (!route || route.path === 'skills') return false;
  return !!(route.component ?? route.loadComponent ?? route.loadChildren ?? route.children?.some(({ path }) => !path));
}
