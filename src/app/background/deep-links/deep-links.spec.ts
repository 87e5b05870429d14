/*
 * Runs links through the real handlers and an Angular router, and checks which address each one
 * ends at. `start` builds a fresh application around a fake host, either as a phone with tab
 * stacks or as a browser, and gathers console errors and warnings in `problems`. The first two
 * tables cover links that open a screen and links that are turned down. The remaining tests cover
 * timing: links that come too early, overlap, hang or fail. `start` signs in a user with one home,
 * so a test that needs another user has to call `signIn` after it.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { Observable, Subject, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { DeepLinkService } from './deep-link.service';
import { provideDeepLinks } from './provide-deep-links';

/**
 * The wildcard route shows this empty page for every address, so the tests judge the URL and never
 * the content of a screen.
 */
@Component({ template: '' })
class PageComponent {}

let host: FakeHost;
/**
 * Both variables get new values in `start`, so a test that calls it twice sees only the messages
 * of the second run here.
 */
let problems: string[];

/**
 * The homes sit in the middle of three parts joined by dots, as base64 of JSON, which is the shape
 * of a JWT. Called without arguments it stores an empty list, which makes a user without a home.
 */
const signIn = (...homes: object[]): void =>
  localStorage.setItem(
    'ngStorage-token',
    JSON.stringify({ access_token: `x.${btoa(JSON.stringify({ kivo_homes: homes }))}.x` }),
  );

/** The home screen is open, unless a test leaves the first navigation to itself. */
async function start(hasStacks: boolean, isVelino: Observable<boolean> = of(false), navigate = true): Promise<Router> {
  host = new FakeHost();
  problems = [];
  signIn({ id: 7 });
  window.isWebView = hasStacks;
  // The service's reports reach the console as plain texts, so collecting both channels lets a
  // test compare them word for word, or prove with an empty list that nothing was reported.
  for (const channel of ['error', 'warn'] as const)
    vi.spyOn(console, channel).mockImplementation((text: unknown) => void problems.push(String(text)));
  TestBed.configureTestingModule({
    providers: [
      provideDeepLinks(),
      provideRouter([{ path: '**', component: PageComponent }]),
      { provide: IS_WEBVIEW, useValue: hasStacks },
      providePhone(),
      { provide: VELINO_AVAILABLE, useValue: isVelino },
    ],
  });
  TestBed.inject(AppVersionOsAndBundleService).setOs('ANDROID');
  TestBed.inject(AppVersionOsAndBundleService).setVersion('8.60');
  const stackRouter = TestBed.inject(StackRouter);
  stackRouter.ONE_WEBVIEW = true;
  const router = TestBed.inject(Router);
  // Has to come before the navigation: the service subscribes to the router's events in its
  // constructor, and an end of navigation that came earlier would not be repeated for it.
  TestBed.inject(DeepLinkService);
  if (navigate) await router.navigateByUrl(hasStacks ? '/web-view/home' : '/main/home');
  if (hasStacks) stackRouter.activate('/web-view/home', 'HOME');
  return router;
}

/**
 * The host must be among the web application's hosts in the environment, or the tariff entry
 * declines the link.
 */
const TARIFF = 'https://app.kivo.example/de/tariff';
const DEVICES = 'home/rooms-and-devices';

