import { Injectable, inject } from '@angular/core';
import { Observable, distinctUntilChanged, filter, map, shareReplay } from 'rxjs';
import { isDemo } from '../../base/start-mode';
import { Home, isLumoHome } from '../home/home';
import { HomeFacade } from '../home/home.facade';

/** Which features the current home may use, by its record. */
@Injectable({ providedIn: 'root' })
export class FeatureEligibilityService {
  private readonly homeFacade = inject(HomeFacade);

  /** A home with nothing but a heat pump has no rooms to set back. */
  readonly isEligibleForGeofencing$ = this.whenHome(({ zonesCount }) => zonesCount > 0);
  readonly isEligibleForGeofencingOnboarding$ = this.isEligibleForGeofencing$;
  readonly isEligibleForAdaptiveHeating$ = this.whenHome((home) => isLumoHome(home) && home.zonesCount > 0);
  readonly isEligibleForTendra$ = this.whenHome(({ incidentDetection }) => !!incidentDetection?.supported);

  loadAvailableFeatures(): void {
    if (!isDemo()) this.homeFacade.loadHome();
  }

  private whenHome(isEligible: (home: Home) => boolean): Observable<boolean> {
    return this.homeFacade.home$.pipe(
      filter((home) => !!home),
      map(isEligible),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: false }),
    );
  }
}
