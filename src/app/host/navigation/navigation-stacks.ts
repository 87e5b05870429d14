import { WritableSignal, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationCancel, NavigationCancellationCode, NavigationEnd, NavigationStart, Router } from '@angular/router';
import { Observable, Subject } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { ScreenSizeService } from '../../base/screen-size.service';
import { isDevelopment } from '../../base/start-mode';
import { isNavigating } from './navigation-ends';
import { matchesPath } from './path-rules';
import { StackRouterLog } from './stack-router-log';
import {
  StackContext,
  StackEntry,
  StackRouterState,
  StackRouterTab,
  copyStackState,
  emptyStackState,
  sanitizeStackState,
  settingsRootEntry,
  splitUrl,
} from './stack-state';
import {
  forgetStacks,
  isAt,
  isRestoringFromPageReload,
  restoreStacks,
  saveStacks,
  wasActivated,
} from './stack-storage';

const addresses = (stack: readonly StackEntry[]): string => stack.map(([commands]) => commands.join('/')).join();

export const asReport = (value: unknown): string => JSON.stringify(maskSecrets(value));

/**
 * The stacks and how they change: an operation makes a pending state and lets the router go to its top entry. When the
 * page has changed, the pending state becomes the committed one; when not, it is dropped. A newer operation aborts the
 * navigation in flight and takes its place.
 */
export abstract class NavigationStacks {
  static readonly maxHistories = 5;
  private static readonly slowNavigationMs = 5000;

  protected readonly router = inject(Router);
  protected readonly reporting = inject(KibanaReportingService);
  protected readonly log = inject(StackRouterLog);

  private readonly isActive = signal(false);
  private readonly canPopState = signal(false);
  private readonly activeTabState = signal<StackRouterTab>('HOME');
  private readonly contextState: WritableSignal<StackContext | undefined> = signal(undefined);

  readonly active = this.isActive.asReadonly();
  /** Whether there is a page below this one that the screen may go back to. */
  readonly canPop = this.canPopState.asReadonly();
  readonly activeTab = this.activeTabState.asReadonly();
  /** The sub-flow that the current page belongs to. */
  readonly context = this.contextState.asReadonly();

  private readonly tabChanges = new Subject<StackRouterTab>();
  /** Changes of the tab that the host does not know of yet. */
  readonly onActiveTabItemChanged: Observable<StackRouterTab> = this.tabChanges.asObservable();

  /** True where one web view shows all three tabs. */
  ONE_WEBVIEW = false;

  protected state = emptyStackState();
  protected history: StackRouterState[] = [];
  protected nextState?: StackRouterState;
  /** The step that the browser's own buttons have asked for: its pending state, and the earlier state that it repeats. */
  private browserStep?: { next: StackRouterState; earlier?: StackRouterState };
  protected isSmallScreen = false;
  /** Set when the stacks start a navigation for which they have no pending state. */
  protected suppressNavigationStartErrorOnce = false;
  private nextStateCreationTimestamp = 0;
  private navigationSupersededByNewNavigation = false;

