import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { languageFromPath } from '../../base/languages';
import { AirComfortActions } from './air-comfort.actions';
import {
  selectAirComfortFreshness,
  selectAirComfortIndoor,
  selectAirComfortRoomMessages,
  selectIsAirComfortLoading,
} from './air-comfort.slice';

@Injectable({ providedIn: 'root' })
export class AirComfortFacade {
  private readonly store = inject(Store);

  readonly isLoading$ = this.store.select(selectIsAirComfortLoading);
  readonly airComfortIndoor$ = this.store.select(selectAirComfortIndoor);
  readonly freshness$ = this.store.select(selectAirComfortFreshness);
  readonly roomMessages$ = this.store.select(selectAirComfortRoomMessages);

  loadAirComfort(): void {
    const locale = languageFromPath();
    for (const load of [AirComfortActions.loadIndoorData(), AirComfortActions.loadMessageData({ locale })])
      this.store.dispatch(load);
  }
}
