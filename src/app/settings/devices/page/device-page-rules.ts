import { DeviceListEntry, DeviceViewModel } from '../../../core/devices/device';
import {
  deviceFamily,
  isAirConditioningControl,
  isBridgeDevice,
  isInternetBridge,
  isLumoDevice,
  isNonRoomDevice,
  isRadiatorThermostat,
  isRemovableDevice,
  isThreadBorderRouterDevice,
} from '../../../core/devices/device-models';

const IN_ROOMS = ['XU', 'YE', 'DX', 'GK', 'UJ', 'VB'];
const WITH_INSTRUCTIONS = ['XU', 'YE', 'DX', 'HN', 'LQ', 'KD', 'ZP', 'FZ', 'JT'];

interface PageContext {
  /** Only classic homes have a device list. */
  entry?: DeviceListEntry;
  isLineLumo: boolean;
  highlightInstructions: boolean;
  /** The phone app can set up a Thread network. */
  configuresThread: boolean;
}

/** Which blocks the page of a device shows. */
export function devicePageBlocks(device: DeviceViewModel, context: PageContext) {
  const { type } = device;
  const family = deviceFamily(type);
  const isConnected = device.connection.state === 'CONNECTED';
  const needsMounting = isRadiatorThermostat(family) && isConnected && !device.isCalibrated;
  const entry = isLumoDevice(type) ? undefined : context.entry;
  const isClassicBridge = !!entry && isInternetBridge(type);
  const isInReplacement = entry?.replacementProcess?.discriminator !== undefined;
  const isBeingInstalled = isAirConditioningControl(family) && entry?.installation?.discriminator !== undefined;

  return {
    bridge: isBridgeDevice(type),
    roomAssignment: IN_ROOMS.includes(family),
    nonRoomDescription: isNonRoomDevice(family),
    instructions: WITH_INSTRUCTIONS.includes(family),
    mountingError: needsMounting && !isLumoDevice(type) && !context.highlightInstructions,
    mountingRequired: needsMounting && isLumoDevice(type),
    childLock: typeof device.childLockEnabled === 'boolean',
    threadBorderRouter: isThreadBorderRouterDevice(type) && isConnected && context.configuresThread,
    removable: isRemovableDevice(family, context.isLineLumo),
    bridgePairing: isClassicBridge && !isInReplacement && !!entry.device.connectionState?.value,
    continueInstallation: (isClassicBridge && isInReplacement) || isBeingInstalled,
  };
}

export type RemovalKind = 'device' | 'bridge' | 'sideEffects';

export function removalDialogFor(type: string, isLineLumo: boolean): RemovalKind {
  if (isAirConditioningControl(type)) return 'device';
  return isLineLumo && isInternetBridge(type) ? 'bridge' : 'sideEffects';
}
