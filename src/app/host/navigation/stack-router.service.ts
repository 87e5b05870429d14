import { DestroyRef, Injectable, WritableSignal, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationExtras,
  NavigationStart,
  RedirectCommand,
  Router,
  UrlTree,
} from '@angular/router';
import { Observable, Subject } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { ScreenSizeService } from '../../base/screen-size.service';
import { isDevelopment } from '../../base/start-mode';
import { matchesPath } from './path-rules';
import { StackRouterLog } from './stack-router-log';
import {
  StackContext,
  StackEntry,
  StackMeta,
  StackRouterState,
  StackRouterTab,
  TriggerOrigin,
  copyStackState,
  emptyStackState,
  removeContextEntries,
  sanitizeStackState,
  splitUrl,
} from './stack-state';
import {
  forgetStacks,
  isRestoringFromPageReload,
  markForRestore,
  restoreStacks,
  saveStacks,
  wasActivated,
} from './stack-storage';

type Commands = readonly unknown[];

const SETTINGS_ROOT = (): StackEntry => [['/web-view/settings'], {}, { onlyNavigableOnSmallScreens: true }];
const asJson = (value: unknown): string => JSON.stringify(maskSecrets(value));

/**
 * One navigation stack for each tab of the phone app. While active, every move through the application is a change of a
 * stack; it becomes the committed state once the router has reached the new top entry. The newest operation wins: it
 * aborts a navigation in flight and takes its place. While inactive (`active()` is false), the operations whose names
 * say so, and those that set a whole stack, use the plain router.
 */
@Injectable({ providedIn: 'root' })
export class StackRouter {
  static readonly maxHistories = 5;
  private static readonly slowNavigationMs = 5000;

  private readonly router = inject(Router);
  private readonly reporting = inject(KibanaReportingService);
  private readonly log = inject(StackRouterLog);

  private readonly isActive = signal(false);
  readonly active = this.isActive.asReadonly();
  private readonly canPopState = signal(false);
  /** Whether there is a page below this one that the screen may go back to. */
  readonly canPop = this.canPopState.asReadonly();
  private readonly activeTabState = signal<StackRouterTab>('HOME');
  readonly activeTab = this.activeTabState.asReadonly();
  private readonly contextState: WritableSignal<StackContext | undefined> = signal(undefined);
  /** The sub-flow that the current page belongs to. */
  readonly context = this.contextState.asReadonly();

  private readonly tabChanges = new Subject<StackRouterTab>();
  /** Changes of the tab that the host does not know of yet. */
  readonly onActiveTabItemChanged: Observable<StackRouterTab> = this.tabChanges.asObservable();

  /** One web view shows all three tabs. */
  ONE_WEBVIEW = false;

  private state = emptyStackState();
  private history: StackRouterState[] = [];
  private nextState?: StackRouterState;
  private nextStateCreationTimestamp?: number;
  private isSmallScreen = false;
  private navigationSupersededByNewNavigation = false;
  private suppressNavigationStartErrorOnce = false;

