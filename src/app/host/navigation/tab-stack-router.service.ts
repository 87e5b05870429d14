import { Injectable } from '@angular/core';
import { UrlTree } from '@angular/router';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { NavigationStacks, asReport } from './navigation-stacks';
import { StackContext, StackEntry, StackRouterTab, TriggerOrigin, removeContextEntries } from './stack-state';
import { markForRestore, saveStacks } from './stack-storage';

const copyEntries = (entries: readonly StackEntry[]): StackEntry[] => entries.map((entry) => [...entry]);

/**
 * One navigation stack for each tab of the phone app. While `active()`, every move through the application is a change
 * of a stack. In a browser, and in web views without stacks, the operations ending in `IfActive` and those that set the
 * stack of a tab use the plain router; the others are for callers that have tested `active()`.
 *
 * Pages are given as the router takes them: `pushRoute(commands, extras?, meta?)`. Promises tell whether the page changed.
 */
@Injectable({ providedIn: 'root' })
export class TabStackRouter extends NavigationStacks {
  private wayBack?: Promise<unknown>;

  hasContext(context?: StackContext): boolean {
    if (!this.currentStack.length) {
      this.reporting.reportAsError(
        `StackRouter: hasContext called with empty stack. History: ${asReport(this.history)}`,
      );
      return false;
    }
    const found = this.getContext();
    return context ? found === context : !!found;
  }

  /** Whether there is a page below the sub-flow that the screen may go back to. */
  canPopContext(context: StackContext): boolean {
    if (this.currentStack.length <= 1) return false;
    const below = this.currentStack.findLast(([, , meta]) => meta?.context !== context);
    return !!below && this.mayGoBackTo(below);
  }

  /** A page that is being left goes first. What the user taps then lies on the page below. */
  pushRoute(...page: StackEntry): Promise<boolean> {
    const push = (): Promise<boolean> => this.changeStack((stack) => [...stack, page]);
    return this.wayBack ? this.wayBack.then(push, push) : push();
  }

  replaceRoute(...page: StackEntry): Promise<boolean> {
    return this.changeStack((stack) => [...stack.slice(0, -1), page]);
  }

  replaceAll(...page: StackEntry): Promise<boolean> {
    return this.changeStack(() => [page]);
  }

  /** Replaces everything but a menu at the bottom, which large screens show beside the page. */
  replaceAllLargeScreen(...page: StackEntry): Promise<boolean> {
    return this.changeStack(([first]) => (first?.[2]?.onlyNavigableOnSmallScreens ? [first, page] : [page]));
  }

  /** On a large screen a new page takes the place of the one beside the menu instead of piling up. */
  pushOrReplaceAllLargeScreenResponsive(...page: StackEntry): Promise<boolean> {
    const pushes = this.isSmallScreen || this.currentStack.length === 1;
    return pushes ? this.pushRoute(...page) : this.replaceAllLargeScreen(...page);
  }

  async popRoute(): Promise<boolean> {
    return this.canPopOrReset() && this.goBack((stack) => stack.slice(0, -1));
  }

  async popAll(): Promise<boolean> {
    return this.canPopOrReset() && this.goBack((stack) => stack.slice(0, 1));
  }

  async popRouteWhile(predicate: (entry: StackEntry) => boolean): Promise<boolean> {
    if (!this.canPopOrReset()) return false;
    const size = this.currentStack.findLastIndex((entry) => !predicate(entry)) + 1;
    if (size) return this.changeStack((stack) => stack.slice(0, size));
    return this.resetAfter('StackRouter: popWhile removed all entries.');
  }

  /** Leaves a whole sub-flow, back to the page from which it was entered. */
  async popContext(context?: StackContext): Promise<boolean> {
    const found = this.getContext();
    if (!found || (context && context !== found)) {
      const problem = found
        ? `popContext called with "${context}", but only "${found}" found`
        : 'popContext called without context available';
      this.reporting.reportAsError(`StackRouter: ${problem}. State: ${asReport(this.state)}`);
      return false;
    }
    if (!this.canPopContext(found))
      return this.resetAfter('StackRouter: popContext called in un-poppable state, reverting to Settings.');
    this.log.line('popping context');
    return this.changeStack((stack) => removeContextEntries(stack.slice(0, -1), found));
  }

