import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { consentPartner } from './consents';
import { HeatingCircuit, Home, HomeState, PresenceChoice } from './home';
import { AwayRadiusActions, HomeActions, HomeStateActions, IncidentDetectionActions } from './home.actions';

export interface HomeSlice {
  home?: Home;
  isHomeLoading?: boolean;
  homeState?: HomeState;
  /** What the user last asked for, until the home has told its presence after that. */
  askedPresence?: PresenceChoice;
  heatingCircuits?: HeatingCircuit[];
  isUpdatingAwayRadius?: boolean;
  isUpdatingIncidentDetectionSettings?: boolean;
  /** The last rooms or room states showed a room in holiday mode. */
  isHolidayModeActive?: boolean;
}

const withHome = (state: HomeSlice, change: (home: Home) => Partial<Home>): HomeSlice =>
  state.home ? { ...state, home: { ...state.home, ...change(state.home) } } : state;

export const homeReducer = createReducer<HomeSlice>(
  {},
  ...busyFlag<HomeSlice>('isHomeLoading', {
    on: [HomeActions.loadData, HomeActions.updateData],
    off: [HomeActions.dataLoaded, HomeActions.requestFailed],
  }),
  ...busyFlag<HomeSlice>('isUpdatingAwayRadius', {
    on: [AwayRadiusActions.request],
    off: [AwayRadiusActions.success, AwayRadiusActions.failure],
  }),
  ...busyFlag<HomeSlice>('isUpdatingIncidentDetectionSettings', {
    on: [IncidentDetectionActions.request],
    off: [IncidentDetectionActions.success, IncidentDetectionActions.failure],
  }),
  on(HomeActions.dataLoaded, (state, { home }): HomeSlice => ({ ...state, home })),
  on(HomeStateActions.lockPresence, (state, { homePresence }): HomeSlice => ({
    ...state,
    askedPresence: homePresence,
  })),
  on(HomeStateActions.unlockPresence, (state): HomeSlice => ({ ...state, askedPresence: 'AUTO' })),
  on(HomeStateActions.presenceLockChangeFailed, (state): HomeSlice => ({ ...state, askedPresence: undefined })),
  on(HomeStateActions.dataLoaded, (state, { homeState }): HomeSlice => ({
    ...state,
    homeState,
    askedPresence: undefined,
  })),
  on(HomeStateActions.setHolidayMode, (state, { isHolidayModeActive }): HomeSlice => ({
    ...state,
    isHolidayModeActive,
  })),
  on(HomeActions.heatingCircuitsLoaded, (state, { heatingCircuits }): HomeSlice => ({
    ...state,
    heatingCircuits: [...heatingCircuits],
  })),
  on(HomeActions.additionalConsentsUpdated, (state, { additionalConsents }) =>
    withHome(state, (home) => {
      const partner = home.consentGranted?.partner ?? consentPartner(home)!;
      return { consentGranted: { partner, additionalConsents } };
    }),
  ),
  on(AwayRadiusActions.success, (state, { awayRadiusInMeters }) => withHome(state, () => ({ awayRadiusInMeters }))),
  on(IncidentDetectionActions.success, (state, { enabled }) =>
    withHome(state, ({ incidentDetection }) => ({ incidentDetection: { ...incidentDetection, enabled } })),
  ),
);

const selectSlice = createFeatureSelector<HomeSlice>('home');

export const selectHome = createSelector(selectSlice, ({ home }) => home);
/** False before the first load, too. */
export const selectHasHomeLoadEnded = createSelector(selectSlice, ({ isHomeLoading }) => isHomeLoading === false);
export const selectIsHomeLoading = createSelector(selectSlice, ({ isHomeLoading }) => !!isHomeLoading);
export const selectAskedPresence = createSelector(selectSlice, ({ askedPresence }) => askedPresence);
export const selectPresenceLockChangeIsLoading = createSelector(selectAskedPresence, Boolean);
export const selectHeatingCircuits = createSelector(selectSlice, ({ heatingCircuits }) => heatingCircuits);
export const selectIsUpdatingAwayRadius = createSelector(
  selectSlice,
  ({ isUpdatingAwayRadius }) => !!isUpdatingAwayRadius,
);
export const selectIsUpdatingIncidentDetectionSettings = createSelector(
  selectSlice,
  ({ isUpdatingIncidentDetectionSettings }) => !!isUpdatingIncidentDetectionSettings,
);

const selectStoredHomeState = createSelector(selectSlice, ({ homeState }) => homeState);
const selectIsHolidayModeActive = createSelector(selectSlice, ({ isHolidayModeActive }) => !!isHolidayModeActive);

export const selectHomeState = createSelector(
  selectStoredHomeState,
  selectIsHolidayModeActive,
  (homeState, isHoliday): HomeState | undefined =>
    homeState && isHoliday ? { ...homeState, presence: 'HOLIDAY' } : homeState,
);
