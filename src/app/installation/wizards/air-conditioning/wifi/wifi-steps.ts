import { Device, DeviceType } from '../../../../core/devices/device';

export type FrimWifiStep =
  | 'power'
  | 'delete-credentials'
  | 'homekit'
  | 'homekit-reset'
  | 'uj71-setup'
  | 'connect-to-device'
  | 'credentials'
  | 'server';

/** The steps of a Wi-Fi setup in which nothing fails. On iOS the newer model belongs to the phone's home app. */
export function wifiSteps(device: Device, isIos: boolean, deleteCredentials: boolean): FrimWifiStep[] {
  // The setup was left after the control had joined, so it has no network of its own any more.
  if (!deleteCredentials && device.connectionState?.value) return ['server'];
  const first = deleteCredentials ? 'delete-credentials' : 'power';
  if (device.deviceType === DeviceType.Uj71) return [first, 'uj71-setup', 'credentials', 'server'];
  if (!isIos) return [first, 'connect-to-device', 'credentials', 'server'];
  return deleteCredentials ? ['homekit-reset'] : [first, 'homekit', 'connect-to-device', 'credentials', 'server'];
}
