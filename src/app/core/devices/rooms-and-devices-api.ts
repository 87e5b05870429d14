import { Observable } from 'rxjs';
import { DeviceData, DeviceUpdate, RoomData, RoomUpdate, RoomsAndDevicesOverview } from './rooms-and-devices';

/** What both product lines offer for the settings of rooms and devices. */
export interface RoomsAndDevicesApi {
  loadOverview(useExistingData?: boolean): Observable<RoomsAndDevicesOverview>;
  updateRoom(roomId: number, roomData: RoomData): Observable<RoomUpdate>;
  updateDevice(serialNumber: string, deviceData: DeviceData): Observable<DeviceUpdate>;
  /** With the flag, the old room is deleted when the device was its last one. */
  moveDeviceToRoom(roomId: number, serialNumber: string, flag: boolean): Observable<unknown>;
  moveDeviceToNewRoom(roomName: string, serialNumber: string, flag: boolean): Observable<unknown>;
}
