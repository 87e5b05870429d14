/*
 * Settles whether the first setup stops to ask about geofencing. An eligible home, or one whose
 * eligibility is not known within 10 seconds, lets the route open. Otherwise skip() switches
 * geofencing off for this phone and refuses the route.
 */
import { Injectable, inject } from '@angular/core';
import { CanActivate } from '@angular/router';
import { Observable, catchError, map, of, switchMap } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { firstWithin } from '../../base/streams';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { PhoneGeofencingService } from './phone-geofencing.service';

const HOME_WAIT_MS = 10_000;

/** With nothing to turn down yet, the home screen asks later. When the home does not load, the user is asked now. */
@Injectable({ providedIn: 'root' })
export class GeofencingSelectionGuard implements CanActivate {
  private readonly eligibility = inject(FeatureEligibilityService);
  private readonly phone = inject(PhoneGeofencingService);
  private readonly mobileDevices = inject(MobileDeviceService);

  canActivate(): Observable<boolean> {
    this.eligibility.loadAvailableFeatures();
    return firstWithin(this.eligibility.isEligibleForGeofencingOnboarding$, HOME_WAIT_MS, true).pipe(
      switchMap((isEligible) => (isEligible ? of(true) : this.skip())),
    );
  }

  /**
   * Uses saveSetting and not saveDecision, because saveDecision also records that the user has
   * been asked, and the home screen would then stop asking.
   */
  private skip(): Observable<boolean> {
    return this.phone.decline().pipe(
      switchMap(() => this.phone.saveSetting(false)),
      map(() => {
        // Comes after the save, so a failed save refuses the route without marking the step as
        // skipped.
        this.mobileDevices.skipGeofencingSetup();
        AppLogger.log(
          'GeofencingSelectionGuard',
          'User is not eligible for geofencing onboarding, redirecting to home',
        )();
        return false;
      }),
      catchError(() => of(false)),
    );
  }
}
