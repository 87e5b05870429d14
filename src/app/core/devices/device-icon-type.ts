import { deviceFamily, isLumoDevice } from './device-models';

const OUTLINES: Record<string, string> = { XU: 'bz', YE: 'bz', DX: 'qnl', KD: 'dq' };

/** Names the outline of a device's family, such as "qnl" or "qnl-lumo1". */
export function deviceIconType(type: string): string {
  const family = deviceFamily(type);
  const outline = OUTLINES[family] ?? family.toLowerCase();
  return isLumoDevice(type) && ['bz', 'qnl'].includes(outline) ? `${outline}-lumo1` : outline;
}
