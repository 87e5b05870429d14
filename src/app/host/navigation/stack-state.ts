import { NavigationExtras, Params } from '@angular/router';
import type { StackRouterTab } from '../bridge/host-messages';

export type { StackRouterTab };

/** The order in which all tabs are visited. */
export const STACK_ROUTER_TABS: readonly StackRouterTab[] = ['HOME', 'SETTINGS', 'MORE'];

/** Marks the entries of one sub-flow, so that the whole flow can be left at once. */
export type StackContext =
  | 'installation'
  | 'frim-installation'
  | 'add-device'
  | 'incident-detection'
  | 'self-fix'
  | 'pv-settings'
  | 'boiler-settings'
  | 'vly-wizard'
  | 'heating-bills'
  | 'tariff-panel';

export interface StackMeta {
  /** On a large screen the entry is never navigated back to. */
  onlyNavigableOnSmallScreens?: boolean;
  context?: StackContext;
}

export type StackEntry = [commands: readonly unknown[], extras?: NavigationExtras, meta?: StackMeta | null];
export type TriggerOrigin = 'WEB' | 'MOBILE';

export interface StackRouterState {
  tabs: Record<StackRouterTab, StackEntry[]>;
  currentTab: StackRouterTab;
  /** Who asked for a pending change. */
  triggerOrigin?: TriggerOrigin;
}

export const emptyStackState = (): StackRouterState => ({
  tabs: { HOME: [], SETTINGS: [], MORE: [] },
  currentTab: 'SETTINGS',
});

/** The settings menu. Large screens show it beside its pages, so they never go back to it. */
export const settingsRootEntry = (path = '/web-view/settings', extras: NavigationExtras = {}): StackEntry => [
  [path],
  extras,
  { onlyNavigableOnSmallScreens: true },
];

export function normalizePath(path: string): string {
  const trimmed = path.replace(/\/+$/, '').replace(/\/\//g, '/');
  return trimmed.startsWith('/') ? trimmed : `/${trimmed}`;
}

export const joinCommandsToPath = (commands: readonly unknown[]): [string] => [normalizePath(commands.join('/'))];

export function splitUrl(url: string): { path: string; queryParams: Params } {
  // An entry keeps its fragment beside the address, which the router would encode there.
  const [address] = url.split('#');
  if (!address.includes('?')) return { path: address, queryParams: {} };
  const [path, query] = address.split('?');
  return { path: normalizePath(path), queryParams: Object.fromEntries(new URLSearchParams(query)) };
}

/** Without the entries of the context that lie on top. The first entry always stays. */
export function removeContextEntries(entries: readonly StackEntry[], context: StackContext): StackEntry[] {
  let size = entries.length;
  while (size > 1 && entries[size - 1][2]?.context === context) size--;
  return entries.slice(0, size);
}

const mapTabs = (state: StackRouterState, change: (entry: StackEntry) => StackEntry): StackRouterState['tabs'] => ({
  HOME: state.tabs.HOME.map(change),
  SETTINGS: state.tabs.SETTINGS.map(change),
  MORE: state.tabs.MORE.map(change),
});

export const copyStackState = (state: StackRouterState): StackRouterState => ({
  currentTab: state.currentTab,
  tabs: mapTabs(state, ([commands, extras, meta]) => [[...commands], { ...extras }, { ...meta }]),
});

/** As a state is kept: whole paths, nothing relative, nothing that only steered an animation. */
export const sanitizeStackState = (state: StackRouterState): StackRouterState => ({
  currentTab: state.currentTab,
  tabs: mapTabs(state, ([commands, extras, meta]) => {
    const kept: NavigationExtras = { ...extras };
    delete kept.relativeTo;
    if (kept.queryParams) {
      kept.queryParams = { ...kept.queryParams };
      delete kept.queryParams['animate'];
    }
    return [joinCommandsToPath(commands), kept, meta];
  }),
});
