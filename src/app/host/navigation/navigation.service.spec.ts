/*
 * Checks where the screen openers on `goTo` lead and which paths the helpers build, in a plain
 * browser, a web view with an old host and a web view with stacks. Each test goes through
 * `openPage`, which sets up the providers, opens the start page and hands back the service. What
 * happens next shows up either in the router's address or in the messages that `host` has
 * recorded. All routes lead to one empty component, because only addresses matter here.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import { FakeHost } from '../../../testing/fake-host';
import { AppVersionOsAndBundleService } from '../bridge/app-version-os-and-bundle.service';
import { WebViewService } from '../bridge/web-view.service';
import { providePhone } from '../provide-phone';
import { CanGoBackService } from './can-go-back.service';
import { GoToNavigator } from './go-to-navigator';
import { NavigationHelper } from './navigation-helper';
import { NavigationService } from './navigation.service';
import { StackEntry } from './stack-state';
import { StackRouter } from './stack-router.service';

@Component({ template: '' })
class PageComponent {}

type Setting = 'browser' | 'old host' | 'stacks';

/**
 * Replaced by each `openPage` call, so its payloads are to be read after that call.
 */
let host: FakeHost;

/** A page in a browser, in a web view that leaves most screens to its host, or in one with stacks. */
async function openPage(setting: Setting, url: string): Promise<NavigationService> {
  host = new FakeHost();
  const isWebView = setting !== 'browser';
  TestBed.configureTestingModule({
    providers: [
      { provide: IS_WEBVIEW, useValue: isWebView },
      isWebView ? providePhone() : [],
      provideRouter([
        { path: 'en', children: [{ path: '**', component: PageComponent }] },
        { path: '**', component: PageComponent },
      ]),
    ],
  });
  const hostData = TestBed.inject(AppVersionOsAndBundleService);
  hostData.setOs('ANDROID');
  // The version, together with the activation below, is what sets the two kinds of web view apart.
  // The browser setting gets the old version too.
  hostData.setVersion(setting === 'stacks' ? '8.60' : '7.0');
  // This has to come before the stacks are activated. Once active, they report an error for a
  // navigation that starts without a pending state of theirs.
  await TestBed.inject(Router).navigateByUrl(url);
  if (isWebView) TestBed.inject(WebViewService).activate(false);
  if (setting === 'stacks') TestBed.inject(StackRouter).activate(url);
  return TestBed.inject(NavigationService);
}

const SETTINGS = '/web-view/settings';
const OLD_HOME = '/en/web-view/valtry';
/**
 * Without its first segment: the rows put `/main` or `/web-view` in front.
 */
const ROOMS = '/settings/home/rooms-and-devices';
type Way = (goTo: GoToNavigator) => unknown;

// Each row holds the setting, the start address, a label for the test title, the call and the
// target. A string target is an address that the router reaches itself; an object is the screen
// that the host is asked to open instead.
it.each<[Setting, string, string, Way, string | object]>([
  ['browser', '/main/home', 'device', (to) => to.device('D1'), `/main${ROOMS}/device/D1`],
  [
    'browser',
    '/main/home',
    'Valtry settings',
    (to) => to.valtrySettings('display-unit'),
    '/main/settings/skills/valtry/display-unit',
  ],
  ['browser', '/main/home', 'Sorvo settings', (to) => to.sorvoSettings(), '/main/settings/skills/sorvo'],
  [
    'browser',
    '/main/home',
    'installation',
    (to) => to.installation('D1', ['a', 'b']),
    `/main${ROOMS}/device/D1/installation/a/b`,
  ],
  [
    'old host',
    OLD_HOME,
    'device',
    (to) => to.device('D1'),
    { screen: 'DEVICE_DETAILS', params: { deviceSerial: 'D1' } },
  ],
  ['old host', OLD_HOME, 'geofencing', (to) => to.geofencingSettings(), { screen: 'GEOFENCING_SETTINGS' }],
  ['old host', OLD_HOME, 'smart schedule', (to) => to.smartScheduleSettings(), { screen: 'SMART_SCHEDULE_SETTINGS' }],
  ['old host', OLD_HOME, 'home', (to) => to.home({}, true), { screen: 'HOME' }],
  ['old host', OLD_HOME, 'installation', (to) => to.installation('D1', 'a'), `${SETTINGS}/installation/D1/a`],
  ['stacks', SETTINGS, 'device', (to) => to.device('D1'), `/web-view${ROOMS}/device/D1`],
  ['stacks', SETTINGS, 'Valtry settings', (to) => to.valtrySettings('display-unit'), `${SETTINGS}/valtry`],
  [
    'stacks',
    SETTINGS,
    'Equira',
    (to) => to.equiraHpSettings(),
    { screen: 'EQUIRA_HP_UPSELLING', params: { origin: 'settings' } },
  ],
])('in %s at %s opens %s', async (setting, from, _screen, go, target) => {
  const { goTo } = await openPage(setting, from);
  await go(goTo);
  // The address is settled once the call has been awaited, but the message to the host may come
  // later, hence the polling. The list must hold exactly one `closeWindow` payload.
  if (typeof target === 'string') expect(TestBed.inject(Router).url).toBe(target);
  else await vi.waitFor(() => expect(host.payloadsOf('closeWindow')).toEqual([{ navigate: target }]));
});

it('lets the user walk back from a device through its list', async () => {
  const { goTo } = await openPage('stacks', SETTINGS);
  await goTo.device('D1');
  const stackRouter = TestBed.inject(StackRouter);
  // The start page was the settings root, so the list can only be below the device if opening the
  // device has put it there.
  await stackRouter.popRouteIfActiveOrHistoryBack();
  expect(TestBed.inject(Router).url).toBe(`/web-view${ROOMS}`);
  // Compared with `canPop` and not with a fixed value, since `canPop` depends on the screen width
  // where the entry below is for small screens only.
  expect(TestBed.inject(CanGoBackService).createCanGoBackSignal()()).toBe(stackRouter.canPop());
});

it('builds paths for the setting', async () => {
  // The last segment and the query matter for `relativePath`: `../details` takes the place of
  // `settings`, and `?day=1` is dropped.
  await openPage('browser', '/main/home/valtry/settings?day=1');
  const helper = TestBed.inject(NavigationHelper);
  expect([
    helper.homeZoneSmartSchedulePath(5),
    NavigationService.buildHomePath('x'),
    helper.relativePath('../details'),
  ]).toEqual(['/main/home/zoneV2/5/smart-schedule/details', 'main/home/x', '/main/home/valtry/details']);
  // From bottom to top, one entry for each step back. The context sits on the top entry, which is
  // where the stacks look for it.
  expect(helper.resumeInstallationStack('D1')).toEqual<StackEntry[]>([
    [['/main/settings'], {}, { onlyNavigableOnSmallScreens: true }],
    [[`/main${ROOMS}`]],
    [[`/main${ROOMS}/device/D1`]],
    [[`/main${ROOMS}/device/D1/installation`], {}, { context: 'installation' }],
  ]);
  // Set after the helper was created, so this also shows that the flag is read at each call. Demo
  // mode has a single details page, and the zone number 5 drops out of the path.
  window.isDemoMode = true;
  expect([helper.homeZoneSmartSchedulePath(5), NavigationService.buildHomePath()]).toEqual([
    '/web-view/demo/home/details/smart-schedule',
    'web-view/demo/home',
  ]);
});
