/*
 * Keeps the state of the heating care in the store and derives it from TendraActions. The busyFlag
 * entries raise and lower the loading and updating flags, while the handlers after them store the
 * data itself. One action may pass through several of these in the order listed, so each handler
 * spreads the state it receives and keeps what the earlier ones changed. The last loaded boiler
 * also lives in local storage, which is read for the initial state and written or cleared inside
 * the reducer. Readers go through the selectors at the end.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { asJson, keepIfPossible, storedItem } from '../../base/stored-item';
import { busyFlag } from '../store/busy-flag';
import { BoilerData, BoilerInfo, HeatingSystemInfo, Incident, RepairServicesData } from './care';
import { TendraActions } from './tendra.actions';

/** The boiler that was loaded last, so that a returning user sees it at once. */
const storedBoilerData = storedItem('local', 'xp-boilerData', asJson<BoilerData>());

export interface TendraSlice {
  boilerData: BoilerData | null;
  /**
   * True when a stored boiler was found at the start, and after each boilerDataLoaded. Sending a
   * boiler update sets it to false until boiler data arrives again.
   */
  wasBoilerDataLoadedBefore: boolean;
  heatingSystemInfo: HeatingSystemInfo | null;
  /**
   * Null until heating data arrives. It turns false when the system info names a boiler with a
   * numeric id, because that boiler's data is still to come, and true once that data is there or
   * no such id exists. Once true it stays true.
   */
  hasLoadedHeatingSystemData: boolean | null;
  /** Null before the first load. */
  incidents: Incident[] | null;
  partner?: string | null;
  /**
   * A failed load only lowers its flag, so the data of an earlier load stays.
   */
  brsData?: RepairServicesData;
  /** As the last update request sent it. */
  boilerInfo?: BoilerInfo;
  isLoadingBrsData?: boolean;
  /**
   * Already raised by loadHeatingSystemInfo, so it stays up without a gap from the system info to
   * the boiler's answer.
   */
  isLoadingBoilerData?: boolean;
  isLoadingHeatingSystemInfo?: boolean;
  isLoadingIncidents?: boolean;
  isUpdatingBoilerInfo?: boolean;
  isUpdatingUnderfloorHeatingInfo?: boolean;
  /**
   * A successful update alone does not lower this. After updateBoilerInfo and updateInfoSuccess it
   * is still true, and it falls when the heating system info arrives or fails. A failed update
   * lowers it at once.
   */
  isTakingAnswer?: boolean;
  isSubmittingFakeDoorTestFeedback?: boolean;
}

export function initialTendraSlice(): TendraSlice {
  // Runs when the reducer is created, so storage is read at module load and not at the first
  // action.
  const boilerData = storedBoilerData.get() ?? null;
  return {
    boilerData,
    wasBoilerDataLoadedBefore: !!boilerData,
    heatingSystemInfo: null,
    hasLoadedHeatingSystemData: null,
    incidents: null,
  };
}

