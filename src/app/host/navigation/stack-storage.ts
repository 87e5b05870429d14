import { asFlag, asJson, storedItem } from '../../base/stored-item';
import { STACK_ROUTER_TABS, StackRouterState, splitUrl } from './stack-state';

const storedState = storedItem('session', 'stack-router-state', asJson<StackRouterState>());
const storedHistory = storedItem('session', 'stack-router-history', asJson<StackRouterState[]>());
const forceRestore = storedItem('session', 'stack-router-force-restore', asFlag);
/** Whether the stack router has been active in this browser tab. */
export const wasActivated = storedItem('session', 'stack-router-activated', asFlag);

const isState = (state: StackRouterState | undefined): state is StackRouterState =>
  !!state && STACK_ROUTER_TABS.every((tab) => Array.isArray(state.tabs?.[tab]));

const topPath = (state: StackRouterState, tab: StackRouterState['currentTab']): unknown =>
  state.tabs[tab].at(-1)?.[0][0];

export function saveStacks(state: StackRouterState, history: readonly StackRouterState[]): void {
  storedState.set(state);
  storedHistory.set([...history]);
}

export function forgetStacks(): void {
  storedState.remove();
  storedHistory.remove();
}

export const markForRestore = (): void => forceRestore.set(true);

export const wasPageReloaded = (): boolean =>
  (performance.getEntriesByType('navigation') as PerformanceNavigationTiming[])[0]?.type === 'reload';

/** Whether the page that the state shows has this address. */
export const isAt = (state: StackRouterState | undefined, url: string): boolean =>
  isState(state) && topPath(state, state.currentTab) === splitUrl(url).path;

/** The page lives on while its reload is under way, so its last step may lie beyond the address that is reloaded. */
function storedStacks(url: string): { state?: StackRouterState; history: StackRouterState[] } {
  const [state, stored] = [storedState.get(), storedHistory.get()];
  const history = Array.isArray(stored) ? stored.filter(isState) : [];
  const isOneStepAhead = wasPageReloaded() && !isAt(state, url) && isAt(history.at(-1), url);
  return isOneStepAhead ? { state: history.pop(), history } : { state, history };
}

/** A reload that the application did not start, such as the phone's after it ran out of memory. */
const wasPagedRefreshed = (url: string): boolean => isAt(storedStacks(url).state, url);

export const isRestoringFromPageReload = (url: string): boolean =>
  forceRestore.get() === true || wasPagedRefreshed(url);

/** The stacks as they were before the reload, with the tab current whose top is the page being opened. */
export function restoreStacks(url: string): { state: StackRouterState; history: StackRouterState[] } | undefined {
  const { state, history } = storedStacks(url);
  forceRestore.remove();
  if (!isState(state)) return undefined;
  const { path } = splitUrl(url);
  for (const tab of STACK_ROUTER_TABS) if (topPath(state, tab) === path) state.currentTab = tab;
  return { state, history };
}
