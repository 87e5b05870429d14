/*
 * Reduces the state of a device to one symbol or none. The checks run from most to least pressing
 * and the first match wins, so their order is the ranking.
 */
import { DeviceViewModel } from '../../../core/devices/device';
import { isThreadBorderRouterDevice } from '../../../core/devices/device-models';

export type DeviceStatusSymbol = 'pause' | 'offline' | 'wrench' | 'battery-low' | 'battery-depleted' | 'error-icon';

/** The most pressing problem of a device. `isInThreadNetwork` is absent where that is unknown or cannot be changed. */
export function deviceStatusSymbol(
  device: DeviceViewModel | undefined,
  isInThreadNetwork?: boolean,
): DeviceStatusSymbol | undefined {
  if (!device) return undefined;
  const { isUnfinishedSetup, connection, mountingState, batteryState, type } = device;
  if (isUnfinishedSetup) return 'pause';
  // A disconnected device with a low battery gives `offline`, since the battery is looked at
  // later.
  if (connection?.state === 'DISCONNECTED') return 'offline';
  if (mountingState === 'UNMOUNTED' || mountingState === 'CALIBRATION_FAILED') return 'wrench';
  if (batteryState === 'LOW') return 'battery-low';
  if (batteryState === 'DEPLETED') return 'battery-depleted';
  const isConnectedRouter = isThreadBorderRouterDevice(type) && connection?.state === 'CONNECTED';
  // Compares with `false` on purpose: undefined means unknown and must not show an error.
  return isConnectedRouter && isInThreadNetwork === false ? 'error-icon' : undefined;
}
