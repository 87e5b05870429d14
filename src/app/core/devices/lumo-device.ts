import { Device, DeviceOrientation } from './device';

/** A device as the home-operations backend describes it. */
export interface LumoApiDevice {
  serialNumber: string;
  type: string;
  firmwareVersion?: string;
  connection?: { state: string };
  mountingState?: string;
  mountingStateWithError?: string;
  batteryState?: string;
  childLockEnabled?: boolean;
  orientation?: DeviceOrientation;
  temperatureOffset?: number;
  temperatureAsMeasured?: number;
  isIdentifiable?: boolean;
}

/** The same device in the form of the main backend, which the shared code reads. */
export const fromLumoDevice = (device: LumoApiDevice): Device => ({
  serialNo: device.serialNumber,
  deviceType: device.type,
  currentFwVersion: device.firmwareVersion,
  connectionState: { value: device.connection?.state === 'CONNECTED' },
  mountingState: device.mountingState ? { value: device.mountingState } : undefined,
  mountingStateWithError: device.mountingStateWithError,
  batteryState: device.batteryState,
  childLockEnabled: device.childLockEnabled,
  orientation: device.orientation,
});
