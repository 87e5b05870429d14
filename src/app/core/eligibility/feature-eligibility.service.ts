import { Injectable, inject } from '@angular/core';
import { NEVER, Observable, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { isDemo } from '../../base/start-mode';
import { Home, hasRoomsOrHeatPump, isLumoHome } from '../home/home';
import { HomeFacade } from '../home/home.facade';

/**
 * Which features the current home may use, by what its record says of it. While that record loads, the streams wait for
 * it; afterwards they give the latest answer at once.
 */
@Injectable({ providedIn: 'root' })
export class FeatureEligibilityService {
  private readonly homeFacade = inject(HomeFacade);

  /** Presence needs something that it can turn down. */
  readonly isEligibleForGeofencing$ = this.ofHome(hasRoomsOrHeatPump);
  /** A home that is still being set up has nothing yet, and asks later. */
  readonly isEligibleForGeofencingOnboarding$ = this.isEligibleForGeofencing$;
  readonly isEligibleForAdaptiveHeating$ = this.ofHome((home) => isLumoHome(home) && home.zonesCount > 0);
  readonly isEligibleForTendra$ = this.ofHome((home) => !!home.incidentDetection?.supported);

  /** Nobody asked to see this, so a failure stays quiet and the last answers hold. */
  loadAvailableFeatures(): void {
    if (!isDemo()) this.homeFacade.refreshHome();
  }

  private ofHome(decide: (home: Home) => boolean): Observable<boolean> {
    return this.homeFacade.homeIsLoading$.pipe(
      switchMap((isLoading) => (isLoading ? NEVER : this.homeFacade.home$)),
      filter((home) => !!home),
      map(decide),
      distinctUntilChanged(),
    );
  }
}
