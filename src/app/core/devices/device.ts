/** Model codes. The first two letters are the family. */
export const DeviceType = {
  Xu71: 'XU71',
  Xu72: 'XU72',
  Xu72G: 'XU72G',
  Xu74: 'XU74',
  Ye72: 'YE72',
  Ye72G: 'YE72G',
  Ye74: 'YE74',
  Dx71: 'DX71',
  Dx72: 'DX72',
  Dx72H: 'DX72H',
  Dx74: 'DX74',
  Nv71: 'NV71',
  Nv72: 'NV72',
  Kd71: 'KD71',
  Kd72: 'KD72',
  Lq72: 'LQ72',
  Hn72: 'HN72',
  Uj71: 'UJ71',
  Uj72: 'UJ72',
  Mf71: 'MF71',
  Mf72: 'MF72',
  Mf73: 'MF73',
  Zp74: 'ZP74',
  Zp74G: 'ZP74G',
  Jt74: 'JT74',
  Fz74: 'FZ74',
} as const;
export type DeviceType = (typeof DeviceType)[keyof typeof DeviceType];

export type DeviceOrientation = 'HORIZONTAL' | 'VERTICAL';

/** A device as the main backend describes it. */
export interface Device {
  serialNo: string;
  shortSerialNo?: string;
  /** A `DeviceType`, or a model that this release does not know yet. */
  deviceType: string;
  currentFwVersion?: string;
  connectionState?: { value: boolean; timestamp?: string };
  childLockEnabled?: boolean;
  orientation?: DeviceOrientation;
  characteristics?: { capabilities: string[] };
  batteryState?: string;
  mountingState?: { value: string };
  mountingStateWithError?: string;
  inPairingMode?: boolean;
  isDriverConfigured?: boolean;
}

export interface DeviceListEntry {
  type: string;
  device: Device;
  /** The room that the device is assigned to, and what it does there. */
  zone?: { discriminator: number; duties?: string[] };
  /** While a bridge is being replaced. */
  replacementProcess?: { discriminator?: number };
  /** While the device is being installed. */
  installation?: { discriminator?: number };
}

/** What device screens show, whatever the home's product line. */
export interface DeviceViewModel {
  serialNumber: string;
  type: string;
  firmwareVersion?: string;
  connection: { state: string };
  assignedToRoom?: number;
  childLockEnabled?: boolean;
  orientation?: DeviceOrientation;
  isIdentifiable?: boolean;
  batteryState?: string;
  isCalibrated: boolean;
  mountingState?: string;
  mountingStateWithError?: string;
  inPairingMode?: boolean;
  deviceImagePath: string;
  name: string;
  isUnfinishedSetup?: boolean;
  temperatureOffset?: number;
  temperatureAsMeasured?: number;
}

/** One device's need for attention. The last two fields come from Lumo homes only. */
export interface DeviceState {
  serialNumber: string;
  batteryState?: string;
  needsMounting?: boolean;
  isOffline?: boolean;
}
