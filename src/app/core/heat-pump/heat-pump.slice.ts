import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { HeatPumpDetails } from './heat-pump';
import { HeatPumpSpecificDetails } from './heat-pump-schedule';
import { HeatPumpActions as A } from './heat-pump.actions';

export interface HeatPumpStoreState {
  heatPump: HeatPumpDetails | null;
  heating: HeatPumpSpecificDetails | null;
  hotWater: HeatPumpSpecificDetails | null;
  isLoadingHeatPump: boolean;
  isLoadingHeating: boolean;
  isLoadingHotWater: boolean;
  /** The last load of `heatPump` failed, and no other has begun. */
  hasLoadFailed: boolean;
}

export const heatPumpReducer = createReducer<HeatPumpStoreState>(
  {
    heatPump: null,
    heating: null,
    hotWater: null,
    isLoadingHeatPump: false,
    isLoadingHeating: false,
    isLoadingHotWater: false,
    hasLoadFailed: false,
  },
  on(A.dataLoaded, (state, { heatPumpDetails }): HeatPumpStoreState => ({ ...state, heatPump: heatPumpDetails })),
  on(A.heatingLoaded, (state, { details }): HeatPumpStoreState => ({ ...state, heating: details })),
  on(A.hotWaterLoaded, (state, { details }): HeatPumpStoreState => ({ ...state, hotWater: details })),
  ...busyFlag<HeatPumpStoreState>('isLoadingHeatPump', { on: [A.loadData], off: [A.dataLoaded, A.loadFailed] }),
  ...busyFlag<HeatPumpStoreState>('isLoadingHeating', {
    on: [A.loadHeating],
    off: [A.heatingLoaded, A.heatingLoadFailed],
  }),
  ...busyFlag<HeatPumpStoreState>('isLoadingHotWater', {
    on: [A.loadHotWater],
    off: [A.hotWaterLoaded, A.hotWaterLoadFailed],
  }),
  // The same heat pump as a new object, so that controls go back to it.
  on(A.loadFailed, (state): HeatPumpStoreState => ({
    ...state,
    heatPump: state.heatPump && { ...state.heatPump, isDoubtful: true },
  })),
  ...busyFlag<HeatPumpStoreState>('hasLoadFailed', { on: [A.loadFailed], off: [A.loadData, A.dataLoaded] }),
);

const selectSlice = createFeatureSelector<HeatPumpStoreState>('heatPump');

export const selectHeatPump = createSelector(selectSlice, ({ heatPump }) => heatPump);
export const selectHeating = createSelector(selectSlice, ({ heating }) => heating);
export const selectHotWater = createSelector(selectSlice, ({ hotWater }) => hotWater);
export const selectIsLoading = createSelector(
  selectSlice,
  ({ isLoadingHeatPump, isLoadingHeating, isLoadingHotWater }) =>
    isLoadingHeatPump || isLoadingHeating || isLoadingHotWater,
);
export const selectHasLoadFailed = createSelector(selectSlice, ({ hasLoadFailed }) => hasLoadFailed);
/** True when there is no heat pump to show, and none on its way. */
export const selectIsMissing = createSelector(selectSlice, ({ heatPump, hasLoadFailed }) => !heatPump && hasLoadFailed);
