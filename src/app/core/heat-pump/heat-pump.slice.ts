import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { HeatPumpDetails } from './heat-pump';
import { HeatPumpSpecificDetails } from './heat-pump-schedule';
import { HeatPumpActions as A } from './heat-pump.actions';

export interface HeatPumpStoreState {
  heatPump: HeatPumpDetails | null;
  heating: HeatPumpSpecificDetails | null;
  hotWater: HeatPumpSpecificDetails | null;
  /** One flag for all three loads: the first that ends clears it. */
  isLoading: boolean;
  isUpdating: boolean;
  /** The last load of `heatPump` failed, and no other has begun. */
  hasLoadFailed: boolean;
}

export const heatPumpReducer = createReducer<HeatPumpStoreState>(
  { heatPump: null, heating: null, hotWater: null, isLoading: false, isUpdating: false, hasLoadFailed: false },
  on(A.dataLoaded, (state, { heatPumpDetails }): HeatPumpStoreState => ({ ...state, heatPump: heatPumpDetails })),
  on(A.heatingLoaded, (state, { details }): HeatPumpStoreState => ({ ...state, heating: details })),
  on(A.hotWaterLoaded, (state, { details }): HeatPumpStoreState => ({ ...state, hotWater: details })),
  ...busyFlag<HeatPumpStoreState>('isLoading', {
    on: [A.loadData, A.loadHeating, A.loadHotWater],
    off: [A.dataLoaded, A.loadFailed, A.heatingLoaded, A.heatingLoadFailed, A.hotWaterLoaded, A.hotWaterLoadFailed],
  }),
  ...busyFlag<HeatPumpStoreState>('isUpdating', {
    on: [
      A.updateSchedule,
      A.updateHeatingScheduleType,
      A.updateScheduleDayType,
      A.boostHotWater,
      A.updateHotWaterOffState,
      A.updateManualControl,
      A.cancelLoadShifting,
    ],
    off: [A.scheduleUpdated, A.scheduleUpdateFailed, A.hotWaterTankFull, A.updateFinished],
  }),
  ...busyFlag<HeatPumpStoreState>('hasLoadFailed', { on: [A.loadFailed], off: [A.loadData, A.dataLoaded] }),
);

const selectSlice = createFeatureSelector<HeatPumpStoreState>('heatPump');

export const selectHeatPump = createSelector(selectSlice, ({ heatPump }) => heatPump);
export const selectHeating = createSelector(selectSlice, ({ heating }) => heating);
export const selectHotWater = createSelector(selectSlice, ({ hotWater }) => hotWater);
export const selectIsLoading = createSelector(selectSlice, ({ isLoading }) => isLoading);
export const selectIsUpdating = createSelector(selectSlice, ({ isUpdating }) => isUpdating);
export const selectIsProcessing = createSelector(selectSlice, ({ isLoading, isUpdating }) => isLoading || isUpdating);
/** There is nothing to show, and nothing on its way. */
export const selectIsMissing = createSelector(selectSlice, ({ heatPump, hasLoadFailed }) => !heatPump && hasLoadFailed);
