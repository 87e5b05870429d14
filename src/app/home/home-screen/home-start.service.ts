/*
 * Runs several independent jobs for as long as the home screen lives: it asks for geofencing,
 * repaints Android web views, reports the phone to the backend, opens the popups of the features
 * and refreshes eligibility and home data. The constructor starts them all, and their streams end
 * with the service. Three of the jobs hang on shown$ and so can run again when the user returns,
 * and the two that open something over the screen also wait for isHomePathStable$.
 */
import { ElementRef, Injectable, Injector, inject, runInInjectionContext } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, OperatorFunction, combineLatest, filter, map, pipe, switchMap, take, takeWhile } from 'rxjs';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { languageFromPath } from '../../base/languages';
import { injectClockTicks } from '../../base/time/clock-ticks';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { FeatureEntries, HOME_ENTRIES } from '../../core/features/feature-entries';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLazy } from '../../core/store/inject-lazy';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { HomePathService } from './home-path.service';
import { loadNewRelease } from './load-new-release';

const REPAINT_TIME = 200;
const HOUR_MS = 3_600_000;

/**
 * Waits for the first true and then completes. Inside a switchMap that ends only the inner wait,
 * so the next return of the user can start another.
 */
const once = (): OperatorFunction<boolean, boolean> => pipe(filter(Boolean), take(1));

/** What happens in the background when the home screen opens, and each time the user comes back to it. */
@Injectable()
export class HomeStartService {
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly eligibility = inject(FeatureEligibilityService);
  private readonly isHomePathStable$ = inject(HomePathService).isHomePathStable$;
  private readonly shown$: Observable<unknown> = inject(AppHiddenStatusService).isAppHidden$.pipe(
    filter((isHidden) => !isHidden),
  );

  // Only the phone app needs these two.
  private readonly goTo$ = injectLazy(
    async () => (await import('../../host/navigation/go-to-navigator')).GoToNavigator,
  );
  private readonly mobileDevices$ = injectLazy(
    async () => (await import('../../core/mobile-devices/mobile-device-api.service')).MobileDeviceApiService,
  );

  /**
   * The methods called here use takeUntilDestroyed() without an argument, and loadNewRelease()
   * calls inject(). Both work only in an injection context, so these calls must stay synchronous
   * in the constructor.
   */
  constructor() {
    this.promptForGeofencing(inject(PersistedStorageService), inject(MetaDataService));
    this.repaintOnAndroid(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    this.sendMetadata(inject(MetaDataService), inject(AppVersionOsAndBundleService));
    this.openPopups(inject(HOME_ENTRIES), inject(Injector));
    // The screen opens with a fresh home. The hourly load is for panels on the wall, which are never hidden.
    injectClockTicks(HOUR_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.eligibility.loadAvailableFeatures());

    loadNewRelease();

    const home = inject(HomeFacade);
    // Loads the home state at the first true; a false only keeps it waiting.
    this.eligibility.isEligibleForGeofencing$.pipe(once(), takeUntilDestroyed()).subscribe(() => home.loadHomeState());
  }

  /** Setting up the phone ends without geofencing; the home screen asks for it later, once. */
  private promptForGeofencing(storage: PersistedStorageService, { mobileDeviceId$ }: MetaDataService): void {
    if (!this.webView.isWebView || !this.compatibility.supportsLaterGeofencingSetupInHomescreen()) return;
    // A missing answer counts as 'true', and a 'true' ends the whole stream, so no later return
    // asks again. With 'false' the stream stays open, and a return of the user drops a wait still
    // under way and starts over from the stored answer.
    this.shown$
      .pipe(
        // The answer is stored for this phone, which the host may name only now.
        switchMap(() => mobileDeviceId$.pipe(take(1))),
        switchMap(async () => (await storage.getItem('hasBeenPromptedForGeofencing', ['MOBILE'])) ?? 'true'),
        takeWhile((hasBeenPrompted) => hasBeenPrompted !== 'true'),
        switchMap(() => this.eligibility.isEligibleForGeofencingOnboarding$.pipe(once())),
        switchMap(() => this.isHomePathStable$.pipe(once())),
        switchMap(() => this.goTo$),
        takeUntilDestroyed(),
      )
      .subscribe((goTo) => {
        AppLogger.log('HomeComponent', 'Prompting for Geofencing setup')();
        void goTo.geofencingSetup();
      });
  }

  /** Web views on Android sometimes come back blank. */
  private repaintOnAndroid(element: HTMLElement): void {
    if (!this.webView.isOperatingSystem('ANDROID')) return;
    this.shown$.pipe(takeUntilDestroyed()).subscribe(() => {
      // translateZ(0) moves nothing. It has to go again, since an element with a transform becomes
      // the containing block of its fixed descendants.
      element.style.transform = 'translateZ(0)';
      setTimeout(() => element.style.removeProperty('transform'), REPAINT_TIME);
    });
  }

  private sendMetadata({ mobileDeviceId$, device$ }: MetaDataService, host: AppVersionOsAndBundleService): void {
    if (!this.webView.isHomeWebView) return;
    // Takes only the first pair of id and device. The check for unknown values comes after
    // take(1), so a phone whose version is still missing then, and thus '0.0.0', is not reported
    // later by this instance.
    combineLatest([mobileDeviceId$, device$])
      .pipe(
        take(1),
        map(([id, { model, osVersion }]) => ({
          id,
          device: { model, osVersion, platform: host.osName, locale: languageFromPath() },
          kivoApp: { version: host.appVersionString ?? '0.0.0' },
        })),
        filter(({ device, kivoApp }) => device.platform !== 'UNKNOWN' && kivoApp.version !== '0.0.0'),
        switchMap(({ id, ...metadata }) =>
          this.mobileDevices$.pipe(switchMap((api) => api.updateMobileDeviceMetadata(id, metadata))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /**
   * The popups are functions that run after construction, so they need the injector to be able to
   * call inject(). A return of the user emits the latest entries again and opens them again; if
   * the path is not stable yet, the newer wait replaces the older one.
   */
  private openPopups(entries$: Observable<FeatureEntries>, injector: Injector): void {
    combineLatest([entries$, this.shown$])
      .pipe(
        switchMap(([{ popups = [] }]) =>
          this.isHomePathStable$.pipe(
            once(),
            map(() => popups),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((popups) => popups.forEach((open) => runInInjectionContext(injector, open)));
  }
}
