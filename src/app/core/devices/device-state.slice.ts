import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { DeviceState } from './device';
import { DeviceStateActions } from './device.actions';

export interface DeviceStateSlice {
  /** Absent until the first load. */
  deviceStates?: DeviceState[];
}

export const deviceStateReducer = createReducer<DeviceStateSlice>(
  {},
  on(DeviceStateActions.deviceStateDataLoaded, (_, { deviceStates }): DeviceStateSlice => ({ deviceStates })),
);

export const selectDeviceStates = createSelector(
  createFeatureSelector<DeviceStateSlice>('deviceState'),
  ({ deviceStates }) => deviceStates,
);
