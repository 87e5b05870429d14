/*
 * Checks the background work of HomeStartService against stubs for the host, the storage and the
 * backend. Each test opens a URL through start(), which builds the module, navigates, creates the
 * service and hands back the spies together with the subject that hides and shows the app. Dynamic
 * imports and the stored answer arrive asynchronously, so expected calls are mostly awaited with
 * vi.waitFor, while the absence of a call is checked after one timer turn.
 */
import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { BehaviorSubject, Observable, ReplaySubject, of } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { HomeFacade } from '../../core/home/home.facade';
import { HOME_ENTRIES } from '../../core/features/feature-entries';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { HomePathService } from './home-path.service';
import { HomeStartService } from './home-start.service';

async function start(
  url: string,
  {
    prompted = undefined as string | undefined,
    version = '8.60.0',
    mobileDeviceId$ = of(5) as Observable<number>,
  } = {},
) {
  // Starts with false, so the app counts as shown from the moment the service subscribes.
  const isAppHidden$ = new BehaviorSubject(false);
  // The storage stub answers only once the phone's id has been emitted. A service that read it too
  // early would get undefined, which counts as 'true', and would never ask for geofencing.
  let isPhoneKnown = false;
  mobileDeviceId$.subscribe(() => (isPhoneKnown = true));
  const openPopup = vi.fn();
  const goTo = { geofencingSetup: vi.fn() };
  const updateMobileDeviceMetadata = vi.fn(() => of(null));
  const eligibility = {
    isEligibleForGeofencing$: of(true),
    isEligibleForGeofencingOnboarding$: of(true),
    loadAvailableFeatures: vi.fn(),
  };
  const device = { model: 'Phone', osVersion: '16', os: 'ANDROID', version };
  TestBed.configureTestingModule({
    providers: [
      HomePathService,
      HomeStartService,
      provideRouter([{ path: '**', children: [] }]),
      { provide: ElementRef, useValue: new ElementRef(document.createElement('main')) },
      { provide: IS_WEBVIEW, useValue: true },
      { provide: AppHiddenStatusService, useValue: { isAppHidden$, onShown$: of() } },
      { provide: WebViewService, useValue: { isWebView: true, isHomeWebView: true, isOperatingSystem: () => false } },
      { provide: CompatibilityService, useValue: { supportsLaterGeofencingSetupInHomescreen: () => true } },
      { provide: AppVersionOsAndBundleService, useValue: { osName: 'Android', appVersionString: version } },
      { provide: MetaDataService, useValue: { mobileDeviceId$, device$: of(device) } },
      { provide: MobileDeviceApiService, useValue: { updateMobileDeviceMetadata } },
      { provide: PersistedStorageService, useValue: { getItem: async () => (isPhoneKnown ? prompted : undefined) } },
      { provide: FeatureEligibilityService, useValue: eligibility },
      { provide: HomeFacade, useValue: { loadHomeState: vi.fn() } },
      { provide: GoToNavigator, useValue: goTo },
      { provide: HOME_ENTRIES, useValue: of({ popups: [openPopup] }) },
    ],
  });
  const router = TestBed.inject(Router);
  // The URL is in place before the service exists, so the path is that of the page under test from
  // the start.
  await router.navigateByUrl(url);
  TestBed.inject(HomeStartService);
  // A timer turn comes after the promise callbacks already queued, such as the read from storage.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  await settle();
  return { router, isAppHidden$, openPopup, goTo, updateMobileDeviceMetadata, settle };
}

it('opens nothing over an open panel, but once it is closed', async () => {
  const { router, isAppHidden$, openPopup, goTo } = await start('/web-view/home/zoneV2/1', { prompted: 'false' });
  expect([openPopup.mock.calls, goTo.geofencingSetup.mock.calls]).toEqual([[], []]);
  await router.navigateByUrl('/web-view/home?animate=true');
  await vi.waitFor(() => expect(goTo.geofencingSetup).toHaveBeenCalledTimes(1));
  expect(openPopup).toHaveBeenCalledTimes(1);
  // Hiding lets nothing through; only the return to false runs the popups again, so their count
  // goes from 1 to 2.
  isAppHidden$.next(true);
  isAppHidden$.next(false);
  expect(openPopup).toHaveBeenCalledTimes(2);
});

it('asks for geofencing although the host names the phone late', async () => {
  // Emits nothing until next(5), and replays the id to subscribers that come later.
  const mobileDeviceId$ = new ReplaySubject<number>(1);
  const { goTo } = await start('/web-view/home', { prompted: 'false', mobileDeviceId$ });
  mobileDeviceId$.next(5);
  await vi.waitFor(() => expect(goTo.geofencingSetup).toHaveBeenCalledTimes(1));
});

// Only a stored 'false' leads to the question. A missing answer is read as 'true'.
it.each([undefined, 'true'])('does not ask for geofencing when the stored answer is %s', async (prompted) => {
  const { goTo } = await start('/web-view/home', { prompted });
  expect(goTo.geofencingSetup).not.toHaveBeenCalled();
});

it('tells the backend about the phone, as far as it is known', async () => {
  const { updateMobileDeviceMetadata } = await start('/web-view/home');
  await vi.waitFor(() =>
    expect(updateMobileDeviceMetadata).toHaveBeenCalledExactlyOnceWith(5, {
      device: { model: 'Phone', osVersion: '16', platform: 'Android', locale: 'en' },
      kivoApp: { version: '8.60.0' },
    }),
  );
  // start() configures the module a second time, which TestBed refuses once it has created a
  // service. The version '0.0.0' counts as unknown, so nothing may be sent.
  TestBed.resetTestingModule();
  expect((await start('/web-view/home', { version: '0.0.0' })).updateMobileDeviceMetadata).not.toHaveBeenCalled();
});