  constructor() {
    this.log.dump = (message) => this.log.state(this.state, this.active(), message);
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) this.onNavigationStart(event);
      if (event instanceof NavigationEnd) this.onNavigationEnd(event);
      if (event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation)
        this.navigationSupersededByNewNavigation = true;
    });
    isNavigating(this.router)
      .pipe(takeUntilDestroyed())
      .subscribe((isUnderWay) => {
        // The page has refused to be left.
        if (!isUnderWay && this.isBrowserStep()) this.nextState = undefined;
      });
    inject(ScreenSizeService)
      .$isBelow750px.pipe(takeUntilDestroyed())
      .subscribe((isSmallScreen) => {
        this.isSmallScreen = isSmallScreen;
        if (this.active()) this.canPopState.set(this.canPopTab());
      });
  }

  getCurrentTab(): StackRouterTab {
    return this.state.currentTab;
  }

  getContext(tab = this.state.currentTab): StackContext | undefined {
    return this.state.tabs[tab].at(-1)?.[2]?.context;
  }

  canPopTab(tab = this.state.currentTab): boolean {
    const below = this.state.tabs[tab].at(-2);
    return !!below && this.mayGoBackTo(below);
  }

  isNavigationInProgress(): boolean {
    return !!this.nextState;
  }

  /** Whether the navigation in progress leads to the page below this one. A link can bring a stack of that height, too. */
  isGoingBack(): boolean {
    if (!this.active()) return this.router.currentNavigation()?.trigger === 'popstate';
    const { currentTab, tabs } = this.nextState ?? this.state;
    const isSameTab = currentTab === this.state.currentTab;
    return isSameTab && addresses(tabs[currentTab]) === addresses(this.currentStack.slice(0, -1));
  }

  isRestoringFromPageReload(url: string): boolean {
    return isRestoringFromPageReload(url);
  }

  activate(url: string, tab: StackRouterTab = 'SETTINGS'): void {
    if (this.active()) return;
    this.log.line('Activating StackRouter');
    this.isActive.set(true);
    const restored = isRestoringFromPageReload(url) ? restoreStacks(url) : undefined;
    if (restored) {
      this.history = restored.history;
      this.log.line('Created Next State from session storage');
    }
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
    next.tabs.SETTINGS = [settingsRootEntry()];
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

  protected get currentStack(): StackEntry[] {
    return this.state.tabs[this.state.currentTab];
  }

  protected get stateAndHistories(): string {
    return `State: ${asReport(this.state)}, Histories: ${asReport(this.history)}`;
  }

  protected mayGoBackTo(entry: StackEntry): boolean {
    return this.isSmallScreen || !entry[2]?.onlyNavigableOnSmallScreens;
  }

  protected createNextState(): StackRouterState {
    return this.startNextState(copyStackState(this.state));
  }

  protected abortPendingNavigation(): void {
    const navigation = this.router.currentNavigation();
    if (!navigation) return;
    const age = Date.now() - this.nextStateCreationTimestamp;
    if (this.nextState && age > NavigationStacks.slowNavigationMs)
      this.reporting.reportAsWarning(
        `StackRouter: Navigation has been in progress since ${(age / 1000).toFixed(1)} seconds.\n` +
          `CurrentNavigation: ${maskSecrets(String(navigation.initialUrl))} -> ` +
          `${maskSecrets(String(navigation.extractedUrl))} (trigger: ${navigation.trigger}),\n` +
          `State: ${asReport(this.state)}, NextState: ${asReport(sanitizeStackState(this.nextState))}, ` +
          `Histories: ${asReport(this.history)}`,
      );
    this.log.line('Aborting current navigation and resetting nextState:', navigation);
    navigation.abort();
    this.nextState = undefined;
  }

  protected async handleRouterNavigationAndFinalizeState(next: StackRouterState): Promise<boolean> {
    const [commands, extras] = next.tabs[next.currentTab].at(-1)!;
    let changed = false;
    try {
      changed = await this.router.navigate(commands, extras);
    } finally {
      if (this.nextState !== next) this.log.line('Navigation was aborted by StackRouter');
      else if (changed || this.isOpenAlready(next)) this.commitNextState();
      else this.dismissNextState();
      this.navigationSupersededByNewNavigation = false;
    }
    return changed;
  }

  protected commitNextState({ skipHistory = false } = {}): void {
    const next = this.nextState;
    if (!next) return;
    if (!skipHistory) this.history = [...this.history, this.state].slice(-NavigationStacks.maxHistories);
    const isNewsForHost = next.currentTab !== this.state.currentTab && next.triggerOrigin !== 'MOBILE';
    this.state = sanitizeStackState(next);
    this.nextState = undefined;
    saveStacks(this.state, this.history);
    this.contextState.set(this.getContext());
    this.canPopState.set(this.canPopTab());
    this.activeTabState.set(this.state.currentTab);
    this.log.dump('Committed next state');
    if (isNewsForHost) this.tabChanges.next(this.state.currentTab);
  }

  /**
   * The router does nothing for the page that is open, but the stacks may change around it: two tabs can show the same
   * page. A page is never put upon itself.
   */
  private isOpenAlready({ currentTab, tabs }: StackRouterState): boolean {
    const [commands, extras] = tabs[currentTab].at(-1)!;
    const url = this.router.serializeUrl(this.router.createUrlTree(commands, extras));
    const hasGrown = currentTab === this.state.currentTab && tabs[currentTab].length > this.currentStack.length;
    if (url !== this.router.url || hasGrown) return false;
    this.updateNextState(url);
    return true;
  }

  private startNextState(state: StackRouterState): StackRouterState {
    this.nextState = state;
    this.nextStateCreationTimestamp = Date.now();
    return state;
  }

  private dismissNextState(): void {
    this.log.line('Navigation failed or cancelled, dismissing next state');
    if (this.navigationSupersededByNewNavigation && isDevelopment())
      // eslint-disable-next-line no-console -- This is advice for developers.
      console.warn('StackRouter: a router navigation inside a guard took the place of this one. Return a redirect.');
    this.nextState = undefined;
  }

  private freshStacks(url: string, tab: StackRouterTab): StackRouterState {
    const { path, queryParams } = splitUrl(url);
    return {
      tabs: {
        HOME: [[[tab === 'HOME' ? path : '/web-view/home'], tab === 'HOME' ? { queryParams } : {}]],
        SETTINGS: [tab === 'SETTINGS' ? settingsRootEntry(path, { queryParams }) : settingsRootEntry()],
        MORE: [[['/web-view/more']]],
      },
      currentTab: tab,
    };
  }

  private onNavigationStart({ url, navigationTrigger }: NavigationStart): void {
    if (this.active() && navigationTrigger === 'popstate') return this.popHistory(url);
    if (!this.active() || this.nextState) return;
    if (this.suppressNavigationStartErrorOnce) {
      this.suppressNavigationStartErrorOnce = false;
      this.log.line('Suppressed NavigationStart error');
      return;
    }
    this.reporting.reportAsError(
      `StackRouter: NavigationStart event detected without having next State. Target URL: ${maskSecrets(url)}`,
    );
    // eslint-disable-next-line no-console -- This is advice for developers.
    if (isDevelopment()) console.warn('StackRouter: use its operations instead of the router while it is active.');
  }

  private onNavigationEnd({ url, urlAfterRedirects }: NavigationEnd): void {
    if (this.active() && !this.belongsToStacks(url)) this.deactivate();
    if (this.active()) this.updateNextState(urlAfterRedirects);
    else this.log.line('Status: inactive');
    if (this.isBrowserStep()) this.commitBrowserStep();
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

  /** The pending entry gets the address that the page really has, after relative commands and redirects. */
  private updateNextState(url: string): void {
    const top = this.nextState?.tabs[this.nextState.currentTab].at(-1);
    if (!top) return;
    const { path, queryParams } = splitUrl(url);
    top[0] = [path];
    top[1] = { ...top[1], queryParams: { ...top[1]?.queryParams, ...queryParams } };
  }

  /** The browser's own back and forward buttons: the router moves by itself, and the stacks follow if it arrives. */
  private popHistory(url: string): void {
    this.log.line('popped history object');
    const earlier = this.history.findLast((state) => isAt(state, url));
    const next = copyStackState(earlier ?? this.state);
    this.browserStep = { next: this.startNextState(next), earlier };
    if (earlier) return;
    this.reporting.reportAsError('StackRouter: popHistory called with empty histories');
    const [stack, { path }] = [next.tabs[next.currentTab], splitUrl(url)];
    const found = stack.findIndex(([commands]) => commands[0] === path);
    next.tabs[next.currentTab] = found < 0 ? [...stack, [[path]]] : stack.slice(0, found + 1);
  }

  private isBrowserStep(): boolean {
    return !!this.nextState && this.nextState === this.browserStep?.next;
  }

  private commitBrowserStep(): void {
    const earlier = this.browserStep?.earlier;
    // The page that is left may come back by the forward button.
    this.history = this.history.map((state) => (state === earlier ? this.state : state));
    this.commitNextState({ skipHistory: !!earlier });
  }
}
