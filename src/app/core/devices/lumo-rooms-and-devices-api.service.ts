import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { RecordReader } from '../home/record-reader.service';
import { RestClient } from '../http/rest-client.service';
import { DeviceViewModel } from './device';
import { lumoDeviceImagePath } from './device-images';
import { deviceDisplayName } from './device-models';
import { LumoApiDevice } from './lumo-device';
import {
  DeviceData,
  DeviceUpdate,
  RoomAndDeviceSetting,
  RoomData,
  RoomUpdate,
  RoomsAndDevicesOverview,
} from './rooms-and-devices';
import { RoomsAndDevicesApi } from './rooms-and-devices-api';

interface LumoOverview {
  rooms: (Omit<RoomAndDeviceSetting, 'type' | 'flarixMode' | 'devices'> & { devices: LumoApiDevice[] })[];
  otherDevices: LumoApiDevice[];
}

const toDevice = (device: LumoApiDevice, assignedToRoom?: number): DeviceViewModel => ({
  ...device,
  connection: device.connection ?? { state: 'DISCONNECTED' },
  assignedToRoom,
  isCalibrated: device.mountingState === 'CALIBRATED',
  deviceImagePath: lumoDeviceImagePath(device.type),
  name: deviceDisplayName(device.type),
});

const toRoom = (room: LumoOverview['rooms'][number]): RoomAndDeviceSetting => ({
  roomId: room.roomId,
  roomName: room.roomName,
  type: 'HEATING',
  flarixMode: { supported: false },
  deviceManualControlTermination: room.deviceManualControlTermination,
  zoneControllerAssignable: room.zoneControllerAssignable ?? false,
  zoneController: room.zoneController,
  zoneControllers: room.zoneControllers,
  devices: room.devices.map((device) => toDevice(device, room.roomId)),
});

@Injectable({ providedIn: 'root' })
export class LumoRoomsAndDevicesApiService implements RoomsAndDevicesApi {
  private readonly rest = inject(RestClient);
  private readonly reader = inject(RecordReader);

  loadOverview(): Observable<RoomsAndDevicesOverview> {
    return this.rest.get<LumoOverview>('wendoHome', ['roomsAndDevices']).pipe(
      map(({ rooms, otherDevices }) => ({
        roomsAndDevices: this.reader.readEach('room settings', rooms, toRoom),
        hotWaterZones: [],
        otherDevices: this.reader.readEach('device', otherDevices, (device) => toDevice(device)),
        unfinishedInstallationDevices: [],
      })),
    );
  }

  updateRoom(roomId: number, roomData: RoomData): Observable<RoomUpdate> {
    return this.rest
      .patch('wendoHome', ['roomsAndDevices', 'rooms', roomId], roomData)
      .pipe(map(() => ({ roomId, roomData })));
  }

  updateDevice(serialNumber: string, deviceData: DeviceData): Observable<DeviceUpdate> {
    return this.rest
      .patch('wendoHome', ['roomsAndDevices', 'devices', serialNumber], deviceData)
      .pipe(map(() => ({ serialNumber, deviceData })));
  }

  moveDeviceToRoom(roomId: number, serialNumber: string, deleteRoomIfLastDevice: boolean): Observable<unknown> {
    const path = ['roomsAndDevices', 'devices', serialNumber, 'moveToExistingRoom'];
    return this.rest.post('wendoHome', path, { roomId }, { query: { deleteRoomIfLastDevice } });
  }

  moveDeviceToNewRoom(roomName: string, serialNumber: string, deleteRoomIfLastDevice: boolean): Observable<unknown> {
    const path = ['roomsAndDevices', 'devices', serialNumber, 'moveToNewRoom'];
    return this.rest.post('wendoHome', path, { roomName }, { query: { deleteRoomIfLastDevice }, creates: true });
  }
}
