/*
 * Gives screens the air comfort state as streams and one method that starts loading it. The method
 * dispatches two actions, the effects answer them, and the reducer's new state comes back through
 * the selectors. The weather slice and its effects are joined too, because the loading flag also
 * reads the weather state.
 */
import { Injectable, inject } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState } from '@ngrx/store';
import { languageFromPath } from '../../base/languages';
import { joinStore } from '../store/join-store';
import { WeatherEffects } from '../weather/weather.effects';
import { weatherFeature } from '../weather/weather.slice';
import { AirComfortActions } from './air-comfort.actions';
import { AirComfortEffects } from './air-comfort.effects';
import {
  airComfortReducer,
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

  constructor() {
    // The name "airComfort" has to match the feature selector of the slice. The streams above run
    // their selectors on subscription, which comes after this constructor.
    joinStore(
      provideState('airComfort', airComfortReducer),
      provideState(weatherFeature),
      provideEffects(AirComfortEffects, WeatherEffects),
    );
  }

  loadAirComfort(): void {
    // The language is read on each call, so a changed path counts from the next load.
    const locale = languageFromPath();
    for (const load of [AirComfortActions.loadIndoorData(), AirComfortActions.loadMessageData({ locale })])
      this.store.dispatch(load);
  }
}
