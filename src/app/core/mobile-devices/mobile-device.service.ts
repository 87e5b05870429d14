/*
 * Lists the home's mobile devices, and creates or claims the record that stands for this phone.
 * Both ways end in the same step, which tells the host app the device id and stores it in the host
 * metadata, from where the current device is looked up. One busy flag links them: it starts as
 * true, falls when a load of the list ends, and creation waits for that. The metadata sent along
 * is filled in further whenever the host reports its model and system version.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  defer,
  filter,
  finalize,
  map,
  of,
  shareReplay,
  skip,
  startWith,
  switchMap,
  take,
  tap,
  throwIfEmpty,
  timeout,
} from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { languageFromPath } from '../../base/languages';
import { readAgain } from '../../base/page-hide';
import { whileBusy } from '../../base/streams';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { AccountService } from '../account/account.service';
import { HomeFacade } from '../home/home.facade';
import { PersistedStorageService } from '../stored-items/persisted-storage.service';
import { MobileDevice, MobileDeviceMetadata } from './mobile-device';
import { MobileDeviceApiService } from './mobile-device-api.service';

/** This phone among the home's mobile devices. */
@Injectable({ providedIn: 'root' })
export class MobileDeviceService {
  private readonly api = inject(MobileDeviceApiService);
  private readonly account = inject(AccountService);
  private readonly hostMetaData = inject(MetaDataService);
  private readonly hostData = inject(AppVersionOsAndBundleService);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly goTo = inject(GoToNavigator);
  private readonly persistedStorage = inject(PersistedStorageService);
  private readonly reporting = inject(KibanaReportingService);

  /**
   * Holds a value from the start because combineLatest below needs one before it emits. For
   * reloaded$ that first value is no change, hence the skip.
   */
  private readonly reloads = new BehaviorSubject<void>(undefined);
  /** Emits when the record of this phone has changed. */
  readonly reloaded$ = this.reloads.pipe(skip(1));
  /** True until the home's devices have loaded once, and during each create or claim. */
  private readonly busy = new BehaviorSubject(true);
  /**
   * The synchronous read works because a BehaviorSubject emits on subscription. With a plain
   * Subject, requireSync would throw.
   */
  readonly isLoading = toSignal(this.busy, { requireSync: true });

  /**
   * One object for the life of the service, whose device part is replaced when the host reports.
   * Create and claim read it when they send, so they carry what is known by then.
   */
  private readonly metadata: MobileDeviceMetadata = {
    device: { platform: this.hostData.osName, locale: languageFromPath() },
    kivoApp: { version: this.hostData.appVersionString ?? undefined },
  };

  /** Each subscription loads them afresh. */
  readonly mobileDevices$: Observable<MobileDevice[]> = inject(HomeFacade).home$.pipe(
    filter((home) => !!home),
    take(1),
    switchMap(() => this.api.loadMobileDevices()),
    map((devices) => {
      // When the subscription ends, by completion, error or unsubscribing, finalize clears the
      // busy flag. A failed load therefore does not block creation for good.
      const { compare } = new Intl.Collator(languageFromPath(), { sensitivity: 'base' });
      // Sorts a copy, since sort changes its array in place. Case and accents do not count.
      return [...devices].sort((a, b) => compare(a.name, b.name));
    }),
    finalize(() => this.busy.next(false)),
  );

  constructor() {
    this.hostMetaData.device$.pipe(takeUntilDestroyed()).subscribe(({ model, osVersion }) => {
      // Spreading the old part first keeps platform and locale, which the host's message does not
      // supply here.
      this.metadata.device = { ...this.metadata.device, model, osVersion };
    });
  }

  reloadMobileDevice(): void {
    this.reloads.next();
  }

