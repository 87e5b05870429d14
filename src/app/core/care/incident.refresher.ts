import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { matchesPath } from '../../host/navigation/path-rules';
import { HomeFacade } from '../home/home.facade';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREENS } from '../refresh/home-screens';
import { Incident } from './care';
import { TavikService } from './tavik.service';
import { TendraActions } from './tendra.actions';

const SHOWS_INCIDENTS = { ...HOME_SCREENS, unless: { contains: ['/incident-detection', '/self-fix'] } };

/** Heating problems, as long as the home has them looked for. */
@Injectable({ providedIn: 'root' })
export class IncidentRefreshService extends DataRefreshService<{ incidents: Incident[] }> {
  override readonly DATA_TYPE = 'Incident';
  override maxAgeInMilliSeconds = 60_000;
  private readonly homeFacade = inject(HomeFacade);
  private readonly tavikService = inject(TavikService);

  initialize(): void {
    this.homeFacade.isIncidentDetectionEnabled$.subscribe((isEnabled) => {
      // While incident detection is off, a navigation must not switch the refresher on again.
      this.isInitialized = isEnabled;
      if (!isEnabled) return this.deactivate();
      // The first incidents come with the next tick.
      this.lastRefreshTimestamp = 0;
      this.activate();
    });
  }

  checkUrl(url: string): boolean {
    return matchesPath(url, SHOWS_INCIDENTS);
  }

  loadData(): Observable<{ incidents: Incident[] }> {
    return this.tavikService.getIncidents();
  }

  refreshLocalStateData({ incidents }: { incidents: Incident[] }): void {
    this.store.dispatch(TendraActions.incidentsLoaded({ incidents }));
  }
}
