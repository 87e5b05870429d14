/*
 * Stores a state that is one step away from the reloaded address, with the matching state last in
 * the history, and checks that only a reload falls back to that entry.
 */
import { StackRouterState } from './stack-state';
import { isRestoringFromPageReload, restoreStacks, saveStacks } from './stack-storage';

const stacks = (...paths: string[]): StackRouterState => ({
  currentTab: 'HOME',
  tabs: { HOME: paths.map((path) => [[path]]), SETTINGS: [], MORE: [] },
});

describe('stacks that went a step further while the page was being reloaded', () => {
  const open = stacks('/web-view/home', '/web-view/home/tendra');
  const load = (type: string) =>
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as PerformanceNavigationTiming]);
  beforeEach(() => saveStacks(stacks('/web-view/home'), [open]));

  it('come back as they were at the reloaded address', () => {
    load('reload');
    expect(isRestoringFromPageReload('/web-view/home/tendra')).toBe(true);
    // The state at /web-view/home is dropped and the history entry is popped to take its place,
    // which leaves the history empty.
    expect(restoreStacks('/web-view/home/tendra')).toEqual({ state: open, history: [] });
  });

  it('stay away from a page that the host opens anew', () => {
    load('navigate');
    expect(isRestoringFromPageReload('/web-view/home/tendra')).toBe(false);
  });
});