  /**
   * Stays pending while the busy flag is true. At the start that means until a subscription to
   * mobileDevices$ has ended or a claim has finished.
   */
  createAndClaimDevice(name: string): Observable<unknown> {
    // Without defer the request would be built at once, with the metadata of that moment, and not
    // after the wait.
    const create = defer(() =>
      this.api.createMobileDevice({ name, settings: { geoTrackingEnabled: false }, metadata: this.metadata }),
    );
    // The creation itself raises and clears the busy flag. Without take(1) that clearing would
    // pass the filter and create the phone a second time.
    return this.busy.pipe(
      filter((busy) => !busy),
      take(1),
      switchMap(() => create.pipe(whileBusy(this.busy))),
      tap(({ id }) => this.completeClaim(id, name)),
    );
  }

  /**
   * Needs the email first, then the current settings, then claims with both. If the settings
   * cannot be read, the API completes empty and throwIfEmpty makes that an error, so the caller
   * does not mistake it for success.
   */
  claimExistingDevice(device: MobileDevice, name: string): Observable<unknown> {
    // This catchError stands before the switchMap, so it handles a missing email alone. Errors
    // from the settings or the claim reach the caller, and the web view stays open.
    return this.account.getCurrentUserEmail().pipe(
      take(1),
      timeout(2000),
      catchError(() => {
        this.reporting.reportAsError('Mobile Device Setup entered without an oauth token!');
        void this.webView.closeWindow();
        // The caller sees a completion without a value, not an error.
        return EMPTY;
      }),
      // The settings go back whole, and the list may be old.
      switchMap((email) =>
        readAgain(this.api.getMobileDevice(device.id), device.settings).pipe(
          throwIfEmpty(),
          switchMap((settings) =>
            this.api.claimDevice(email, { mobileDeviceId: device.id, settings, metadata: this.metadata }),
          ),
        ),
      ),
      tap(({ mobileDeviceIdValue }) => this.completeClaim(mobileDeviceIdValue, name)),
      whileBusy(this.busy),
    );
  }

  createDeviceInBackground(): Observable<unknown> {
    // The resident's name goes into the localized text: Ann gives "Phone of Ann" in the source
    // language. Creation then waits for the device list like any other.
    return this.account
      .getCurrentResident()
      .pipe(switchMap((resident) => this.createAndClaimDevice($localize`Phone of ${resident.name}:NAME:`)));
  }

  /** Ends the setup of this phone. The home screen offers geofencing again later. */
  skipGeofencingSetup(): void {
    this.persistedStorage.setItem('hasBeenPromptedForGeofencing', 'false', ['MOBILE']);
    // A host that cannot close and navigate in one step gets the way home through the navigator
    // instead.
    if (this.compatibility.supportsCloseAndNavigateToHome()) this.webView.closeAndNavigate('HOME');
    else void this.goTo.fromPanelToHome();
  }

  /**
   * The id is the one the backend answered with, the name the one the caller asked for. Updating
   * the metadata makes currentDevice$ look for the new id.
   */
  private completeClaim(mobileDeviceId: number, name: string): void {
    void this.webView.sendMessageToMobile('deviceSelected', { mobileDeviceId, name });
    this.hostMetaData.update({ mobileDeviceId });
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly isLoading$ = this.busy.asObservable();
  /** Null when the home does not know this phone, and in a browser. */
  readonly currentDevice$: Observable<MobileDevice | null> = inject(IS_WEBVIEW)
    ? combineLatest([this.hostMetaData.mobileDeviceId$.pipe(startWith(undefined)), this.reloads]).pipe(
        switchMap(([id]) => (id === undefined ? of(null) : this.findDevice(id))),
        shareReplay({ bufferSize: 1, refCount: false }),
      )
    : of(null);

  /**
   * The error is caught inside the inner stream, so a failed load gives null and currentDevice$
   * lives on. The next reload can then find the phone.
   */
  private findDevice(id: number): Observable<MobileDevice | null> {
    return this.api.loadMobileDevices().pipe(
      map((devices) => devices.find((device) => device.id === id) ?? null),
      catchError(() => of(null)),
    );
  }
}