export const tendraReducer = createReducer<TendraSlice>(
  initialTendraSlice(),
  ...busyFlag<TendraSlice>('isLoadingBrsData', {
    on: [TendraActions.loadBRSData],
    off: [TendraActions.bRSDataLoaded, TendraActions.bRSDataFailed],
  }),
  ...busyFlag<TendraSlice>('isLoadingBoilerData', {
    // The boiler is loaded right after the heating system.
    on: [TendraActions.loadBoilerData, TendraActions.loadHeatingSystemInfo],
    off: [TendraActions.boilerDataLoaded, TendraActions.boilerDataFailed],
  }),
  ...busyFlag<TendraSlice>('isLoadingHeatingSystemInfo', {
    on: [TendraActions.loadHeatingSystemInfo],
    off: [TendraActions.heatingSystemInfoLoaded, TendraActions.heatingSystemInfoFailed],
  }),
  ...busyFlag<TendraSlice>('isLoadingIncidents', {
    on: [TendraActions.loadIncidents],
    off: [TendraActions.incidentsLoaded, TendraActions.incidentsFailed],
  }),
  ...busyFlag<TendraSlice>('isUpdatingBoilerInfo', {
    on: [TendraActions.updateBoilerInfo],
    off: [TendraActions.updateInfoSuccess, TendraActions.updateInfoFailed],
  }),
  ...busyFlag<TendraSlice>('isUpdatingUnderfloorHeatingInfo', {
    on: [TendraActions.updateUnderfloorHeatingInfo],
    off: [TendraActions.updateUnderfloorHeatingSuccess, TendraActions.updateUnderfloorHeatingFailed],
  }),
  ...busyFlag<TendraSlice>('isTakingAnswer', {
    on: [TendraActions.updateBoilerInfo, TendraActions.updateUnderfloorHeatingInfo],
    off: [
      TendraActions.heatingSystemInfoLoaded,
      TendraActions.heatingSystemInfoFailed,
      TendraActions.updateInfoFailed,
      TendraActions.updateUnderfloorHeatingFailed,
    ],
  }),
  ...busyFlag<TendraSlice>('isSubmittingFakeDoorTestFeedback', {
    on: [TendraActions.fakeDoorTestFeedbackRequest],
    off: [TendraActions.fakeDoorTestFeedbackSuccess, TendraActions.fakeDoorTestFeedbackFailed],
  }),
  on(TendraActions.loadBRSData, (state, { partner }): TendraSlice => ({ ...state, partner })),
  on(TendraActions.bRSDataLoaded, (state, { brsData }): TendraSlice => ({ ...state, brsData })),
  on(TendraActions.boilerDataLoaded, (state, { boilerData }): TendraSlice => {
    // An answer without a boiler leaves the stored copy untouched, though the state below does
    // take over the null.
    if (boilerData) keepIfPossible(storedBoilerData, boilerData);
    return { ...state, boilerData, wasBoilerDataLoadedBefore: true, hasLoadedHeatingSystemData: true };
  }),
  on(TendraActions.updateBoilerInfo, (state, { boilerInfo }): TendraSlice => ({
    ...state,
    boilerInfo,
    wasBoilerDataLoadedBefore: false,
  })),
  on(TendraActions.updateInfoSuccess, (state): TendraSlice => {
    // The stored copy goes together with the one in the state. Otherwise the next start would show
    // the boiler from before the update.
    storedBoilerData.remove();
    return { ...state, boilerData: null };
  }),
  // Without a boiler of the catalogue there is no boiler data to wait for.
  on(TendraActions.heatingSystemInfoLoaded, (state, { heatingSystemInfo }): TendraSlice => ({
    ...state,
    heatingSystemInfo,
    hasLoadedHeatingSystemData: state.hasLoadedHeatingSystemData || typeof heatingSystemInfo.boiler.id !== 'number',
  })),
  on(TendraActions.incidentsLoaded, (state, { incidents }): TendraSlice => ({ ...state, incidents })),
  on(TendraActions.incidentsFailed, (state): TendraSlice => ({ ...state, incidents: [] })),
);

/**
 * The name has to match the key under which the reducer is registered. Without that the state is
 * undefined and the selectors below throw when they destructure it.
 */
export const selectTendraState = createFeatureSelector<TendraSlice>('tendra');
/**
 * Null means that no answer came yet. A failed load gives an empty list, so readers waiting for a
 * non-null value are released in that case too.
 */
export const selectIncidents = createSelector(selectTendraState, ({ incidents }) => incidents);
export const selectBoilerData = createSelector(selectTendraState, ({ boilerData }) => boilerData);
export const selectIsLoadingBoilerData = createSelector(
  selectTendraState,
  ({ isLoadingBoilerData }) => !!isLoadingBoilerData,
);
export const selectIsUpdatingBoilerInfo = createSelector(
  selectTendraState,
  ({ isUpdatingBoilerInfo }) => !!isUpdatingBoilerInfo,
);
export const selectIsLoadingHeatingSystemInfo = createSelector(
  selectTendraState,
  ({ isLoadingHeatingSystemInfo }) => !!isLoadingHeatingSystemInfo,
);
export const selectIsUpdatingUnderfloorHeatingInfo = createSelector(
  selectTendraState,
  ({ isUpdatingUnderfloorHeatingInfo }) => !!isUpdatingUnderfloorHeatingInfo,
);
export const selectIsTakingAnswer = createSelector(selectTendraState, ({ isTakingAnswer }) => !!isTakingAnswer);
/**
 * Passed on with its null, unlike the busy flags, so that "nothing known yet" differs from "boiler
 * data still to come".
 */
export const selectHasLoadedHeatingSystemData = createSelector(
  selectTendraState,
  ({ hasLoadedHeatingSystemData }) => hasLoadedHeatingSystemData,
);
export const selectIsSubmittingFakeDoorTestFeedback = createSelector(
  selectTendraState,
  ({ isSubmittingFakeDoorTestFeedback }) => !!isSubmittingFakeDoorTestFeedback,
);
export const selectBoiler = createSelector(selectTendraState, ({ heatingSystemInfo }) => heatingSystemInfo?.boiler);
export const selectUnderfloorHeating = createSelector(
  selectTendraState,
  ({ heatingSystemInfo }) => heatingSystemInfo?.underfloorHeating,
);