  async setStackForTabAndNavigate(tab: StackRouterTab, entries: readonly StackEntry[]): Promise<boolean> {
    if (!this.active()) {
      const [commands, extras] = entries[entries.length - 1];
      return this.router.navigate(commands, extras);
    }
    this.abortPendingNavigation();
    const next = this.createNextState();
    next.tabs[tab] = copyEntries(entries);
    next.currentTab = tab;
    next.triggerOrigin = 'WEB';
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  setHomeStackAndNavigate(entries: readonly StackEntry[]): Promise<boolean> {
    return this.setStackForTabAndNavigate('HOME', entries);
  }

  setSettingsStackAndNavigate(entries: readonly StackEntry[]): Promise<boolean> {
    return this.setStackForTabAndNavigate('SETTINGS', entries);
  }

  /** Each tab comes back as the user left it. */
  async setActiveTab(tab: StackRouterTab, { triggerOrigin = 'WEB' as TriggerOrigin } = {}): Promise<boolean> {
    if (this.state.currentTab === tab) {
      // The user has turned back before the other tab was there.
      if (this.nextState && this.nextState.currentTab !== tab) this.cancelNavigation();
      return false;
    }
    this.abortPendingNavigation();
    if (!this.state.tabs[tab].length) throw new Error('Navigation triggered too early, no stack available for tab');
    const next = this.createNextState();
    next.currentTab = tab;
    next.triggerOrigin = triggerOrigin;
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  /** Stays on this page although another is on its way. False when there is none. */
  cancelNavigation(): boolean {
    const isUnderWay = this.isNavigationInProgress();
    this.abortPendingNavigation();
    return isUnderWay;
  }

  // Changes that leave the page as it is

  silentPopContext(context = this.getContext()): boolean {
    if (!this.getContext() || !context) {
      this.reporting.reportAsError(
        `StackRouter: silentPopContext called without context available. State: ${asReport(this.state)}`,
      );
      return false;
    }
    const next = this.createNextState();
    next.tabs[next.currentTab] = removeContextEntries(next.tabs[next.currentTab], context);
    this.commitNextState();
    return true;
  }

  /** Coming back to this page later goes without the parameter. */
  silentRemoveQueryParam(name: string): void {
    if (!this.active()) return;
    const next = this.createNextState();
    const top = next.tabs[next.currentTab].at(-1);
    if (!top) {
      this.reporting.reportAsError(
        `StackRouter: Cannot remove Query Param. Invalid StackEntry. Next State: ${asReport(next)}, ` +
          this.stateAndHistories,
      );
      this.nextState = undefined;
      return;
    }
    const queryParams = { ...top[1]?.queryParams };
    delete queryParams[name];
    top[1] = { ...top[1], queryParams };
    this.commitNextState();
  }

  // For callers that run with and without stacks

  pushRouteIfActive(...page: StackEntry): Promise<boolean> {
    return this.active() ? this.pushRoute(...page) : this.router.navigate(page[0], page[1]);
  }

  replaceRouteIfActive(...page: StackEntry): Promise<boolean> {
    return this.active() ? this.replaceRoute(...page) : this.router.navigate(page[0], page[1]);
  }

  pushOrReplaceAllLargeScreenResponsiveIfActive(...page: StackEntry): Promise<boolean> {
    return this.active() ? this.pushOrReplaceAllLargeScreenResponsive(...page) : this.router.navigate(page[0], page[1]);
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
      `StackRouter: history.back() called from ${caller} while being active. State: ${asReport(this.state)}`,
    );
    void this.popRoute();
  }

  // For route guards, which return these redirects and must not start navigations of their own

  replaceInsideGuardAndRedirect(...page: StackEntry): UrlTree {
    return this.redirectInsideGuard(page, () => [page]);
  }

  pushInsideGuardAndRedirect(...page: StackEntry): UrlTree {
    return this.redirectInsideGuard(page, (stack) => [...stack, page]);
  }

  /** For a guarded page that was pushed onto `page`, and leads back there. */
  popInsideGuardAndRedirect(...page: StackEntry): UrlTree {
    return this.redirectInsideGuard(page, (stack) => [...stack.slice(0, -2), page]);
  }

  setPendingStackAndReturnUrlTree(entries: readonly StackEntry[]): UrlTree {
    if (!this.nextState) throw new Error('No Pending stack to modify');
    this.nextState.tabs[this.nextState.currentTab] = copyEntries(entries);
    return this.urlTree(entries[entries.length - 1]);
  }

  // Resets and reloads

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

  private changeStack(change: (stack: StackEntry[]) => StackEntry[]): Promise<boolean> {
    this.abortPendingNavigation();
    const next = this.createNextState();
    next.tabs[next.currentTab] = change(next.tabs[next.currentTab]);
    return this.handleRouterNavigationAndFinalizeState(next);
  }

  private goBack(change: (stack: StackEntry[]) => StackEntry[]): Promise<boolean> {
    const way = this.changeStack(change).finally(() => {
      if (this.wayBack === way) this.wayBack = undefined;
    });
    this.wayBack = way;
    return way;
  }

  private canPopOrReset(): boolean {
    if (this.canPopTab()) return true;
    this.reportRefusedPop('Cannot pop route', this.state.currentTab);
    this.hardResetStateAndNavigate();
    return false;
  }

  private reportRefusedPop(refusal: string, tab: StackRouterTab): void {
    const isEmpty = this.state.tabs[tab].length <= 1;
    // eslint-disable-next-line no-console -- Developers get the reason, which the report leaves out.
    console.error(
      `[StackRouter] ${refusal}. ${isEmpty ? 'Stack inside Tab is empty' : 'StackEntry is not navigable'}.`,
    );
    this.reporting.reportAsError(`StackRouter: Cannot pop route. Stack is empty. ${this.stateAndHistories}`);
  }

  private resetAfter(problem: string): false {
    this.reporting.reportAsError(
      `${problem} State: ${asReport(this.state)}, History: ${asReport(this.history)}, ` +
        `URL: ${maskSecrets(location.href)}`,
    );
    this.hardResetStateAndNavigate();
    return false;
  }

  private redirectInsideGuard(page: StackEntry, change: (stack: StackEntry[]) => StackEntry[]): UrlTree {
    if (this.active()) {
      const isOurNavigation = this.isNavigationInProgress();
      const next = this.nextState ?? this.createNextState();
      next.tabs[next.currentTab] = change(next.tabs[next.currentTab]);
      if (!isOurNavigation) {
        this.commitNextState({ skipHistory: true });
        this.suppressNavigationStartErrorOnce = true;
      }
    }
    return this.urlTree(page);
  }

  /** The router leaves no entry for the guarded address in the browser's history, and keeps the page before it. */
  private urlTree([commands, extras]: StackEntry): UrlTree {
    return this.router.createUrlTree(commands, extras);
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

  // Nothing uses what follows. It completes what is offered here.

  /** Within the sub-flow of the current page. */
  pushWithinContext(...page: StackEntry): Promise<boolean> {
    return this.pushRoute(...this.withCurrentContext('pushWithinContext', page));
  }

  replaceWithinContext(...page: StackEntry): Promise<boolean> {
    return this.replaceRoute(...this.withCurrentContext('replaceWithinContext', page));
  }

  silentPopAll(tab = this.state.currentTab): boolean {
    if (!this.canPopTab(tab)) {
      this.reportRefusedPop(`Cannot silently pop route for tab ${tab}`, tab);
      return false;
    }
    this.createNextState().tabs[tab].splice(1);
    this.commitNextState();
    return true;
  }

  hardResetAfterUpdate(): void {
    this.hardResetStateAndNavigate();
  }

  private withCurrentContext(operation: string, [commands, extras, meta]: StackEntry): StackEntry {
    const context = this.getContext();
    if (context) return [commands, extras, { ...meta, context }];
    // eslint-disable-next-line no-console -- Developers get the reason, which the report leaves out.
    console.error(`StackRouter: ${operation} failed, because the previous Stack Element has no context`);
    this.reporting.reportAsError(
      `StackRouter: ${operation} failed, previous Stack Element has no context. State: ${asReport(this.state)}`,
    );
    return [commands, extras, meta];
  }
}
