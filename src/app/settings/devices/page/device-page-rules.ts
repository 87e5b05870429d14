/*
 * Decides from a device's type, its state and a little context what its page offers, without any
 * state of its own. One function returns a flag for each block, the other picks the dialog that
 * asks before a removal.
 */
import { DeviceListEntry, DeviceViewModel } from '../../../core/devices/device';
import {
  hasInstructions,
  isAirConditioningControl,
  isBridgeDevice,
  isInternetBridge,
  isLumoDevice,
  isNonRoomDevice,
  isRadiatorThermostat,
  isRemovableDevice,
  isRoomDevice,
  isThreadBorderRouterDevice,
} from '../../../core/devices/device-models';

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
  const isConnected = device.connection.state === 'CONNECTED';
  // Feeds two flags that exclude each other: Lumo devices get mountingRequired, others get
  // mountingError unless the instructions are being highlighted. A disconnected thermostat gets
  // neither.
  const needsMounting = isRadiatorThermostat(type) && isConnected && !device.isCalibrated;
  // Dropping the entry of a Lumo device turns off the pairing and installation blocks below, which
  // all depend on it.
  const entry = isLumoDevice(type) ? undefined : context.entry;
  const isClassicBridge = !!entry && isInternetBridge(type);
  // Also false without an entry or a process. For a classic bridge it switches between the blocks:
  // true gives continueInstallation, false allows bridgePairing if the connection state has a true
  // value.
  const isInReplacement = entry?.replacementProcess?.discriminator !== undefined;
  const isBeingInstalled = isAirConditioningControl(type) && entry?.installation?.discriminator !== undefined;

  return {
    bridge: isBridgeDevice(type),
    roomAssignment: isRoomDevice(type),
    nonRoomDescription: isNonRoomDevice(type),
    instructions: hasInstructions(type),
    mountingError: needsMounting && !isLumoDevice(type) && !context.highlightInstructions,
    mountingRequired: needsMounting && isLumoDevice(type),
    childLock: typeof device.childLockEnabled === 'boolean',
    threadBorderRouter: isThreadBorderRouterDevice(type) && isConnected && context.configuresThread,
    removable: isRemovableDevice(type, context.isLineLumo),
    bridgePairing: isClassicBridge && !isInReplacement && !!entry.device.connectionState?.value,
    continueInstallation: (isClassicBridge && isInReplacement) || isBeingInstalled,
  };
}

export type RemovalKind = 'device' | 'bridge' | 'sideEffects';

export function removalDialogFor(type: string, isLineLumo: boolean): RemovalKind {
  // Comes first, so an air conditioning control gets the plain device dialog in either kind of
  // home.
  if (isAirConditioningControl(type)) return 'device';
  return isLineLumo && isInternetBridge(type) ? 'bridge' : 'sideEffects';
}
