import { ActionReducerMap } from '@ngrx/store';
import { isDemo } from '../../base/start-mode';
import { TendraSlice, initialTendraSlice, tendraReducer } from '../care/tendra.slice';
import { DeviceSlice, deviceReducer } from '../devices/device.slice';
import { RoomsAndDevicesSlice, roomsAndDevicesReducer } from '../devices/rooms-and-devices.slice';
import { DEMO_HOME } from './demo-home';
import { HomeSlice, homeReducer } from './home.slice';
import { InstructionSlice, instructionReducer } from '../instructions/instruction.slice';
import { RoomSlice, roomReducer } from '../rooms/room.slice';
import { ZoneCapabilitiesSlice, zoneCapabilitiesReducer } from '../zones/zone-capabilities.slice';
import { ZoneStateSlice, zoneStateReducer } from '../zones/zone-state.slice';
import { ZoneSlice, zoneReducer } from '../zones/zone.slice';

/** The slices that stand from the start. Further ones are registered beside them. */
export interface CoreState {
  home: HomeSlice;
  zone: ZoneSlice;
  zoneState: ZoneStateSlice;
  zoneCapabilities: ZoneCapabilitiesSlice;
  tendra: TendraSlice;
  device: DeviceSlice;
  instruction: InstructionSlice;
  room: RoomSlice;
  roomsAndDevices: RoomsAndDevicesSlice;
}

export const coreReducers: ActionReducerMap<CoreState> = {
  home: homeReducer,
  zone: zoneReducer,
  zoneState: zoneStateReducer,
  zoneCapabilities: zoneCapabilitiesReducer,
  tendra: tendraReducer,
  device: deviceReducer,
  instruction: instructionReducer,
  room: roomReducer,
  roomsAndDevices: roomsAndDevicesReducer,
};

/** What the page knows before any request: the demo's home and the boiler that was loaded last. */
export const initialCoreState = (): Partial<CoreState> => ({
  home: isDemo() ? { home: DEMO_HOME } : {},
  tendra: initialTendraSlice(),
});
