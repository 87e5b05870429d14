import { Injectable, inject } from '@angular/core';
import { EMPTY, Observable, catchError, defer, map, of, switchMap, take, tap, timeout } from 'rxjs';
import { firstWithin } from '../../base/streams';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { askHost } from '../../host/bridge/ask-host';
import type { LocationPermissionState } from '../../host/bridge/host-messages';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';

const PHONE_WAIT_MS = 5000;

/** Whether this phone takes part in geofencing: the system's permission, and the setting that the home keeps. */
@Injectable({ providedIn: 'root' })
export class PhoneGeofencingService {
  private readonly webView = inject(WebViewService);
  private readonly api = inject(MobileDeviceApiService);
  private readonly mobileDevices = inject(MobileDeviceService);
  private readonly storage = inject(PersistedStorageService);
  private readonly mobileDeviceId$ = inject(MetaDataService).mobileDeviceId$.pipe(take(1), timeout(PHONE_WAIT_MS));
  /** The setting after each change. The phone app switches it off when the system takes the permission away. */
  readonly changes$ = this.mobileDevices.reloaded$.pipe(
    switchMap(() => this.loadSetting().pipe(catchError(() => EMPTY))),
  );

  /** Waits for as long as the user takes. A phone that refuses the question, or names no state, gives undefined. */
  requestPermission(): Observable<LocationPermissionState | undefined> {
    const isIos = this.webView.isOperatingSystem('IOS');
    return askHost(this.webView, {
      send: 'requestLocationPermission',
      payload: { enable: true },
      answer: 'onLocationPermissionChanged',
      inReply: (reply) => (isIos ? (reply ?? {}) : undefined),
    }).pipe(
      take(1),
      map((answer) => answer?.locationPermissionState),
      catchError(() => of(undefined)),
    );
  }

  /** Tells the phone that it takes no part. Its reply changes nothing, so the wait is short. */
  decline(): Observable<unknown> {
    const reply$ = defer(() => this.webView.sendMessageToMobile('requestLocationPermission', { enable: false }));
    return firstWithin(reply$, PHONE_WAIT_MS, undefined);
  }

  loadSetting(): Observable<boolean> {
    return this.mobileDeviceId$.pipe(
      switchMap((id) => this.api.loadMobileDevices().pipe(map((devices) => devices.find((md) => md.id === id)))),
      map((device) => !!device?.settings.geoTrackingEnabled),
    );
  }

  saveSetting(geoTrackingEnabled: boolean): Observable<unknown> {
    return this.mobileDeviceId$.pipe(
      switchMap((id) => this.api.updateMobileDevice(id, { geoTrackingEnabled })),
      tap(() => this.mobileDevices.reloadMobileDevice()),
    );
  }

  /** The user's own decision. Once it is saved, and not before, the home screen stops asking for it. */
  saveDecision(geoTrackingEnabled: boolean): Observable<unknown> {
    return this.saveSetting(geoTrackingEnabled).pipe(
      tap(() => this.storage.setItem('hasBeenPromptedForGeofencing', 'true', ['MOBILE'])),
    );
  }
}
