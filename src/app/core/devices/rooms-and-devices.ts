import { FlarixMode, OverlayTermination, Zone, ZoneType } from '../zones/zone';
import { DeviceViewModel } from './device';

/** One room, or on the classic line one zone, as the settings show it. */
export interface RoomAndDeviceSetting {
  roomId: number;
  roomName: string;
  type: ZoneType;
  flarixMode?: FlarixMode;
  /** How long manual control lasts that was started on a device. */
  deviceManualControlTermination?: OverlayTermination;
  zoneControllerAssignable?: boolean;
  zoneController?: string | null;
  zoneControllers?: (string | null)[];
  devices: DeviceViewModel[];
}

/** The room's own fields, without its devices. */
export type RoomSettingsData = Partial<Omit<RoomAndDeviceSetting, 'roomId'>> & { roomId: number };

export interface RoomsAndDevicesOverview {
  roomsAndDevices: RoomAndDeviceSetting[];
  hotWaterZones: RoomAndDeviceSetting[];
  otherDevices: DeviceViewModel[];
  unfinishedInstallationDevices: DeviceViewModel[];
  homeHasHeatingCircuits?: boolean;
  homeHasTemperatureSensorBz?: boolean;
}

/** Holds the one field that changes. */
export type RoomData = Partial<
  Pick<RoomAndDeviceSetting, 'roomName' | 'deviceManualControlTermination' | 'zoneController' | 'zoneControllers'>
>;
export type DeviceData = Partial<Pick<DeviceViewModel, 'childLockEnabled' | 'temperatureOffset'>>;

export interface RoomUpdate {
  roomId: number;
  roomData: RoomData;
}

export interface DeviceUpdate {
  serialNumber: string;
  deviceData: DeviceData;
}

/** The fields of a room that come from its classic zone. */
export const roomSettingsOfZone = ({ id, name, type, flarixMode }: Zone): RoomOfZone => ({
  roomId: id,
  roomName: name,
  type,
  flarixMode,
});

type RoomOfZone = Pick<RoomAndDeviceSetting, 'roomId' | 'roomName' | 'type' | 'flarixMode'>;
