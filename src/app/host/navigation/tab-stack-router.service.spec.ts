/*
 * Drives the stack router together with a real Angular router and compares three things: the
 * stacks written to session storage, the address, and the errors reported. Each test starts on the
 * settings menu with a new injector and a small screen. Routes with refusing, slow and redirecting
 * guards produce the navigations that do not arrive as asked. Since session storage outlives an
 * injector, creating the router a second time within a test plays the part of a reload.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationCancel, NavigationExtras, NavigationStart, Router, provideRouter } from '@angular/router';
import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { ScreenSizeService } from '../../base/screen-size.service';
import { StackContext, StackEntry, StackRouterState, StackRouterTab } from './stack-state';
import { ActiveStackRouter, StackRouter } from './stack-router.service';
import { TabStackRouter } from './tab-stack-router.service';

@Component({ template: '' })
class PageComponent {}

const SETTINGS = '/web-view/settings';
const page = (name: string): string => `${SETTINGS}/${name}`;
/**
 * Without a context the entry belongs to no flow, so popContext stops at it.
 */
const entry = (name: string, context?: StackContext): StackEntry => [[page(name)], {}, { context }];

let isSmallScreen: BehaviorSubject<boolean>;
/**
 * One function for each slow page whose guard is running. Tests wait for the expected length
 * before they go on, because only then is the navigation really held up in its guard.
 */
let letSlowPagesIn: (() => void)[];
let stackRouter: StackRouter & ActiveStackRouter;
let router: Router;
let errors: string[];
let tabsToldToHost: StackRouterTab[];

/**
 * Resetting the test bed gives a new router and a new stack router but leaves session storage
 * alone. With isPhone false nothing is provided for the token, so its own factory builds the plain
 * router.
 */
function createRouter(isPhone = true): void {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: ScreenSizeService, useValue: { $isBelow750px: isSmallScreen } },
      isPhone ? { provide: StackRouter, useExisting: TabStackRouter } : [],
      provideRouter([
        { path: 'web-view/settings/kept', component: PageComponent, canDeactivate: [() => false] },
        { path: 'web-view/settings/refused', component: PageComponent, canActivate: [() => false] },
        {
          path: 'web-view/settings/slow/:id',
          component: PageComponent,
          canActivate: [() => new Promise<boolean>((resolve) => letSlowPagesIn.push(() => resolve(true)))],
        },
        {
          path: 'web-view/settings/moved',
          component: PageComponent,
          canActivate: [() => stackRouter.replaceInsideGuardAndRedirect([page('target')])],
        },
        { path: '**', component: PageComponent },
      ]),
    ],
  });
  const reporting = TestBed.inject(KibanaReportingService);
  // Collects reports instead of sending them, so that a test can also prove that there were none.
  // The returned object lets a caller that waits for the report go on at once.
  vi.spyOn(reporting, 'reportAsError').mockImplementation((error) => {
    errors.push(String(error));
    return { waitForReportCompletion: async () => undefined };
  });
  router = TestBed.inject(Router);
  // The cast lets the tests call operations that need stacks without asking active() first. For
  // the plain router it promises more than there is, which the browser test relies on.
  stackRouter = TestBed.inject(StackRouter) as typeof stackRouter;
  stackRouter.onActiveTabItemChanged.subscribe((tab) => tabsToldToHost.push(tab));
}

/**
 * The stacks are activated only after the page has arrived, with the same address, so that the
 * router and the top of the stack agree from the start.
 */
async function open(url: string, tab?: StackRouterTab): Promise<void> {
  await router.navigateByUrl(url);
  stackRouter.activate(url, tab);
}

/** The committed stacks, as every commit writes them. */
const stored = (): StackRouterState => JSON.parse(sessionStorage.getItem('stack-router-state')!) as StackRouterState;
/**
 * The default tab is read from storage at each call, so it is the one current at that moment. The
 * prefix goes only with its slash: /web-view/settings/a becomes a, while the menu keeps its whole
 * path.
 */
const stack = (tab = stored().currentTab): unknown[] =>
  stored().tabs[tab].map(([[path]]) => String(path).replace(`${SETTINGS}/`, ''));

beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  // The screen size must exist before createRouter, which hands this very subject to the injector;
  // a later one would not reach the service.
  isSmallScreen = new BehaviorSubject(true);
  letSlowPagesIn = [];
  errors = [];
  tabsToldToHost = [];
  createRouter();
  await open(SETTINGS);
});

