import { deviceIconType } from '../../core/devices/device-icon-type';
import type { SpriteSymbols } from '../../ui-kit/icons/symbol-names';

type DeviceSymbol = SpriteSymbols['deviceIcons'];

/** Families whose outline is drawn under another name. */
const DRAWN_AS: Record<string, string> = { uj: 'ac', zp: 'vlm', vb: 'dq', qz: 'dq', gk: 'dq' };

/** The symbol of a model code or serial number in the sprite of the devices. */
export function deviceOutline(type: string): DeviceSymbol {
  const iconType = deviceIconType(type);
  return `${DRAWN_AS[iconType] ?? iconType}-outline` as DeviceSymbol;
}