// The link, the pages of its tab from the bottom up, and the page in a browser. In Lumo homes Velino is offered.
it.each([
  ['kivo://sorvo/upselling', ['home', 'home/sorvo'], 'home/sorvo'],
  ['Lumo kivo://sorvo/upselling/', ['home', 'home/velino'], 'home/velino'],
  ['Lumo kivo://velino/overview', ['home', 'home/velino-overview'], 'home/velino-overview'],
  ['Lumo kivo://sorvo', ['settings', 'settings/skills/velino'], 'settings/skills/velino'],
  ['kivo://velino/', ['settings', 'settings/skills/sorvo'], 'settings/skills/sorvo'],
  ['kivo://boiler-repair-services', ['home', 'home/tendra'], 'home/tendra'],
  [
    'kivo://boiler-repair-services/book-repair',
    ['home', 'home/incident-detection'],
    'home/incident-detection/INFORMATION',
  ],
  ['kivo://devices', ['settings', `settings/${DEVICES}`], `settings/${DEVICES}`],
  [
    'kivo://devices/RU1',
    ['settings', `settings/${DEVICES}`, `settings/${DEVICES}/device/RU1`],
    `settings/${DEVICES}/device/RU1`,
  ],
  ...['devices/RU1/installation/OVERVIEW', 'devices/RU1/resume-installation', 'device/RU1/resume-installation'].map(
    (path): [string, string[], string] => [
      `kivo://${path}`,
      ['settings', ...['', '/device/RU1', '/device/RU1/installation'].map((end) => `settings/${DEVICES}${end}`)],
      `settings/${DEVICES}/device/RU1/installation`,
    ],
  ),
  [
    'kivo://valtry-reminder',
    ['settings', 'settings/valtry', 'settings/valtry/consumption-input'],
    'home/valtry/settings/consumption-input',
  ],
  ['kivo://valtry-settings', ['settings', 'settings/valtry'], 'settings/skills/valtry?fullScreen=1'],
  ['kivo://energy-savings-report', ['home', 'home/valtry', 'home/valtry/esr'], 'home/valtry/esr'],
  ['kivo://energy-savings-report/consumption', ['home', 'home/valtry'], 'home/valtry'],
  ['kivo://home', ['home'], 'home'],
  ['kivo://settings/people', ['settings', 'settings/home/people'], 'settings/home/people?fullScreen=1'],
  ['kivo://settings/smart-schedule', ['settings', 'settings/skills/smart-schedule'], 'settings/skills/smart-schedule'],
  [
    `${TARIFF}/settings/verify?token=a%3Db`,
    ['settings', 'settings/home/electricity-tariff', 'settings/home/electricity-tariff/link/verify?token=a%253Db'],
    'settings/home/electricity-tariff/link/verify?token=a%253Db',
  ],
  [`${TARIFF}/home/verify?token=x`, ['home'], 'home'],
  [`${TARIFF}/home/hourly/prices`, ['home', 'home/tariff/hourly/prices'], 'home/tariff/hourly/prices'],
  ['https://app.further.example/de/tariff/home/verify?token=x', ['home'], 'home'],
  ['kivo://zones/7/', ['home', 'home/zoneV2/7'], 'home/zoneV2/7'],
  [
    'kivo://zones/7/schedule',
    ['home', 'home/zoneV2/7', 'home/zoneV2/7/smart-schedule/details'],
    'home/zoneV2/7/smart-schedule/details',
  ],
  ['kivo://zones/7/report', ['home', 'home/zoneV2/7', 'home/zoneV2/7/climate-report'], 'home/zoneV2/7/climate-report'],
  [
    'kivo://zones/7/settings',
    ['settings', `settings/${DEVICES}`, `settings/${DEVICES}/room/7`],
    `settings/${DEVICES}/room/7`,
  ],
  ['kivo://settings/location-based-control', ['settings', 'settings/skills/geofencing'], 'settings/skills/geofencing'],
])('%s opens its screen', async (text, stack, page) => {
  const link = text.replace('Lumo ', '');
  const isVelino = of(link !== text);

  let router = await start(true, isVelino);
  const setStack = vi.spyOn(TestBed.inject(StackRouter), 'setStackForTabAndNavigate');
  await TestBed.inject(DeepLinkService).handleDeepLink(link);
  // The first argument is the tab and the second its pages from the bottom up. Each page is a pair
  // of router commands and extras, and turning it into a URL compares the query parameters as
  // well.
  const [tab, entries] = setStack.mock.lastCall!;
  expect(tab).toBe(stack[0].toUpperCase());
  expect(entries.map(([commands, extras]) => router.serializeUrl(router.createUrlTree(commands, extras)))).toEqual(
    stack.map((path) => `/web-view/${path}`),
  );

  // The second run needs new services: a test module that has already handed out services can't be
  // configured again, and the singletons would still belong to the phone.
  TestBed.resetTestingModule();
  router = await start(false, isVelino);
  await TestBed.inject(DeepLinkService).handleDeepLink(link);
  // Some entries start their navigation without returning its promise, so the address may change
  // only after `handleDeepLink` has ended.
  await vi.waitFor(() => expect(router.url).toBe(`/main/${page}`));
  expect(problems).toEqual([]);
});

