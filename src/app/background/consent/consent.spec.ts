import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { BehaviorSubject, firstValueFrom, of } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { AccountService } from '../../core/account/account.service';
import { Home } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { providePhone } from '../../host/provide-phone';
import { FakeHost } from '../../../testing/fake-host';
import { DataDogService } from '../monitoring/data-dog.service';
import { AnalyticsConsentService } from './analytics-consent.service';
import { DataSharingConsentGuard } from './data-sharing-consent.guard';
import { TrackingGuard } from './tracking.guard';

@Component({ template: '' })
class PageComponent {}

/**
 * The stored consent hangs on the user's email, so this has to match the address of the resident
 * in `start`.
 */
const ITEM = 'ann@example.org.analyticsConsentGranted';

let host: FakeHost;
let home: BehaviorSubject<Partial<Home> | undefined>;
/**
 * The mocks outlive a single setup because they are created once for the whole spec. Their
 * recorded calls are wiped at each `start`.
 */
const monitoring = { setTrackingConsent: vi.fn() };
const analytics = {
  setCustomMap: vi.fn(),
  setUserId: vi.fn(async () => undefined),
  setEnabledFeatures: vi.fn(),
  trackClickEvent: vi.fn(),
  disableWebTag: vi.fn(),
  loadWebTag: vi.fn(),
};

/** Without a version the page is open in a browser. */
function start(version?: string): AnalyticsConsentService {
  // Keeps implementations given to `vi.fn` but forgets the calls, so each count in a test begins
  // at its latest `start`.
  vi.clearAllMocks();
  host = new FakeHost();
  // A subject that replays its current value: a test can push another home before it navigates,
  // and the guards receive that one at once.
  home = new BehaviorSubject<Partial<Home> | undefined>({ enabledFeatures: ['A'] });
  const resident = { homeId: 7, hasHomeId: true, email: 'ann@example.org' };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'main/home/consents/:kind', component: PageComponent },
        { path: '**', component: PageComponent, canActivate: [TrackingGuard, DataSharingConsentGuard] },
      ]),
      { provide: IS_WEBVIEW, useValue: !!version },
      version ? providePhone() : [],
      { provide: DataDogService, useValue: monitoring },
      { provide: AnalyticsService, useValue: analytics },
      { provide: HomeFacade, useFactory: () => ({ firstHomeOrFailure$: home }) },
      {
        provide: AccountService,
        useValue: { getCurrentResident: () => of(resident), getCurrentUserEmail: () => of(resident.email) },
      },
    ],
  });
  // System, version and window flag are set before the consent service is injected, so whatever it
  // reads on creation is already there.
  const hostData = TestBed.inject(AppVersionOsAndBundleService);
  hostData.setOs('ANDROID');
  hostData.setVersion(version);
  window.isWebView = !!version;
  return TestBed.inject(AnalyticsConsentService);
}

/**
 * Gives the pair decided and granted. A question never answered reads as [false, false], a stored
 * yes as [true, true].
 */
const read = async (consent: AnalyticsConsentService) => [
  await firstValueFrom(consent.isAnalyticsConsentDecided()),
  await firstValueFrom(consent.isAnalyticsConsentGranted()),
];

