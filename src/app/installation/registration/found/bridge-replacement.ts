import { Device, DeviceType } from '../../../core/devices/device';
import { isInternetBridge } from '../../../core/devices/device-models';

/** A bridge of the Lumo line joins a home beside the others. */
const isNonReplaceableBridgeSerial = (serial: string): boolean => serial.startsWith(DeviceType.Nv72);

/** A classic home has one bridge, so a second one takes the place of the first. */
export const isBridgeReplacement = (serial: string, deviceType: string, bridge: Device | undefined): boolean =>
  deviceType !== DeviceType.Nv72 &&
  !!bridge &&
  isInternetBridge(serial) &&
  !isNonReplaceableBridgeSerial(serial) &&
  ![bridge.serialNo, bridge.shortSerialNo].includes(serial);