it('leaves a browser to the plain router', async () => {
  createRouter(false);
  await stackRouter.pushRouteIfActive(['/main/home'], { queryParams: { a: 1 } });
  expect(router.url).toBe('/main/home?a=1');
  // Without stacks only the last entry is opened; the settings page before it is not visited.
  await stackRouter.setSettingsStackAndNavigate([[['/main/settings']], [['/main/settings/people']]]);
  expect(router.url).toBe('/main/settings/people');
  expect([stackRouter.active(), stackRouter.canPop(), stackRouter.hasContext()]).toEqual([false, false, false]);
  // @ts-expect-error -- What needs stacks compiles only behind a test of `active()`.
  expect(TestBed.inject(StackRouter).popContext).toBeUndefined();
  expect(errors).toEqual([]);
});

describe('changes of the stack', () => {
  // The expected names leave out the settings menu, which lies below them in each case.
  type Step = [what: string, screen: 'small' | 'large', run: () => Promise<unknown>, expected: string[]];
  // Puts a known stack in place with the menu at the bottom, marked as on a real phone so that
  // large screens do not go back to it.
  const from = (...entries: StackEntry[]) =>
    stackRouter.setSettingsStackAndNavigate([[[SETTINGS], {}, { onlyNavigableOnSmallScreens: true }], ...entries]);

  // The operations that remove several entries work from the top down and stop at the first that
  // does not match. In the case of pop while, b2 and b1 contain /b and go, and a ends the search.
  // Leaving a flow removes its entries in the same way, so a device page opened as part of the
  // flow goes too, while one opened before it stays.
  it.each<Step>([
    ['push', 'small', () => from(entry('a')).then(() => stackRouter.pushRoute([page('b')])), ['a', 'b']],
    ['replace', 'small', () => from(entry('a')).then(() => stackRouter.replaceRoute([page('b')])), ['b']],
    ['pop', 'small', () => from(entry('a'), entry('b')).then(() => stackRouter.popRoute()), ['a']],
    ['pop all', 'small', () => from(entry('a'), entry('b')).then(() => stackRouter.popAll()), []],
    [
      'pop while',
      'small',
      () =>
        from(entry('a'), entry('b1'), entry('b2')).then(() =>
          stackRouter.popRouteWhile(([[path]]) => String(path).includes('/b')),
        ),
      ['a'],
    ],
    [
      'a page on a small screen piles up',
      'small',
      () => from(entry('a')).then(() => stackRouter.pushOrReplaceAllLargeScreenResponsive([page('b')])),
      ['a', 'b'],
    ],
    [
      'a page on a large screen takes the place beside the menu',
      'large',
      () => from(entry('a'), entry('b')).then(() => stackRouter.pushOrReplaceAllLargeScreenResponsive([page('c')])),
      ['c'],
    ],
    [
      'leaving a flow',
      'small',
      () =>
        from(entry('device'), entry('1', 'installation'), entry('2', 'installation')).then(() =>
          stackRouter.popContext(),
        ),
      ['device'],
    ],
    [
      'leaving a flow that began with the device page',
      'small',
      () =>
        from(entry('list'), entry('device', 'installation'), entry('1', 'installation')).then(() =>
          stackRouter.popContext(),
        ),
      ['list'],
    ],
    [
      'a page within the flow',
      'small',
      () =>
        from(entry('a'), entry('1', 'add-device'))
          .then(() => stackRouter.pushWithinContext([page('2')]))
          .then(() => stackRouter.popContext('add-device')),
      ['a'],
    ],
  ])('%s (%s screen)', async (_what, screen, run, expected) => {
    // The size is set before the run because the operations choose between piling up and replacing
    // by it.
    isSmallScreen.next(screen === 'small');
    await run();
    expect(stack()).toEqual([SETTINGS, ...expected]);
    // An empty list means that only the menu is left, so the address must be that of the menu.
    expect(router.url).toBe(expected.length ? page(expected.at(-1)!) : SETTINGS);
    expect(errors).toEqual([]);
  });

  it('drops the pages of a flow without leaving the page', async () => {
    await from(entry('a'), entry('1', 'vly-wizard'), entry('2', 'vly-wizard'));
    expect(stackRouter.context()).toBe('vly-wizard');
    expect(stackRouter.silentPopContext()).toBe(true);
    // Only the stack shrinks: the page of the second step stays open although its entry is gone,
    // and the context is already that of entry a, which has none.
    expect([stack(), router.url, stackRouter.context()]).toEqual([[SETTINGS, 'a'], page('2'), undefined]);
  });

  it('does not leave a flow that is not open', async () => {
    await from(entry('a'), entry('1', 'add-device'));
    // The context asked for must be that of the top entry. Otherwise nothing is removed, the
    // answer is false, and the report names both contexts.
    expect(await stackRouter.popContext('installation')).toBe(false);
    expect(router.url).toBe(page('1'));
    expect(errors[0]).toContain('popContext called with "installation", but only "add-device" found');
  });
});

