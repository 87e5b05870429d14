import { InjectionToken, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import type { StackContext, StackEntry, StackRouterTab } from './stack-state';
import type { TabStackRouter } from './tab-stack-router.service';

/** In a browser there are no stacks: the router opens pages, and the browser's history leads back. */
function plainRouter(): StackRouter {
  const router = inject(Router);
  const open = (...[commands, extras]: StackEntry) => router.navigate(commands, extras);
  const openLast = (entries: readonly StackEntry[]) => open(...entries[entries.length - 1]);
  const redirect = (...[commands, extras]: StackEntry) => router.createUrlTree(commands, extras);
  const back = async () => {
    history.back();
    return true;
  };
  const never = signal(false).asReadonly();
  const plain: Partial<StackRouter> = {
    active: never,
    canPop: never,
    activeTab: signal<StackRouterTab>('HOME').asReadonly(),
    context: signal<StackContext | undefined>(undefined).asReadonly(),
    onActiveTabItemChanged: NEVER,
    ONE_WEBVIEW: false,
    isNavigationInProgress: never,
    pushRoute: open,
    pushRouteIfActive: open,
    replaceRouteIfActive: open,
    pushOrReplaceAllLargeScreenResponsiveIfActive: open,
    setStackForTabAndNavigate: (_tab, entries) => openLast(entries),
    setHomeStackAndNavigate: openLast,
    setSettingsStackAndNavigate: openLast,
    popRoute: back,
    popRouteIfActiveOrHistoryBack: back,
    historyBack: back,
    replaceInsideGuardAndRedirect: redirect,
    pushInsideGuardAndRedirect: redirect,
    silentRemoveQueryParam: () => undefined,
    reloadAndRestore: (origin, delayMs) => ReloadService.reload(origin, delayMs),
    reloadAndRedirectToArchive: (origin, url) => ReloadService.hrefReload(origin, url),
  };
  // The other operations are for callers that have tested `active()`.
  return plain as StackRouter;
}

/** Every way through the application. The phone app gives each of its tabs a stack of pages. */
export type StackRouter = Pick<TabStackRouter, keyof TabStackRouter>;
export const StackRouter = new InjectionToken<StackRouter>('StackRouter', { factory: plainRouter });
