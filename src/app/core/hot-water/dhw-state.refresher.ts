import { Injectable, inject } from '@angular/core';
import { Observable, filter, take } from 'rxjs';
import { PathRule, matchesPath } from '../../host/navigation/path-rules';
import { HomeFacade } from '../home/home.facade';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREEN_ONLY } from '../refresh/home-screens';
import { DhwStateService } from './dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from './domestic-hot-water-availability-state.service';
import { DhwState } from './hot-water';

const SHOWS_HOT_WATER: PathRule = { ...HOME_SCREEN_ONLY, contains: ['/dhw/details'] };

/** Begins once the home is known to have hot water. Paused while the user changes it. */
@Injectable({ providedIn: 'root' })
export class DhwStateRefreshService extends DataRefreshService<DhwState> {
  override readonly DATA_TYPE = 'DhwState';
  private readonly availability = inject(DomesticHotWaterAvailabilityStateService);
  private readonly dhwState = inject(DhwStateService);
  private readonly homeFacade = inject(HomeFacade);

  initialize(): void {
    this.availability.hotWaterAvailable$.pipe(filter(Boolean), take(1)).subscribe(() => {
      this.dataArrived();
      this.pauseWhile(this.dhwState.isLoading$);
    });
    // The schedule of the hot water may rest while nobody is at home.
    this.homeFacade.presenceChanges$.subscribe(() => this.refreshSoon());
  }

  checkUrl(url: string): boolean {
    return matchesPath(url, SHOWS_HOT_WATER);
  }

  loadData(): Observable<DhwState> {
    return this.dhwState.loadDhwState();
  }

  refreshLocalStateData(): void {
    // `loadDhwState` has already told everybody who listens to the state service.
  }
}
