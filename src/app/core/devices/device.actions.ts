import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Device, DeviceListEntry, DeviceState } from './device';
import { DeviceData, RoomData, RoomSettingsData, RoomsAndDevicesOverview } from './rooms-and-devices';

export const DeviceActions = createActionGroup({
  source: 'Device',
  events: {
    'All Data Loaded': props<{ devices: DeviceListEntry[] }>(),
    'Data Loaded': props<{ device: Device }>(),
    'Property Updated': props<{ serialNo: string; propertyName: keyof Device; propertyValue: unknown }>(),
  },
});

export const DeviceStateActions = createActionGroup({
  source: 'Device State',
  events: {
    'Load Device State Data': emptyProps(),
    'Device State Data Loaded': props<{ deviceStates: DeviceState[] }>(),
    'Device State Data Load Failed': emptyProps(),
  },
});

export const RoomsAndDevicesActions = createActionGroup({
  source: 'Rooms & Devices',
  events: {
    'Load Overview Data': props<{ useExistingData?: boolean }>(),
    'Overview Data Loaded': props<{ overview: RoomsAndDevicesOverview }>(),
    'Overview Load Failed': emptyProps(),
    'Room Settings Data Updated': props<{ roomSettings: RoomSettingsData[] }>(),
    'Update Room Data': props<{ roomId: number; roomData: RoomData }>(),
    'Room Data Updated': props<{ roomId: number; roomData: RoomData }>(),
    'Update Device Data': props<{ serialNumber: string; deviceData: DeviceData }>(),
    'Device Data Updated': props<{ serialNumber: string; deviceData: DeviceData }>(),
    'Update Failed': emptyProps(),
  },
});
