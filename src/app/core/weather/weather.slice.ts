/*
 * Stores the latest weather and whether a request is running, both read through the generated
 * selectors. A failed load leaves the weather of an earlier one in place.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { Weather } from './weather';
import { WeatherActions } from './weather.actions';

export interface WeatherSlice {
  weather: Weather | undefined;
  isLoading: boolean;
}

/**
 * Two handlers match a loaded action and NgRx runs them in order, so the later one spreads the
 * state to keep what the busy flag has changed.
 */
export const weatherFeature = createFeature({
  name: 'weather',
  reducer: createReducer<WeatherSlice>(
    { weather: undefined, isLoading: false },
    ...busyFlag<WeatherSlice>('isLoading', {
      on: [WeatherActions.loadData],
      off: [WeatherActions.dataLoaded, WeatherActions.dataLoadFailed],
    }),
    on(WeatherActions.dataLoaded, (state, { weather }): WeatherSlice => ({ ...state, weather })),
  ),
});

export const { selectWeather, selectIsLoading } = weatherFeature;
