import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { Observable, catchError, combineLatest, filter, map, of, switchMap, take, timeout } from 'rxjs';
import { firstWithin } from '../../base/streams';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { CompatibilityService } from '../../host/bridge/compatibility.service';

const TARIFF_WAIT_MS = 3000;
const HOME_WAIT_MS = 10_000;

/**
 * Asks which phone this is only where there is something to ask. Otherwise the phone joins the home by itself and the
 * home screen opens. Whatever does not answer in time leads to the page, where the user can do the same.
 */
export const MobileDeviceSelectionGuard = (): CanActivateFn => () => {
  const eligibility = inject(FeatureEligibilityService);
  const tariffs = inject(TariffFeaturesFacade);
  const phones = inject(MobileDeviceService);
  const canSetUpLater = inject(CompatibilityService).supportsLaterGeofencingSetupInHomescreen();

  eligibility.loadAvailableFeatures();
  tariffs.updateFeatures();
  return firstWithin(tariffs.featuresLoaded$.pipe(filter(Boolean)), TARIFF_WAIT_MS, false).pipe(
    switchMap(() => combineLatest([eligibility.isEligibleForGeofencingOnboarding$, phones.mobileDevices$])),
    take(1),
    timeout(HOME_WAIT_MS),
    switchMap(([isEligible, devices]): Observable<boolean> => {
      if (isEligible || !canSetUpLater || devices.length) return of(true);
      return phones.createDeviceInBackground().pipe(
        map(() => {
          phones.skipGeofencingSetup();
          return false;
        }),
      );
    }),
    catchError(() => of(true)),
  );
};
