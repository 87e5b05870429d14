/*
 * Keeps the overview of rooms and devices and a flag for running changes, and derives from them
 * what the pages read. Each update passes through helpers that copy the changed parts of the
 * overview and leave the state alone while none is loaded. A device can be held in rooms,
 * hot-water zones and two further lists, so changes from the device actions are applied to all
 * four. The selectors then join these lists again, hiding the settings during a change and showing
 * a device once.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { DeviceListEntry, DeviceViewModel } from './device';
import { DeviceActions, RoomsAndDevicesActions } from './device.actions';
import { deviceProductImagePath } from './device-images';
import { isLumoDevice } from './device-models';
import { toDeviceViewModel } from './device-view-model';
import { RoomAndDeviceSetting, RoomsAndDevicesOverview } from './rooms-and-devices';

export interface RoomsAndDevicesSlice {
  /** Absent until loaded. */
  overview?: RoomsAndDevicesOverview;
  /** True while a change of a room or device is on its way. */
  isUpdating?: boolean;
}

/**
 * Returns the same object for a device that it does not concern.
 */
type ChangeDevice = (device: DeviceViewModel) => DeviceViewModel;
type ChangeRoom = (room: RoomAndDeviceSetting) => RoomAndDeviceSetting;

/**
 * Without an overview the same state comes back, so an update that arrives before the first load
 * is dropped. The callback returns just the lists it replaces, and the other fields of the
 * overview stay.
 */
const withOverview = (
  state: RoomsAndDevicesSlice,
  change: (overview: RoomsAndDevicesOverview) => Partial<RoomsAndDevicesOverview>,
): RoomsAndDevicesSlice =>
  state.overview ? { ...state, overview: { ...state.overview, ...change(state.overview) } } : state;

const changeRooms = (state: RoomsAndDevicesSlice, change: ChangeRoom): RoomsAndDevicesSlice =>
  withOverview(state, ({ roomsAndDevices, hotWaterZones }) => ({
    roomsAndDevices: roomsAndDevices.map(change),
    hotWaterZones: hotWaterZones.map(change),
  }));

const changeDevices = (state: RoomsAndDevicesSlice, change: ChangeDevice): RoomsAndDevicesSlice => {
  // The next step must build on this result. Starting again from the state would lose the changes
  // made inside the rooms.
  const inRooms = changeRooms(state, (room) => ({ ...room, devices: room.devices.map(change) }));
  return withOverview(inRooms, ({ otherDevices, unfinishedInstallationDevices }) => ({
    otherDevices: otherDevices.map(change),
    unfinishedInstallationDevices: unfinishedInstallationDevices.map(change),
  }));
};

/** The overview of a classic home lacks what the open pages of a room have loaded. */
function withKnownFields({ overview }: RoomsAndDevicesSlice): ChangeRoom {
  // Must be built from the state before the new overview replaces the old one. On the first load
  // the list is empty and the rooms pass with their own fields.
  const known = overview ? [...overview.roomsAndDevices, ...overview.hotWaterZones] : [];
  // The fresh room is spread last and wins. A known room with name "Bedroom" and a termination,
  // met by a fresh one with name "Study" and no termination, becomes "Study" with the old
  // termination.
  return (room) => ({ ...known.find(({ roomId }) => roomId === room.roomId), ...room });
}

function withProperty(device: DeviceViewModel, propertyName: string, propertyValue: unknown): DeviceViewModel {
  // A property that the view model does not have is ignored, so it cannot add unknown fields to
  // the device.
  if (!(propertyName in device)) return device;
  const changed = { ...device, [propertyName]: propertyValue };
  // Only the classic thermostat has an upright picture.
  if (propertyName !== 'orientation' || isLumoDevice(device.type)) return changed;
  // The picture depends on the orientation, so both change together. "VERTICAL" selects the
  // upright picture, and any other value the usual one.
  return { ...changed, deviceImagePath: deviceProductImagePath(device.type, propertyValue === 'VERTICAL') };
}

/**
 * Replaces a device as a whole by the view model of its list entry, keeping no old fields. Devices
 * missing from the list stay as they are, and entries unknown to the overview are not added.
 */
