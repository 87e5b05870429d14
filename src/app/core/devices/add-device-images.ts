/*
 * Finds the picture for each step of adding a device, from the device's code. The product picture
 * is chosen by exact code, then by family and edition, then from a table. The other steps share
 * thermostatImage, which picks from a pair of file names. Null tells the caller that a step has no
 * picture for this device.
 */
import { DeviceType } from './device';
import { deviceFamily, isBlackEdition, isBoilerExtension, isEcoEdition, isLumoDevice } from './device-models';

// The pictures of the steps in which a device is added. The home screen does without them.

const ADD_DEVICE = 'assets/images/add-device';
const PRODUCTS = `${ADD_DEVICE}/products`;

const addDeviceImages: Record<string, string> = {
  UJ: 'uj.png',
  KD: 'dq.png',
  LQ: 'lq.png',
  HN: 'hn.png',
  FZ: 'fz.png',
  JT: 'jt.png',
  NV: 'nv.png',
  MF: 'mf.png',
};

export function addDeviceProductImagePath(code: string): string | null {
  // Exact codes are compared before the family, so these two never reach the switch.
  if (code === DeviceType.Nv72) return `${PRODUCTS}/bridge-lumo.png`;
  if (code === DeviceType.Zp74) return `${PRODUCTS}/vlm.png`;
  switch (deviceFamily(code)) {
    case 'XU':
    case 'YE':
      // The black edition is asked for first, so it wins over the Lumo picture.
      if (isBlackEdition(code)) return `${PRODUCTS}/bz.black.png`;
      return `${PRODUCTS}/${isLumoDevice(code) ? 'bz.lumo1_off.png' : 'bz.png'}`;
    case 'DX':
      if (isEcoEdition(code)) return `${PRODUCTS}/qnl.eco.png`;
      return `${PRODUCTS}/${isLumoDevice(code) ? 'qnl-lumo.png' : 'qnl.png'}`;
    default: {
      // A family missing from the table gives undefined despite the declared type, hence the check
      // below.
      const image = addDeviceImages[deviceFamily(code)];
      return image ? `${PRODUCTS}/${image}` : null;
    }
  }
}

/** Where the two editions of thermostats have pictures of their own: the special one, then the usual one. */
function thermostatImage(
  code: string,
  folder: string,
  wall: [black: string, usual: string],
  radiator: [eco: string, usual: string],
): string | undefined {
  const family = deviceFamily(code);
  // The special edition sits at index 0. A black XU code with the folder "connect-device" ends in
  // connect-device/bz-or-ye-nv.black.gif.
  if (family === 'XU' || family === 'YE') return `${ADD_DEVICE}/${folder}/${wall[isBlackEdition(code) ? 0 : 1]}`;
  if (family === 'DX') return `${ADD_DEVICE}/${folder}/${radiator[isEcoEdition(code) ? 0 : 1]}`;
  return undefined;
}

export function bridgeNeededImagePath(code: string): string | null {
  const extensions: Record<string, string> = { KD: 'NV_DQ.gif', LQ: 'NV_LQ.gif', HN: 'NV_HN.gif' };
  const extension = extensions[deviceFamily(code)];
  if (extension) return `${ADD_DEVICE}/bridge-needed/${extension}`;
  const wall: [string, string] = ['NV_BZ.black.gif', 'NV_BZ.gif'];
  return thermostatImage(code, 'bridge-needed', wall, ['NV_QNL.eco.gif', 'NV_QNL.gif']) ?? null;
}

export function connectDeviceImagePath(code: string): string | null {
  // The editions differ in file type too, so the pairs hold whole file names.
  const wall: [string, string] = ['bz-or-ye-nv.black.gif', 'bz-or-ye-nv.png'];
  return thermostatImage(code, 'connect-device', wall, ['qnl-nv.eco.gif', 'qnl-nv.png']) ?? null;
}

export function readyToInstallImagePath(code: string): string | null {
  if (isBoilerExtension(code)) return addDeviceProductImagePath(code);
  const wall: [string, string] = ['bz-ye-ready.black.gif', 'bz-ye-ready.png'];
  return thermostatImage(code, 'ready-to-install', wall, ['qnl-ready.eco.gif', 'qnl-ready.png']) ?? null;
}
