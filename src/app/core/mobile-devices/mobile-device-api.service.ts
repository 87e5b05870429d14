/*
 * Turns the operations on mobile devices into REST requests, most of them below the home and the
 * claim below the user. Failures reach the caller, except in the two methods that complete without
 * a value instead. A 409 on an update is also reported as a warning.
 */
import { Injectable, inject } from '@angular/core';
import { EMPTY, MonoTypeOperatorFunction, Observable, catchError, map, switchMap, take, tap } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { AccountService } from '../account/account.service';
import { hasStatus } from '../http/has-status';
import { RestClient } from '../http/rest-client.service';
import {
  DEFAULT_PUSH_NOTIFICATIONS,
  MobileDevice,
  MobileDeviceClaim,
  MobileDeviceMetadata,
  MobileDeviceSettings,
  NewMobileDevice,
} from './mobile-device';

@Injectable({ providedIn: 'root' })
export class MobileDeviceApiService {
  private readonly rest = inject(RestClient);
  private readonly account = inject(AccountService);
  private readonly reporting = inject(KibanaReportingService);

  loadMobileDevices(dialog = false): Observable<MobileDevice[]> {
    return this.rest.get('home', ['mobileDevices'], { dialog });
  }

  createMobileDevice(body: NewMobileDevice): Observable<MobileDevice> {
    return this.rest.post('home', ['mobileDevices'], body, { creates: true, dialog: true });
  }

  claimDevice(email: string, body: MobileDeviceClaim): Observable<{ mobileDeviceIdValue: number }> {
    return this.rest.post('plexa', ['users', email, 'mobileDeviceClaim'], body, { dialog: true });
  }

  updateMobileDevice(id: number, settings: Partial<MobileDeviceSettings>): Observable<unknown> {
    return this.rest
      .put('home', ['mobileDevices', id, 'settings'], settings, { dialog: true })
      .pipe(this.reportConflict('settings', id));
  }

  /**
   * Takes the home id once, so a later change of home does not load again. Missing push settings
   * become a copy of the defaults, which leaves the shared constant untouched when a caller edits
   * the result. A failed request completes empty, so a caller that needs the settings has to treat
   * empty as a failure, as the claim does with throwIfEmpty.
   */
  getMobileDevice(id: number): Observable<MobileDeviceSettings> {
    return this.account.homeId$.pipe(
      take(1),
      switchMap((homeId) =>
        this.rest.get<MobileDeviceSettings>('home', ['mobileDevices', id, 'settings'], { homeId, dialog: true }),
      ),
      map((settings) => ({
        ...settings,
        pushNotifications: settings.pushNotifications ?? { ...DEFAULT_PUSH_NOTIFICATIONS },
      })),
      catchError(() => EMPTY),
    );
  }

  /**
   * The conflict has to be reported before catchError, which swallows the error and would leave
   * nothing to report.
   */
  updateMobileDeviceMetadata(id: number, metadata: MobileDeviceMetadata): Observable<unknown> {
    return this.rest.put('home', ['mobileDevices', id, 'metadata'], metadata, { dialog: [409] }).pipe(
      this.reportConflict('metadata', id),
      catchError(() => EMPTY),
    );
  }

  /**
   * A tap only watches: the error travels on to whoever subscribed.
   */
  private reportConflict<T>(what: string, id: number): MonoTypeOperatorFunction<T> {
    return tap({
      error: (error: unknown) => {
        if (hasStatus(error, 409))
          this.reporting.reportAsWarning(`409 Conflict on mobile device ${what} update for device id ${id}`);
      },
    });
  }
}
