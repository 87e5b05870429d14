/*
 * Maps device codes to product pictures, once for lists of any devices and once for the Lumo line
 * alone. Both look up the family and put the common folder in front. An unknown family gives "?"
 * instead of a path, so callers always receive a string.
 */
import { deviceFamily, isBlackEdition, isEcoEdition, isLumoDevice } from './device-models';

/**
 * Families whose picture depends on edition or line are missing here, as productImage handles them
 * before it turns to this table.
 */
const productImages: Record<string, string> = {
  VB: 'installation/products/VB_QZ@2x.png',
  QZ: 'installation/products/VB_QZ@2x.png',
  GK: 'installation/products/GK@2x.png',
  UJ: 'products/tavra/AC.png',
  KD: 'products/tavra/DQ.png',
  LQ: 'products/tavra/LQ.png',
  HN: 'products/tavra/HN.png',
  MF: 'products/tavra/MF.png',
  ZP: 'products/lineLumo/VLM.png',
  JT: 'products/lineLumo/JT.png',
  FZ: 'products/lineLumo/FZ.png',
};

const lumoImages: Record<string, string> = {
  XU: 'BZ.png',
  YE: 'BZ.png',
  DX: 'QNL.png',
  NV: 'NV.png',
  ZP: 'VLM.png',
  FZ: 'FZ.png',
  JT: 'JT.png',
};

function productImage(code: string, vertical: boolean): string | undefined {
  const line = isLumoDevice(code) ? 'lineLumo' : 'tavra';
  switch (deviceFamily(code)) {
    case 'XU':
    case 'YE':
      return isBlackEdition(code) ? 'installation/products/RTxhdpi.black.png' : `products/${line}/BZ.png`;
    case 'DX':
      // Only this family has a vertical picture, and it wins over the edition: an eco code gets
      // QNLxhdpi.eco.png only when vertical is false.
      if (vertical) return 'installation/products/QNLxhdpi.vertical.png';
      return isEcoEdition(code) ? 'installation/products/QNLxhdpi.eco.png' : `products/${line}/QNL.png`;
    case 'NV':
      return `products/${line}/NV.png`;
    default:
      return productImages[deviceFamily(code)];
  }
}

/** The picture of a product, for every place that lists devices. */
export function deviceProductImagePath(code: string, vertical: boolean): string {
  const image = productImage(code, vertical);
  return image ? `assets/images/${image}` : '?';
}

/** The picture of a product of the Lumo line. */
export function lumoDeviceImagePath(type: string): string {
  const image = lumoImages[deviceFamily(type)];
  return image ? `assets/images/products/lineLumo/${image}` : '?';
}
