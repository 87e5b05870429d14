import { InjectionToken, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { PagesBehind } from './pages-behind';
import type { StackContext, StackEntry, StackRouterTab } from './stack-state';
import type { TabStackRouter } from './tab-stack-router.service';

/** The operations that make sense only while there are stacks. */
type NeedsStacks =
  | 'pushRoute'
  | 'replaceRoute'
  | 'replaceAll'
  | 'replaceAllLargeScreen'
  | 'pushOrReplaceAllLargeScreenResponsive'
  | 'pushWithinContext'
  | 'replaceWithinContext'
  | 'popRoute'
  | 'popAll'
  | 'popRouteWhile'
  | 'popContext'
  | 'setActiveTab'
  | 'cancelNavigation'
  | 'silentPopAll'
  | 'silentPopContext'
  | 'setPendingStackAndReturnUrlTree'
  | 'hardResetStateAndNavigate'
  | 'hardResetAfterUpdate'
  | 'reportCantPopErrorAndHardReset'
  | 'deactivate';

export type ActiveStackRouter = Pick<TabStackRouter, NeedsStacks>;

/**
 * Every way through the application. The phone app gives each of its tabs a stack of pages, a browser has none. The
 * operations that need stacks compile only behind a test: `if (stackRouter.active()) void stackRouter.popRoute()`.
 */
export interface StackRouter extends Omit<TabStackRouter, NeedsStacks | 'active'> {
  /** Reads a signal, so templates and `computed` follow it. */
  active(): this is ActiveStackRouter;
}

/** In a browser there are no stacks: the router opens pages, and the browser's history leads back. */
function plainRouter(): StackRouter {
  const router = inject(Router);
  const pagesBehind = inject(PagesBehind);
  const open = (...[commands, extras]: StackEntry) =>
    extras?.replaceUrl ? pagesBehind.replaceOpenPage(commands, extras) : router.navigate(commands, extras);
  const openLast = (entries: readonly StackEntry[]) => open(...entries[entries.length - 1]);
  const redirect = (...[commands, extras]: StackEntry) => router.createUrlTree(commands, extras);
  const back = async () => {
    history.back();
    return true;
  };
  const never = signal(false).asReadonly();
  return {
    active(): this is ActiveStackRouter {
      return false;
    },
    canPop: never,
    activeTab: signal<StackRouterTab>('HOME').asReadonly(),
    context: signal<StackContext | undefined>(undefined).asReadonly(),
    onActiveTabItemChanged: NEVER,
    ONE_WEBVIEW: false,
    getCurrentTab: () => 'SETTINGS',
    getContext: () => undefined,
    hasContext: never,
    canPopTab: never,
    canPopContext: never,
    isNavigationInProgress: never,
    isGoingBack: () => pagesBehind.isGoingBack(),
    isRestoringFromPageReload: never,
    activate: () => undefined,
    pushRouteIfActive: open,
    replaceRouteIfActive: open,
    pushOrReplaceAllLargeScreenResponsiveIfActive: open,
    setStackForTabAndNavigate: (_tab, entries) => openLast(entries),
    setHomeStackAndNavigate: openLast,
    setSettingsStackAndNavigate: openLast,
    popRouteIfActiveOrHistoryBack: back,
    historyBack: () => void back(),
    replaceInsideGuardAndRedirect: redirect,
    pushInsideGuardAndRedirect: redirect,
    popInsideGuardAndRedirect: redirect,
    silentRemoveQueryParam: () => undefined,
    reloadAndRestore: (origin, delayMs) => ReloadService.reload(origin, delayMs),
    reloadAndRedirectToArchive: (origin, url) => ReloadService.hrefReload(origin, url),
  };
}

export const StackRouter = new InjectionToken<StackRouter>('StackRouter', { factory: plainRouter });