it('keeps the address that the page really has', async () => {
  await stackRouter.pushRoute([page('a')]);
  const relativeTo = router.routerState.root.firstChild;
  const extras: NavigationExtras = { relativeTo, queryParams: { animate: true, day: 5 } };
  await stackRouter.pushRoute(['../b', 'c'], extras);
  // The relative commands are stored as the whole path they led to. The number 5 has become text,
  // as in an address, and animate is dropped because it must not play again on the way back. An
  // undefined meta would also read null here, since JSON arrays cannot hold undefined.
  expect(stored().tabs.SETTINGS.at(-1)).toEqual([[page('b/c')], { queryParams: { day: '5' } }, null]);
  stackRouter.silentRemoveQueryParam('day');
  expect(stored().tabs.SETTINGS.at(-1)?.[1]).toEqual({ queryParams: {} });
  // Silent means that the router is not involved: the parameter leaves the stored entry, while the
  // open address still shows it.
  expect(router.url).toContain('day=5');
});

describe('a navigation that does not arrive', () => {
  it('leaves the stack as it was when a guard refuses', async () => {
    expect(await stackRouter.pushRoute([page('refused')])).toBe(false);
    expect([stack(), stackRouter.isNavigationInProgress()]).toEqual([[SETTINGS], false]);
  });

  it('makes way for a newer one', async () => {
    const first = stackRouter.pushRoute([page('slow/1')]);
    await vi.waitFor(() => expect(letSlowPagesIn).toHaveLength(1));
    const second = stackRouter.pushRoute([page('slow/2')]);
    // The first call is settled as soon as the second takes over, before either guard has
    // answered. The stack router must still count as busy, because the second navigation is
    // pending.
    expect(await first).toBe(false);
    expect(stackRouter.isNavigationInProgress()).toBe(true);
    await vi.waitFor(() => expect(letSlowPagesIn).toHaveLength(2));
    // Both guards are answered, the outdated one first, to show that its late consent does not
    // bring slow/1 onto the stack.
    letSlowPagesIn.forEach((letIn) => letIn());
    expect(await second).toBe(true);
    expect([stack(), errors]).toEqual([[SETTINGS, 'slow/2'], []]);
  });

  it('is waited for when it leads back, so that the page that is left does not stay below the next', async () => {
    await stackRouter.pushRoute([page('a')]);
    // This is deliberately not awaited. The push has to wait for it by itself; if it built on the
    // stack from before, the result would be menu, a, b instead of menu, b.
    void stackRouter.popAll();
    expect(await stackRouter.pushRoute([page('b')])).toBe(true);
    expect([stack(), errors]).toEqual([[SETTINGS, 'b'], []]);
  });

  it('follows the redirect of a guard', async () => {
    await stackRouter.pushRoute([page('moved')]);
    // The guard replaces the top of the stack as it was before the push. That top was the menu, so
    // target stands alone and moved never enters the stack.
    expect([stack(), router.url, errors]).toEqual([['target'], page('target'), []]);
  });
});

it('takes a redirect of a navigation that is not its own', async () => {
  // The router is called directly here, so the stack router has no state prepared when the
  // navigation starts. It reports that once and still takes over the stack from the guard's
  // redirect.
  await router.navigateByUrl(page('moved'));
  expect([stack(), router.url]).toEqual([['target'], page('target')]);
  expect(errors).toHaveLength(1);
  expect(errors[0]).toContain('NavigationStart event detected without having next State');
});

it('never goes back to the settings menu on a large screen', async () => {
  await stackRouter.pushRoute([page('a')]);
  expect(stackRouter.canPop()).toBe(true);
  isSmallScreen.next(false);
  // Only the menu lies below a, and its mark rules it out as soon as the screen is large. The
  // answer changes without any navigation, so it has to follow the screen size.
  expect(stackRouter.canPop()).toBe(false);
  await stackRouter.pushRoute([page('b')]);
  expect(await stackRouter.popRoute()).toBe(true);
  // The first pop went from b to a; now only the menu is left below. The pop fails with a report,
  // and the address then returns to the menu by a separate navigation, which is why the test polls
  // for it.
  expect(await stackRouter.popRoute()).toBe(false);
  expect(errors[0]).toContain('Cannot pop route');
  await vi.waitFor(() => expect(router.url).toBe(SETTINGS));
});

