import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { Device, DeviceListEntry } from './device';
import { DeviceActions } from './device.actions';

export interface DeviceSlice {
  /** Absent until loaded. */
  devices?: DeviceListEntry[];
}

function withDevice(state: DeviceSlice, serialNo: string, change: (device: Device) => Device): DeviceSlice {
  if (!state.devices?.some(({ device }) => device.serialNo === serialNo)) return state;
  const devices = state.devices.map((entry) =>
    entry.device.serialNo === serialNo ? { ...entry, device: change(entry.device) } : entry,
  );
  return { ...state, devices };
}

export const deviceReducer = createReducer<DeviceSlice>(
  {},
  on(DeviceActions.allDataLoaded, (state, { devices }): DeviceSlice => ({ ...state, devices })),
  on(DeviceActions.dataLoaded, (state, { device }) => withDevice(state, device.serialNo, () => device)),
  on(DeviceActions.propertyUpdated, (state, { serialNo, propertyName, propertyValue }) =>
    withDevice(state, serialNo, (device) => ({ ...device, [propertyName]: propertyValue })),
  ),
);

const selectSlice = createFeatureSelector<DeviceSlice>('device');

export const selectDevices = createSelector(selectSlice, ({ devices }) => devices);
export const selectDeviceBySerialNo = (serialNo: string) =>
  createSelector(selectDevices, (devices) => devices?.find(({ device }) => device.serialNo === serialNo));
