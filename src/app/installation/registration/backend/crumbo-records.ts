/** A member of a union of which nothing but the type is read. */
interface Named<Name extends string = string> {
  __typename: Name;
}

type Refusal<Name extends string> = Named<Name> & { message: string };

/** The answer for a Matter device has `homeHasBridgeLumo` in place of the ownership and the consents. */
export interface DeviceRegistrationInfo extends Named<'DeviceRegistrationInfo'> {
  deviceSerial: string;
  deviceType: string;
  ownership?: Named | null;
  pendingConsents?: (Named & { partner: string })[] | null;
  homeHasBridgeLumo?: Named;
}

export type RegistrationInfoResult =
  DeviceRegistrationInfo | Refusal<'DeviceNotFoundError'> | Refusal<'UnsupportedDeviceError'>;

export interface HomeSetupTotals {
  totalRooms: number;
  totalDevices: number;
}

export type HomeSetupInfoResult =
  (Named<'HomeSetupInfoFound'> & HomeSetupTotals) | Refusal<'HomeSetupInfoNotFound'> | Refusal<'HomeIsNotEmpty'>;

export type ApplyHomeSetupResult = (Named<'ApplyHomeSetupSuccess'> & HomeSetupTotals) | Refusal<'ApplyHomeSetupError'>;

export interface ThreadBorderRouter {
  deviceType: string;
  connected: boolean;
  serialNumber: string;
}

export interface HomeLumoConnectionStatus extends Named<'HomeLumoConnectionStatus'> {
  isAnyDeviceConnected: boolean;
  tbrs: ThreadBorderRouter[];
}

export type HomeLumoConnectionStatusResult = HomeLumoConnectionStatus | Named<'HomeNotFoundError'>;

/** "AddDeviceSuccess", "DeviceGenerationError", or one of several other refusals. */
export type AddDeviceResult = Partial<Named>;