// Each link misses by one detail: a trailing slash that the pattern does not allow, letters where
// digits must stand, a home without Velino, a scheme in capitals, a host that merely begins like a
// known one, or a path that no entry has.
it.each([
  'kivo://zones/7/settings/',
  'kivo://zones/abc',
  'kivo://velino/overview',
  'KIVO://home',
  'https://app.kivo.example.evil.example/de/tariff/home/hourly/prices',
  `${TARIFF}/home/hourly/prices/`,
  'kivo://join?token=secret',
])('%s changes nothing and is reported', async (link) => {
  const router = await start(false);
  await TestBed.inject(DeepLinkService).handleDeepLink(link);
  expect(router.url).toBe('/main/home');
  // Only the token is masked in the report; links without one appear unchanged.
  expect(problems).toEqual([`DeepLinkService: No handler found for deep link ${link.replace('secret', '***')}`]);
});

it.each(['settings/smart-schedule', 'zones/7/settings', 'settings/location-based-control'])(
  'a slow way to %s holds up no other link',
  async (path) => {
    const router = await start(true);
    const links = TestBed.inject(DeepLinkService);
    // The first navigation never settles, and later calls reach the real router. Had the entry
    // returned that promise, the first `handleDeepLink` would never end and the second link would
    // not be reached.
    vi.spyOn(router, 'navigate').mockReturnValueOnce(new Promise(() => undefined));
    await links.handleDeepLink(`kivo://${path}`);
    await links.handleDeepLink('kivo://zones/1');
    expect(router.url).toBe('/web-view/home/zoneV2/1');
  },
);

it('holds links until the first page is there, and then opens the last one', async () => {
  const router = await start(true, of(false), false);
  // Both links arrive before any navigation has ended. Only the last one is kept, so zone 2 opens
  // and zone 1 is never tried. Nothing here awaits the handling, hence the wait at the end.
  host.push('onDeepLink', { url: 'kivo://zones/1' });
  host.push('onDeepLink', { url: 'kivo://zones/2' });
  await router.navigateByUrl('/web-view/home');
  await vi.waitFor(() => expect(router.url).toBe('/web-view/home/zoneV2/2'));
});

it('leaves users without a home where they are, but confirms the tariff that they have linked', async () => {
  const router = await start(true, new Subject());
  const links = TestBed.inject(DeepLinkService);
  // Overwrites the token of home 7 that `start` stored. The handlers have to look at the homes
  // when a link comes, not once at the start.
  signIn();
  for (const link of ['kivo://sorvo', 'kivo://devices']) await links.handleDeepLink(link);
  expect(problems).toEqual(Array(2).fill(expect.stringContaining('No handler found')));
  expect(router.url).toBe('/web-view/home');
  // This entry works without a home as long as the link has a token, and leads into the home setup
  // instead of a tab. Its navigation is returned and awaited, so the address can be checked at
  // once.
  await links.handleDeepLink(`${TARIFF}/onboarding/verify?token=x`);
  expect(router.url).toBe('/web-view/initial-setup/home/tariff/verify?token=x');
});

it('opens one link at a time, and goes on after a failure', async () => {
  const isVelino = new Subject<boolean>();
  const router = await start(false, isVelino);
  const links = TestBed.inject(DeepLinkService);
  // Not awaited, because the handler waits for an answer about Velino that `isVelino` has not
  // given yet. That keeps the link in progress while the next two arrive: the same link is dropped
  // silently, the other one is reported.
  const first = links.handleDeepLink('kivo://sorvo/upselling');
  await links.handleDeepLink('kivo://sorvo/upselling');
  expect(problems).toEqual([]);
  await links.handleDeepLink('kivo://home');
  expect(problems).toEqual([expect.stringContaining('already in progress, skipping kivo://home')]);

  // The error ends the waiting handler. The service reports it and clears the link in progress, so
  // `first` still resolves.
  isVelino.error(new TypeError('no home'));
  await first;
  expect(problems.at(-1)).toBe(
    'DeepLinkService: Error while handling deep link kivo://sorvo/upselling: TypeError: no home',
  );
  // Opens only if the failure has released the service. Zone links don't ask about Velino, so the
  // failed subject does not matter to them.
  await links.handleDeepLink('kivo://zones/1');
  expect(router.url).toBe('/main/home/zoneV2/1');
});
