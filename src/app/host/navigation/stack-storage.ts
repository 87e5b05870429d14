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

/** A reload that the application did not start, such as the phone's after it ran out of memory. */
function wasPagedRefreshed(url: string): boolean {
  const state = storedState.get();
  return isState(state) && topPath(state, state.currentTab) === splitUrl(url).path;
}

export const isRestoringFromPageReload = (url: string): boolean =>
  forceRestore.get() === true || wasPagedRefreshed(url);

/** The stacks as they were before the reload, with the tab current whose top is the page being opened. */
export function restoreStacks(url: string): { state: StackRouterState; history: StackRouterState[] } | undefined {
  const state = storedState.get();
  const history = storedHistory.get();
  forceRestore.remove();
  if (!isState(state)) return undefined;
  const { path } = splitUrl(url);
  for (const tab of STACK_ROUTER_TABS) if (topPath(state, tab) === path) state.currentTab = tab;
  return { state, history: Array.isArray(history) ? history.filter(isState) : [] };
}
