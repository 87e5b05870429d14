import { addDeviceProductImagePath } from '../../../core/devices/add-device-images';
import { deviceProductImagePath } from '../../../core/devices/device-images';

/** The picture of a product at the top of a screen. The usual one is drawn for lists. */
export const largeProductImagePath = (code: string): string =>
  addDeviceProductImagePath(code) ?? deviceProductImagePath(code, false);