it('knows on the way to the page below that it is going back', async () => {
  for (const name of ['a', 'b', 'c', 'd']) await stackRouter.pushRoute([page(name)]);
  const answers: boolean[] = [];
  // Subscribed after the four pushes, so there is one answer for each of the six navigations
  // below. It is taken at the start, when the new page is not there yet.
  router.events.subscribe((event) => event instanceof NavigationStart && answers.push(stackRouter.isGoingBack()));
  await stackRouter.popRoute();
  await stackRouter.replaceRoute([page('e')]);
  // A link may bring a stack of the same height.
  await stackRouter.setSettingsStackAndNavigate([[[SETTINGS]], [[page('a')]], [[page('f')]]]);
  await stackRouter.setActiveTab('MORE');
  await stackRouter.setActiveTab('SETTINGS');
  await stackRouter.popAll();
  // Only the pop leads to the page directly below. The new settings stack is one lower than the
  // old one, three entries after four, and yet is no way back. The final popAll skips a page, from
  // f past a to the menu, and does not count either.
  expect(answers).toEqual([true, false, false, false, false, false]);
});

it('brings each tab back as it was, and tells the host only what the host does not know', async () => {
  await stackRouter.pushRoute([page('a')]);
  // The tab is already current, so nothing is opened and the answer is false.
  expect(await stackRouter.setActiveTab('SETTINGS')).toBe(false);
  await stackRouter.setActiveTab('MORE');
  expect([router.url, stackRouter.activeTab()]).toEqual(['/web-view/more', 'MORE']);
  await stackRouter.setActiveTab('SETTINGS', { triggerOrigin: 'MOBILE' });
  // The host is told of MORE, which the web side chose, but not of the return to SETTINGS, which
  // came from the host itself.
  expect([router.url, tabsToldToHost]).toEqual([page('a'), ['MORE']]);
});

it('comes back to the part of a page that its address names', async () => {
  await stackRouter.pushRouteIfActive([page('week')], { fragment: 'away' });
  await stackRouter.setActiveTab('MORE');
  await stackRouter.setActiveTab('SETTINGS');
  // The fragment has to survive in the extras of the entry; as part of the path its # would be
  // encoded.
  expect(router.url).toBe(`${page('week')}#away`);
});

it('follows the buttons of the browser', async () => {
  // The test router does not listen to the browser's history by itself. Without this call, back
  // and forward would change the address but not the page.
  router.setUpLocationChangeListener();
  const step = async (direction: 'back' | 'forward', to: string) => {
    // The history moves asynchronously, so each step waits until the router has arrived before the
    // next one begins.
    TestBed.inject(Location)[direction]();
    await vi.waitFor(() => expect(router.url).toBe(to));
  };
  for (const name of ['1', '2', '3', '4', '5', '6']) await stackRouter.pushRoute([page(name)]);
  for (const name of ['5', '4', '3', '2', '1']) await step('back', page(name));
  expect([stack(), stackRouter.canPop()]).toEqual([[SETTINGS, '1'], true]);
  await step('forward', page('2'));
  expect([stack(), errors]).toEqual([[SETTINGS, '1', '2'], []]);
  await step('back', page('1'));
  await step('back', SETTINGS);
  // At the end one report says that no earlier state was left to take, yet the stack still matches
  // the page that is open.
  expect([stack(), errors]).toEqual([[SETTINGS], ['StackRouter: popHistory called with empty histories']]);
});

it('keeps its stack when a page refuses the back button of the browser', async () => {
  router.setUpLocationChangeListener();
  await stackRouter.pushRoute([page('a')]);
  await stackRouter.pushRoute([page('kept')]);
  // Router events are not repeated for late subscribers, so the wait for the cancellation is set
  // up before the step back.
  const refused = firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationCancel)));
  TestBed.inject(Location).back();
  await refused;
  expect([stack(), stackRouter.isNavigationInProgress(), errors]).toEqual([[SETTINGS, 'a', 'kept'], false, []]);
});