  constructor() {
    this.log.dump = (message) => this.log.state(this.state, this.active(), message);
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) this.onNavigationStart(event);
      if (event instanceof NavigationEnd) this.onNavigationEnd(event);
      if (event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation)
        this.navigationSupersededByNewNavigation = true;
    });
    inject(ScreenSizeService)
      .$isBelow750px.pipe(takeUntilDestroyed())
      .subscribe((isSmallScreen) => {
        this.isSmallScreen = isSmallScreen;
        if (this.active()) this.canPopState.set(this.canPopTab());
      });
    const listeners = new AbortController();
    inject(DestroyRef).onDestroy(() => listeners.abort());
    window.addEventListener('popstate', () => this.popHistory(), listeners);
  }

  // Questions

  getCurrentTab(): StackRouterTab {
    return this.state.currentTab;
  }

  getContext(tab = this.state.currentTab): StackContext | undefined {
    return this.state.tabs[tab].at(-1)?.[2]?.context;
  }

  hasContext(context?: StackContext): boolean {
    if (!this.currentStack.length) {
      this.reporting.reportAsError(`StackRouter: hasContext called with empty stack. History: ${asJson(this.history)}`);
      return false;
    }
    const found = this.getContext();
    return context ? found === context : !!found;
  }

  canPopTab(tab = this.state.currentTab): boolean {
    const below = this.state.tabs[tab].at(-2);
    return !!below && this.mayGoBackTo(below);
  }

  canPopContext(context: StackContext): boolean {
    if (this.currentStack.length <= 1) return false;
    const below = this.currentStack.findLast((entry) => entry[2]?.context !== context);
    return !!below && this.mayGoBackTo(below);
  }

  isNavigationInProgress(): boolean {
    return !!this.nextState;
  }

  // Moves. Each gives the router's result: true when the page changed.

  pushRoute(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.changeStack((stack) => [...stack, [commands, extras, meta]]);
  }

  replaceRoute(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.changeStack((stack) => [...stack.slice(0, -1), [commands, extras, meta]]);
  }

  replaceAll(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.changeStack(() => [[commands, extras, meta]]);
  }

  /** Replaces everything, but keeps a first entry that large screens show beside the page. */
  replaceAllLargeScreen(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.changeStack((stack) => [
      ...stack.slice(0, 1).filter((first) => first[2]?.onlyNavigableOnSmallScreens),
      [commands, extras, meta],
    ]);
  }

  async popRoute(): Promise<boolean> {
    return this.popWith((stack) => stack.slice(0, -1));
  }

  async popAll(): Promise<boolean> {
    return this.popWith((stack) => stack.slice(0, 1));
  }

  async popRouteWhile(predicate: (entry: StackEntry) => boolean): Promise<boolean> {
    return this.popWith((stack) => stack.slice(0, stack.findLastIndex((entry) => !predicate(entry)) + 1));
  }

  /** Leaves a whole sub-flow, back to the page from which it was entered. */
  async popContext(context?: StackContext): Promise<boolean> {
    const found = this.getContext();
    const state = `State: ${asJson(this.state)}`;
    if (!found) {
      this.reporting.reportAsError(`StackRouter: popContext called without context available. ${state}`);
      return false;
    }
    if (context && context !== found) {
      this.reporting.reportAsError(
        `StackRouter: popContext called with "${context}", but only "${found}" found. ${state}`,
      );
      return false;
    }
    if (!this.canPopContext(found))
      return this.resetAfter(`StackRouter: popContext called in un-poppable state, reverting to Settings. ${state}`);
    this.log.line('popping context');
    return this.changeStack((stack) => removeContextEntries(stack.slice(0, -1), found));
  }

  setStackForTabAndNavigate(tab: StackRouterTab, entries: StackEntry[]): Promise<boolean> {
    const [commands, extras] = entries[entries.length - 1];
    if (!this.active()) return this.router.navigate(commands, extras);
    this.abortPendingNavigation();
    const next = this.createNextState();
    next.tabs[tab] = [...entries];
    next.currentTab = tab;
    next.triggerOrigin = 'WEB';
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  setHomeStackAndNavigate(entries: StackEntry[]): Promise<boolean> {
    return this.setStackForTabAndNavigate('HOME', entries);
  }

  setSettingsStackAndNavigate(entries: StackEntry[]): Promise<boolean> {
    return this.setStackForTabAndNavigate('SETTINGS', entries);
  }

  /** Each tab comes back as the user left it. */
  async setActiveTab(tab: StackRouterTab, { triggerOrigin = 'WEB' as TriggerOrigin } = {}): Promise<boolean> {
    if (this.state.currentTab === tab) return false;
    this.abortPendingNavigation();
    if (!this.state.tabs[tab].length) throw new Error('Navigation triggered too early, no stack available for tab');
    const next = this.createNextState();
    next.currentTab = tab;
    next.triggerOrigin = triggerOrigin;
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  // Changes that leave the page as it is.

  silentPopAll(tab = this.state.currentTab): boolean {
    if (!this.canPopTab(tab)) {
      console.error(`[StackRouter] Cannot silently pop route for tab ${tab}. ${this.refusal(tab)}.`);
      this.reportEmptyStack();
      return false;
    }
    const next = this.createNextState();
    next.tabs[tab].splice(1);
    this.commitNextState();
    return true;
  }

  silentPopContext(context?: StackContext): boolean {
    const found = this.getContext();
    if (!found) {
      this.reporting.reportAsError(
        `StackRouter: silentPopContext called without context available. State: ${asJson(this.state)}`,
      );
      return false;
    }
    const next = this.createNextState();
    next.tabs[next.currentTab] = removeContextEntries(next.tabs[next.currentTab], context ?? found);
    this.commitNextState();
    return true;
  }

  /** Coming back to this page later goes without the parameter. */
  silentRemoveQueryParam(name: string): void {
    if (!this.active()) return;
    const next = this.createNextState();
    const top = next.tabs[next.currentTab].at(-1);
    if (!top) {
      this.nextState = undefined;
      this.reporting.reportAsError(
        `StackRouter: Cannot remove Query Param. Invalid StackEntry. Next State: ${asJson(next)}, ` +
          this.stateAndHistories,
      );
      return;
    }
    const queryParams = { ...top[1]?.queryParams };
    delete queryParams[name];
    top[1] = { ...top[1], queryParams };
    this.commitNextState();
  }

  // For callers that may run with or without stacks.

  pushRouteIfActive(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.active() ? this.pushRoute(commands, extras, meta) : this.router.navigate(commands, extras);
  }

  replaceRouteIfActive(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.active() ? this.replaceRoute(commands, extras, meta) : this.router.navigate(commands, extras);
  }

  /** On a large screen a new page takes the place of the one beside the menu instead of piling up. */
  pushOrReplaceAllLargeScreenResponsive(
    commands: Commands,
    extras?: NavigationExtras,
    meta?: StackMeta,
  ): Promise<boolean> {
    return this.isSmallScreen || this.currentStack.length === 1
      ? this.pushRoute(commands, extras, meta)
      : this.replaceAllLargeScreen(commands, extras, meta);
  }

  pushOrReplaceAllLargeScreenResponsiveIfActive(
    commands: Commands,
    extras?: NavigationExtras,
    meta?: StackMeta,
  ): Promise<boolean> {
    return this.active()
      ? this.pushOrReplaceAllLargeScreenResponsive(commands, extras, meta)
      : this.router.navigate(commands, extras);
  }

  pushWithinContext(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.pushRoute(commands, extras, this.withCurrentContext('pushWithinContext', meta));
  }

  replaceWithinContext(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): Promise<boolean> {
    return this.replaceRoute(commands, extras, this.withCurrentContext('replaceWithinContext', meta));
  }

  async popRouteIfActiveOrHistoryBack(): Promise<boolean> {
    if (this.active()) return this.popRoute();
    history.back();
    return true;
  }

  historyBack(caller: string): void {
    AppLogger.log('StackRouter', `history.back() called from ${caller}`)();
    if (!this.active()) return history.back();
    this.reporting.reportAsWarning(
      `StackRouter: history.back() called from ${caller} while being active. State: ${asJson(this.state)}`,
    );
    void this.popRoute();
  }

  // For route guards, which must not start navigations of their own.

  replaceInsideGuardAndRedirect(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): RedirectCommand {
    return this.redirectInsideGuard(commands, extras, () => [[commands, extras, meta]]);
  }

  pushInsideGuardAndRedirect(commands: Commands, extras?: NavigationExtras, meta?: StackMeta): RedirectCommand {
    return this.redirectInsideGuard(commands, extras, (stack) => [...stack, [commands, extras, meta]]);
  }

  setPendingStackAndReturnUrlTree(entries: StackEntry[]): UrlTree {
    if (!this.nextState) throw new Error('No Pending stack to modify');
    this.nextState.tabs[this.nextState.currentTab] = [...entries];
    const [commands, extras] = entries[entries.length - 1];
    return this.router.createUrlTree(commands, extras);
  }

  // Life cycle and reloads

  activate(url: string, tab: StackRouterTab = 'SETTINGS'): void {
    if (this.active()) return;
    this.log.line('Activating StackRouter');
    this.isActive.set(true);
    const restored = isRestoringFromPageReload(url) ? restoreStacks(url) : undefined;
    if (restored) this.history = restored.history;
    this.startNextState(restored?.state ?? this.freshStacks(url, tab));
    wasActivated.set(true);
    forgetStacks();
    this.commitNextState({ skipHistory: true });
  }

  deactivate(): void {
    this.log.line('Deactivating stack router');
    this.isActive.set(false);
    forgetStacks();
    this.history = [];
    this.state = emptyStackState();
    this.nextState = undefined;
  }

  /** The way out of every inconsistent state: the root page, with fresh stacks. */
  hardResetStateAndNavigate(): void {
    const next = this.createNextState();
    next.tabs.SETTINGS = [SETTINGS_ROOT()];
    next.tabs.MORE = [[['/web-view/more']]];
    next.currentTab = 'SETTINGS';
    const home = window.isDemoMode ? '/web-view/demo/home' : this.ONE_WEBVIEW ? '/web-view/home' : undefined;
    if (home) {
      next.tabs.HOME = [[[home]]];
      next.currentTab = 'HOME';
    }
    this.commitNextState();
    this.suppressNavigationStartErrorOnce = true;
    void this.router.navigate([home ?? '/web-view/settings']);
  }

  hardResetAfterUpdate(): void {
    this.hardResetStateAndNavigate();
  }

  reportCantPopErrorAndHardReset(): void {
    this.reporting.reportAsError(`StackRouter: Cannot pop route. ${this.stateAndHistories}`);
    this.hardResetStateAndNavigate();
  }

  /** Reloads the page and comes back to it with its stacks. A sub-flow is never interrupted. */
  reloadAndRestore(origin: string, delayMs?: number): void {
    if (this.prepareReload()) ReloadService.reload(origin, delayMs);
  }

  reloadAndRedirectToArchive(origin: string, url: string): void {
    if (this.prepareReload()) ReloadService.hrefReload(origin, url);
  }

  isRestoringFromPageReload(url: string): boolean {
    return isRestoringFromPageReload(url);
  }

  private get currentStack(): StackEntry[] {
    return this.state.tabs[this.state.currentTab];
  }

  private get stateAndHistories(): string {
    return `State: ${asJson(this.state)}, Histories: ${asJson(this.history)}`;
  }

  private mayGoBackTo(entry: StackEntry): boolean {
    return this.isSmallScreen || !entry[2]?.onlyNavigableOnSmallScreens;
  }

  private startNextState(state: StackRouterState): StackRouterState {
    this.nextState = state;
    this.nextStateCreationTimestamp = Date.now();
    return state;
  }

  private createNextState(): StackRouterState {
    return this.startNextState(copyStackState(this.state));
  }

  private changeStack(change: (stack: StackEntry[]) => StackEntry[]): Promise<boolean> {
    this.abortPendingNavigation();
    const next = this.createNextState();
    next.tabs[next.currentTab] = change(next.tabs[next.currentTab]);
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  private popWith(change: (stack: StackEntry[]) => StackEntry[]): Promise<boolean> | boolean {
    if (!this.canPopTab()) {
      console.error(`[StackRouter] Cannot pop route. ${this.refusal(this.state.currentTab)}.`);
      this.reportEmptyStack();
      this.hardResetStateAndNavigate();
      return false;
    }
    if (!change(this.currentStack).length)
      return this.resetAfter(`StackRouter: popWhile removed all entries. State: ${asJson(this.state)}`);
    return this.changeStack(change);
  }

  private resetAfter(problem: string): false {
    this.reporting.reportAsError(`${problem}, History: ${asJson(this.history)}, URL: ${maskSecrets(location.href)}`);
    this.hardResetStateAndNavigate();
    return false;
  }

  private refusal(tab: StackRouterTab): string {
    return this.state.tabs[tab].length <= 1 ? 'Stack inside Tab is empty' : 'StackEntry is not navigable';
  }

  private reportEmptyStack(): void {
    this.reporting.reportAsError(`StackRouter: Cannot pop route. Stack is empty. ${this.stateAndHistories}`);
  }

  private withCurrentContext(operation: string, meta?: StackMeta): StackMeta {
    this.abortPendingNavigation();
    const context = this.getContext();
    if (context) return { ...meta, context };
    console.error(`StackRouter: ${operation} failed, because the previous Stack Element has no context`);
    this.reporting.reportAsError(
      `StackRouter: ${operation} failed, previous Stack Element has no context. State: ${asJson(this.state)}`,
    );
    return { ...meta };
  }

  private redirectInsideGuard(
    commands: Commands,
    extras: NavigationExtras | undefined,
    change: (stack: StackEntry[]) => StackEntry[],
  ): RedirectCommand {
    if (this.active()) {
      const isOurNavigation = !!this.nextState;
      const next = this.nextState ?? this.createNextState();
      next.tabs[next.currentTab] = change(next.tabs[next.currentTab]);
      if (!isOurNavigation) {
        this.commitNextState({ skipHistory: true });
        this.suppressNavigationStartErrorOnce = true;
      }
    }
    return new RedirectCommand(this.router.createUrlTree(commands, extras), { replaceUrl: true });
  }

  private freshStacks(url: string, tab: StackRouterTab): StackRouterState {
    const { path, queryParams } = splitUrl(url);
    const opened = (meta?: StackMeta): StackEntry => [[path], { queryParams }, meta];
    return {
      tabs: {
        HOME: [tab === 'HOME' ? opened() : [['/web-view/home'], {}]],
        SETTINGS: [tab === 'SETTINGS' ? opened({ onlyNavigableOnSmallScreens: true }) : SETTINGS_ROOT()],
        MORE: [[['/web-view/more']]],
      },
      currentTab: tab,
    };
  }

  private prepareReload(): boolean {
    if (!this.active()) return true;
    if (this.getContext()) {
      this.log.line('Prevented reload because of existing context');
      return false;
    }
    markForRestore();
    saveStacks(this.state, this.history);
    return true;
  }

  private abortPendingNavigation(): void {
    const navigation = this.router.currentNavigation();
    if (!navigation) return;
    if (isDevelopment())
      console.warn('StackRouter: a navigation was still in flight; the newer one takes its place.', navigation);
    const age = Date.now() - (this.nextStateCreationTimestamp ?? 0);
    if (this.nextState && age > StackRouter.slowNavigationMs)
      this.reporting.reportAsWarning(
        `StackRouter: Navigation has been in progress since ${(age / 1000).toFixed(1)} seconds.\n` +
          `CurrentNavigation: ${maskSecrets(`${navigation.initialUrl} -> ${navigation.extractedUrl}`)} ` +
          `(trigger: ${navigation.trigger}),\n` +
          `State: ${asJson(this.state)}, NextState: ${asJson(sanitizeStackState(this.nextState))}, ` +
          `Histories: ${asJson(this.history)}`,
      );
    this.log.line('Aborting current navigation and resetting nextState:', navigation);
    navigation.abort();
    this.nextState = undefined;
  }

  private async handleRouterNavigationAndFinalizeState(next: StackRouterState): Promise<boolean> {
    const [commands, extras] = next.tabs[next.currentTab].at(-1)!;
    const changed = await this.router.navigate(commands, extras);
    if (this.nextState !== next) {
      // A newer operation owns the pending state by now.
      this.log.line('Navigation was aborted by StackRouter');
    } else if (changed) {
      this.commitNextState();
    } else {
      this.log.line('Navigation failed or cancelled, dismissing next state');
      if (this.navigationSupersededByNewNavigation && isDevelopment())
        console.warn('StackRouter: a navigation inside a guard took the place of this one. Return a redirect instead.');
      this.nextState = undefined;
    }
    this.navigationSupersededByNewNavigation = false;
    return changed;
  }

  private onNavigationStart({ url }: NavigationStart): void {
    if (!this.active() || this.nextState) return;
    if (this.suppressNavigationStartErrorOnce) {
      this.suppressNavigationStartErrorOnce = false;
      this.log.line('Suppressed NavigationStart error');
      return;
    }
    this.reporting.reportAsError(
      `StackRouter: NavigationStart event detected without having next State. Target URL: ${maskSecrets(url)}`,
    );
    if (isDevelopment()) console.warn('StackRouter: use its operations instead of the router while it is active.');
  }

  private onNavigationEnd({ url, urlAfterRedirects }: NavigationEnd): void {
    if (this.active() && !this.belongsToStacks(url)) this.deactivate();
    if (this.active()) this.updateNextState(urlAfterRedirects);
    else this.log.line('Status: inactive');
  }

  private belongsToStacks(url: string): boolean {
    return matchesPath(url, {
      starts: [
        '/web-view/settings',
        '/web-view/more',
        ...(this.ONE_WEBVIEW ? ['/web-view/home', '/web-view/consents', '/web-view/updating'] : []),
        ...(window.isDemoMode ? ['/web-view/demo'] : []),
      ],
    });
  }

  /** A pending entry holds what the page really shows, after relative commands and redirects. */
  private updateNextState(url: string): void {
    const top = this.nextState?.tabs[this.nextState.currentTab].at(-1);
    if (!top) return;
    const { path, queryParams } = splitUrl(url);
    top[0] = [path];
    top[1] = { ...top[1], queryParams: { ...top[1]?.queryParams, ...queryParams } };
  }

  private commitNextState({ skipHistory = false } = {}): void {
    const next = this.nextState;
    if (!next) return;
    if (!skipHistory) this.history = [...this.history, this.state].slice(-StackRouter.maxHistories);
    const tabChanged = next.currentTab !== this.state.currentTab && next.triggerOrigin !== 'MOBILE';
    this.state = sanitizeStackState(next);
    this.nextState = undefined;
    if (isDevelopment()) saveStacks(this.state, this.history);
    this.contextState.set(this.getContext());
    this.canPopState.set(this.canPopTab());
    this.activeTabState.set(this.state.currentTab);
    this.log.dump('Committed next state');
    if (tabChanged) this.tabChanges.next(this.state.currentTab);
  }

  private popHistory(): void {
    if (!this.active()) return;
    this.log.line('popped history object');
    const earlier = this.history.pop();
    if (!earlier) {
      this.reporting.reportAsError('StackRouter: popHistory called with empty histories');
      return;
    }
    this.startNextState(earlier);
    this.commitNextState({ skipHistory: true });
  }
}
