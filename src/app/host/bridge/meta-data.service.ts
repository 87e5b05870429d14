/*
 * Splits a report of the host into streams that keep their latest value, so that a late subscriber
 * still gets it. The web view service passes the report on after its handshake; the fields that
 * are present go to the streams, and build, version and system also go into the shared host data.
 */
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable, ReplaySubject, distinctUntilChanged, filter } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import type { MobileMetaData } from './host-messages';

/** What the host tells about the phone and its user, in its answer to our start and whenever it changes. */
@Injectable({ providedIn: 'root' })
export class MetaDataService {
  private readonly hostData = inject(AppVersionOsAndBundleService);

  /**
   * Holds undefined until the host names an id, so that the getter can answer at any moment.
   */
  private readonly deviceId = new BehaviorSubject<number | undefined>(undefined);
  private readonly pushNotifications = new ReplaySubject<boolean>(1);
  private readonly dateAndTime = new ReplaySubject<NonNullable<MobileMetaData['dateAndTime']>>(1);
  private readonly device = new ReplaySubject<NonNullable<MobileMetaData['device']>>(1);
  private readonly consent = new ReplaySubject<boolean | null>(1);

  /**
   * An id of 0 or undefined does not come through here, though the getter gives back either.
   */
  readonly mobileDeviceId$: Observable<number> = this.deviceId.pipe(
    filter((id): id is number => !!id),
    distinctUntilChanged(),
  );
  readonly dateAndTime$ = this.dateAndTime.asObservable();
  readonly device$ = this.device.asObservable();
  /** Null while the user has not decided. */
  readonly isAnalyticsConsentGranted$ = this.consent.pipe(distinctUntilChanged());

  get mobileDeviceId(): number | undefined {
    return this.deviceId.value;
  }

  update(metaData: MobileMetaData | null | undefined): void {
    AppLogger.log('MetaDataService', 'Received new MetaData: ', metaData)();
    if (!metaData) return;
    const { debugBuild, mobileDeviceId, arePushNotificationsEnabled, dateAndTime, device } = metaData;
    if (debugBuild !== undefined) this.hostData.setDebugBuild(debugBuild);
    if (mobileDeviceId !== undefined) this.deviceId.next(mobileDeviceId);
    if (arePushNotificationsEnabled !== undefined) this.pushNotifications.next(arePushNotificationsEnabled);
    if (dateAndTime) this.dateAndTime.next(dateAndTime);
    // The host data is written before the device is passed on, so subscribers to the device
    // already find the new version and system there.
    if (device) {
      if (device.version) this.hostData.setVersion(device.version);
      if (device.os) this.hostData.setOs(device.os);
      if (device.osVersion) this.hostData.setOsVersion(device.osVersion);
      this.device.next(device);
    }
    // Unlike the fields above, a missing consent is not skipped: it becomes null and replaces an
    // earlier answer.
    this.consent.next(metaData.analyticsConsentGranted ?? null);
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly pushNotifications$ = this.pushNotifications.pipe(distinctUntilChanged());
}