function fromDeviceList(devices: readonly DeviceListEntry[]): ChangeDevice {
  const bySerialNo = new Map(devices.map((entry) => [entry.device.serialNo, entry]));
  return (device) => {
    const entry = bySerialNo.get(device.serialNumber);
    return entry ? toDeviceViewModel(entry) : device;
  };
}

/**
 * One action can have two handlers here, which NgRx runs in order: roomDataUpdated first ends the
 * running change, then merges the room's fields. When an overview arrives, it is put in place
 * first and its rooms are then completed from the previous state.
 */
export const roomsAndDevicesReducer = createReducer<RoomsAndDevicesSlice>(
  {},
  ...busyFlag<RoomsAndDevicesSlice>('isUpdating', {
    on: [RoomsAndDevicesActions.updateRoomData, RoomsAndDevicesActions.updateDeviceData],
    off: [
      RoomsAndDevicesActions.roomSettingsDataUpdated,
      RoomsAndDevicesActions.roomDataUpdated,
      RoomsAndDevicesActions.deviceDataUpdated,
      RoomsAndDevicesActions.updateFailed,
    ],
  }),
  on(RoomsAndDevicesActions.overviewDataLoaded, (state, { overview }) =>
    changeRooms({ ...state, overview }, withKnownFields(state)),
  ),
  on(RoomsAndDevicesActions.roomSettingsDataUpdated, (state, { roomSettings }) =>
    changeRooms(state, (room) => ({ ...room, ...roomSettings.find(({ roomId }) => roomId === room.roomId) })),
  ),
  on(RoomsAndDevicesActions.roomDataUpdated, (state, { roomId, roomData }) =>
    changeRooms(state, (room) => (room.roomId === roomId ? { ...room, ...roomData } : room)),
  ),
  on(RoomsAndDevicesActions.deviceDataUpdated, (state, { serialNumber, deviceData }) =>
    withOverview(state, ({ roomsAndDevices }) => ({
      roomsAndDevices: roomsAndDevices.map((room) => ({
        ...room,
        devices: room.devices.map((device) =>
          device.serialNumber === serialNumber ? { ...device, ...deviceData } : device,
        ),
      })),
    })),
  ),
  on(DeviceActions.propertyUpdated, (state, { serialNo, propertyName, propertyValue }) =>
    changeDevices(state, (device) =>
      device.serialNumber === serialNo ? withProperty(device, propertyName, propertyValue) : device,
    ),
  ),
  on(DeviceActions.allDataLoaded, (state, { devices }) => changeDevices(state, fromDeviceList(devices))),
);

const selectSlice = createFeatureSelector<RoomsAndDevicesSlice>('roomsAndDevices');

export const selectRoomsAndDevicesOverview = createSelector(selectSlice, ({ overview }) => overview);
export const selectIsUpdatingRoomsAndDevices = createSelector(selectSlice, ({ isUpdating }) => !!isUpdating);
/**
 * Undefined during a change, so no half-finished state is shown. When the change ends, also by
 * failing, a new array is built and the readers get the settings again.
 */
export const selectRoomsAndDevicesSettings = createSelector(
  selectRoomsAndDevicesOverview,
  selectIsUpdatingRoomsAndDevices,
  (overview, isUpdating) =>
    overview && !isUpdating ? [...overview.roomsAndDevices, ...overview.hotWaterZones] : undefined,
);
export const selectAllDevices = createSelector(selectRoomsAndDevicesOverview, (overview) => {
  // Undefined means not loaded yet, unlike an empty list, which means a home without devices.
  if (!overview) return undefined;
  const { unfinishedInstallationDevices, otherDevices, roomsAndDevices, hotWaterZones } = overview;
  const inRooms = [...roomsAndDevices, ...hotWaterZones].flatMap(({ devices }) => devices);
  const bySerialNumber = new Map<string, DeviceViewModel>();
  // The first occurrence wins, so the order of the lists matters. A device found both in
  // otherDevices and in a room is taken from otherDevices.
  for (const device of [...unfinishedInstallationDevices, ...otherDevices, ...inRooms])
    if (!bySerialNumber.has(device.serialNumber)) bySerialNumber.set(device.serialNumber, device);
  return [...bySerialNumber.values()];
});