it('stays on its tab when the user turns back before the other one is there', async () => {
  const slow = stackRouter.setStackForTabAndNavigate('MORE', [[[page('slow/1')]]]);
  await vi.waitFor(() => expect(letSlowPagesIn).toHaveLength(1));
  // SETTINGS is still the current tab, since MORE has not arrived, so the answer is false. The
  // call nevertheless has to end the pending change, or the page let in afterwards would switch
  // the tab.
  expect(await stackRouter.setActiveTab('SETTINGS', { triggerOrigin: 'MOBILE' })).toBe(false);
  letSlowPagesIn[0]();
  expect(await slow).toBe(false);
  // The last false shows that nothing is left to cancel.
  expect([router.url, stackRouter.activeTab(), stackRouter.cancelNavigation()]).toEqual([SETTINGS, 'SETTINGS', false]);
});

it('changes between tabs that show the same page', async () => {
  await stackRouter.pushRoute([page('a')]);
  await stackRouter.setStackForTabAndNavigate('HOME', [[['/web-view/settings/home']], [[page('a')]]]);
  // Both tabs have a on top, so the address does not change. The tab and its stack must change all
  // the same, although the router has no new page to open.
  expect([stackRouter.activeTab(), stack()]).toEqual(['HOME', ['home', 'a']]);
  await stackRouter.pushRoute([page('a')]);
  // Pushing the page that is already open adds no second entry.
  expect(stack()).toEqual(['home', 'a']);
  await stackRouter.setActiveTab('SETTINGS');
  expect([stackRouter.activeTab(), stack()]).toEqual(['SETTINGS', [SETTINGS, 'a']]);
});

describe('a reload', () => {
  it('comes back to the same stacks, with the tab of the page current', async () => {
    const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
    await stackRouter.pushRoute([page('a')]);
    await stackRouter.pushRoute([page('b')], { queryParams: { x: 1 } });
    stackRouter.reloadAndRestore('WEBVIEW_SYNC', 500);
    expect(reload).toHaveBeenCalledWith('WEBVIEW_SYNC', 500);
    const state = stored();
    // A wrong current tab is written on purpose. The restore must correct it by comparing the top
    // of each tab with the opened path, here b of SETTINGS; the query ?x=1 plays no part in that.
    sessionStorage.setItem('stack-router-state', JSON.stringify({ ...state, currentTab: 'MORE' }));

    createRouter();
    await open(`${page('b')}?x=1`);
    expect([stored().currentTab, stack(), stackRouter.canPop()]).toEqual(['SETTINGS', [SETTINGS, 'a', 'b'], true]);
    // The mark for a forced restore serves once. If it stayed, a later page would be given the old
    // stacks as well.
    expect(sessionStorage.getItem('stack-router-force-restore')).toBeNull();
    await stackRouter.popRoute();
    expect(router.url).toBe(page('a'));
  });

  it('waits while a flow is open', async () => {
    const reload = vi.spyOn(ReloadService, 'reload').mockReturnValue();
    await stackRouter.pushRoute([page('1')], {}, { context: 'add-device' });
    stackRouter.reloadAndRestore('MOBILE_MESSAGE_REFRESH');
    // Reloading now would interrupt the flow, so an entry with a context on top is enough to hold
    // the reload back.
    expect(reload).not.toHaveBeenCalled();
  });

  it('starts afresh when the stored stacks are unreadable', async () => {
    // The mark forces a restore, so the broken text is really read. It yields no state, and the
    // stack begins with the opened page alone.
    sessionStorage.setItem('stack-router-force-restore', '1');
    sessionStorage.setItem('stack-router-state', '{"tabs":');
    createRouter();
    await open(page('b'));
    expect(stack()).toEqual(['b']);
  });
});

it('ends outside its pages, and resets to the home in one web view or the demo', async () => {
  stackRouter.ONE_WEBVIEW = true;
  // The reset returns before its navigation has arrived, so the address is polled.
  stackRouter.hardResetStateAndNavigate();
  await vi.waitFor(() => expect(router.url).toBe('/web-view/home'));
  window.isDemoMode = true;
  // ONE_WEBVIEW is still true here, which shows that the demo home goes before the home of one web
  // view.
  stackRouter.hardResetStateAndNavigate();
  await vi.waitFor(() => expect(router.url).toBe('/web-view/demo/home'));
  expect([stackRouter.active(), errors]).toEqual([true, []]);

  // Arriving at this address ends the stacks, and the stored state goes with them, so that a later
  // reload finds nothing to restore.
  await stackRouter.pushRoute(['/web-view/initial-setup/home']);
  expect(stackRouter.active()).toBe(false);
  expect(sessionStorage.getItem('stack-router-state')).toBeNull();
});
