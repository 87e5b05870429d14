/*
 * Tells analytics who the user is and starts or disables tracking before the first screen opens.
 * It waits for the resident and the consent, then for the home if there is a home id, and hands
 * the outcome to the tracking service.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { Observable, combineLatest, map, of, switchMap, take } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { AccountService } from '../../core/account/account.service';
import { Home } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AnalyticsConsentService } from './analytics-consent.service';
import { TrackingService } from './tracking.service';

/** The last guard of the root: who uses the application, and whether that may be told. It never stops anybody. */
export const TrackingGuard: CanActivateFn = () => {
  // Injection has to happen while the guard function itself runs, since the callbacks below may
  // run later, outside the injection context.
  const analytics = inject(AnalyticsService);
  const tracking = inject(TrackingService);
  const homes = inject(HomeFacade);
  const log = (text: string): void => AppLogger.log('TrackingGuard', text)();

  analytics.setCustomMap();
  log('Check for partner if tracking is allowed.');
  return combineLatest([
    inject(AccountService).getCurrentResident(),
    inject(AnalyticsConsentService).isAnalyticsConsentGranted(),
  ]).pipe(
    take(1),
    switchMap(([resident, isConsentGranted]): Observable<boolean> => {
      // Not awaited, so the navigation does not depend on it. A missing home id is sent as 0.
      void analytics.setUserId(resident.homeId ?? 0, resident.email);
      if (!resident.hasHomeId) {
        log('Tracking only partly possible, because home id is missing.');
        tracking.initialize(isConsentGranted);
        return of(true);
      }
      return homes.firstHomeOrFailure$.pipe(
        map((home: Home | undefined) => {
          // Without its home nobody knows the partner, so nothing is tracked.
          if (home) analytics.setEnabledFeatures(home.enabledFeatures);
          // With consent but no home this passes false, which disables tracking for later
          // navigations too.
          tracking.initialize(!!home && isConsentGranted, home);
          return true;
        }),
      );
    }),
  );
};