it('reads and keeps the consent where the setting has it', async () => {
  localStorage.setItem('persistedStorage', JSON.stringify({ [ITEM]: true }));
  expect(await read(start())).toEqual([true, true]);
  // Angular refuses to configure a testing module that has already handed out services, so every
  // further `start` in this test needs the reset.
  TestBed.resetTestingModule();

  localStorage.clear();
  let consent = start();
  expect(await read(consent)).toEqual([false, false]);
  // Set here to show that answering the question also removes this mark.
  localStorage.setItem('freshLogin', 'true');
  await consent.setAnalyticsConsent(false, true);
  // A refusal is written as `false` instead of being left out, which keeps it distinct from a
  // question that was never answered.
  expect(JSON.parse(localStorage.getItem('persistedStorage')!)).toEqual({ [ITEM]: false });
  expect(localStorage.getItem('freshLogin')).toBeNull();
  expect(analytics.disableWebTag).toHaveBeenCalled();
  TestBed.resetTestingModule();

  // Older hosts tell the consent in the address.
  history.replaceState(null, '', '/en/web-view/home?analyticsConsentGranted=true');
  expect(await read(start('7.30'))).toEqual([true, true]);
  TestBed.resetTestingModule();

  consent = start('8.60');
  // Metadata that arrives without the consent field counts as neither decided nor granted.
  TestBed.inject(MetaDataService).update({});
  expect(await read(consent)).toEqual([false, false]);
  await consent.setAnalyticsConsent(true, false);
  // With this host the answer goes out as a message. The second argument `false` gives the origin
  // 'home'.
  expect(host.payloadsOf('consentChanged')).toEqual([{ analyticsGranted: true, origin: 'home' }]);
  expect(await read(consent)).toEqual([true, true]);
  // Has to stand before the next update: the host then withdraws the consent, and that switches
  // the web tag off without any navigation.
  expect(analytics.disableWebTag).not.toHaveBeenCalled();
  TestBed.inject(MetaDataService).update({ analyticsConsentGranted: false });
  expect(analytics.disableWebTag).toHaveBeenCalled();
});

it('takes the silence of the host for a refusal after a second', async () => {
  // The fake clock must be in place before the subscription, or the one-second limit would run on
  // the real one.
  vi.useFakeTimers();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  // `firstValueFrom` subscribes right away, so the wait has begun before the clock moves. Awaiting
  // it here would hang, as nothing would advance the time.
  const granted = firstValueFrom(start('8.60').isAnalyticsConsentGranted());
  await vi.advanceTimersByTimeAsync(1000);
  expect(await granted).toBe(false);
  expect(warn).toHaveBeenCalledWith('Waiting for analytics consent via MetaData timed out (1s).');
});

it.each([
  ['a home of its own', { partner: null }, 'granted'],
  ['a home of a partner without tracking', { partner: 'KALDERO' }, 'not-granted'],
  ['a home that cannot be loaded', undefined, 'not-granted'],
])('tracks in %s: %o %s', async (_home, details, expected) => {
  // The consent is granted in every row, so the home alone makes the difference.
  localStorage.setItem('persistedStorage', JSON.stringify({ [ITEM]: true }));
  start();
  // `details &&` passes `undefined` through, so the third row stands for a home that failed to
  // load and not for one without a partner.
  home.next(details && { enabledFeatures: ['A'], ...details });
  // Navigation succeeds in all rows: a refusal of tracking does not keep the user out.
  expect(await TestBed.inject(Router).navigateByUrl('/main/home')).toBe(true);
  expect(monitoring.setTrackingConsent).toHaveBeenCalledWith(expected);
  expect(analytics.disableWebTag).toHaveBeenCalledTimes(expected === 'granted' ? 0 : 1);
});

it('asks once for the consent that the partner of the home wants', async () => {
  start();
  const router = TestBed.inject(Router);
  const additionalConsents: string[] = [];
  // A missing home leaves the check open, so the next navigation looks again.
  home.next(undefined);
  await router.navigateByUrl('/main/home');
  expect(router.url).toBe('/main/home');
  home.next({
    enabledFeatures: [],
    consentRequired: { partner: 'FLAMARIA', additionalConsents },
    consentGranted: { partner: 'OTHER', additionalConsents },
  });
  await router.navigateByUrl('/main/settings');
  expect(router.url).toBe('/main/home/consents/data-sharing');
  // Nothing was agreed to in between. The guard passes because its first look at a loaded home
  // already counted as the check.
  await router.navigateByUrl('/main/settings');
  expect(router.url).toBe('/main/settings');
});
