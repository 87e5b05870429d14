import { Injectable, inject } from '@angular/core';
import { Observable, take } from 'rxjs';
import { matchesPath } from '../../host/navigation/path-rules';
import { DataRefreshService } from '../refresh/data-refresh.service';
import { HOME_SCREENS } from '../refresh/home-screens';
import { HomeBaseService } from '../zones/home-base.service';
import { HomeState } from './home';
import { HomeStateActions } from './home.actions';
import { HomeFacade } from './home.facade';

/** Who is at home. Paused while the user changes the presence. */
@Injectable({ providedIn: 'root' })
export class HomeStateRefreshService extends DataRefreshService<HomeState> {
  override readonly DATA_TYPE = 'HomeState';
  private readonly homeFacade = inject(HomeFacade);
  private readonly homeBaseService = inject(HomeBaseService);

  initialize(): void {
    this.homeFacade.homeState$.pipe(take(1)).subscribe(() => {
      this.dataArrived();
      this.pauseWhile(this.homeFacade.presenceLockChangeIsLoading$);
    });
    // A change that failed may have been stored, and only its answer was lost.
    this.homeFacade.homeStateRequestFailures$.subscribe(() => this.refreshSoon());
  }

  checkUrl(url: string): boolean {
    return matchesPath(url, HOME_SCREENS);
  }

  loadData(): Observable<HomeState> {
    return this.homeBaseService.loadHomeState();
  }

  refreshLocalStateData(homeState: HomeState): void {
    this.store.dispatch(HomeStateActions.dataLoaded({ homeState }));
  }
}
