/*
 * Keeps the indoor climate and the room messages, each with its own loading flag, and offers
 * selectors on them. A load action raises a flag, and success or failure lowers it. A failure
 * changes no data, so the last good answer stays visible.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { selectIsLoading as selectIsWeatherLoading } from '../weather/weather.slice';
import { AirComfortIndoor, AirComfortRoomMessage } from './air-comfort';
import { AirComfortActions } from './air-comfort.actions';

export interface AirComfortSlice {
  airComfort: { indoor?: AirComfortIndoor; roomMessages?: AirComfortRoomMessage[] };
  isLoadingIndoor?: boolean;
  isLoadingOutdoor?: boolean;
}

/**
 * A loaded action is handled twice, in the order listed: busyFlag lowers the flag, then the
 * handler below stores the data. That handler has to spread the state it receives, or the lowered
 * flag and the other half of the data would be lost.
 */
export const airComfortReducer = createReducer<AirComfortSlice>(
  { airComfort: {} },
  ...busyFlag<AirComfortSlice>('isLoadingIndoor', {
    on: [AirComfortActions.loadIndoorData],
    off: [AirComfortActions.indoorDataLoaded, AirComfortActions.indoorDataLoadFailed],
  }),
  ...busyFlag<AirComfortSlice>('isLoadingOutdoor', {
    on: [AirComfortActions.loadMessageData],
    off: [AirComfortActions.messageDataLoaded, AirComfortActions.outdoorDataLoadFailed],
  }),
  on(AirComfortActions.indoorDataLoaded, (state, { airComfortIndoor }): AirComfortSlice => ({
    ...state,
    airComfort: { ...state.airComfort, indoor: { ...airComfortIndoor } },
  })),
  on(AirComfortActions.messageDataLoaded, (state, { airComfortMessages }): AirComfortSlice => ({
    ...state,
    airComfort: { ...state.airComfort, roomMessages: airComfortMessages },
  })),
);

const selectSlice = createFeatureSelector<AirComfortSlice>('airComfort');

export const selectAirComfortIndoor = createSelector(selectSlice, ({ airComfort }) => airComfort.indoor);
/**
 * null stands both for data not yet loaded and for an answer without freshness.
 */
export const selectAirComfortFreshness = createSelector(selectAirComfortIndoor, (indoor) => indoor?.freshness ?? null);
export const selectAirComfortRoomMessages = createSelector(selectSlice, ({ airComfort }) => airComfort.roomMessages);
/**
 * One running load is enough, that of the weather included. The flags are undefined until their
 * first action, which !! turns into false.
 */
export const selectIsAirComfortLoading = createSelector(
  selectSlice,
  selectIsWeatherLoading,
  ({ isLoadingIndoor, isLoadingOutdoor }, isWeatherLoading) =>
    !!isLoadingIndoor || !!isLoadingOutdoor || isWeatherLoading,
);
