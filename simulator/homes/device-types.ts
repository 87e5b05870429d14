import { isValidSerialNumber } from '../../src/app/installation/registration/codes/code-patterns.ts';
import { DAY, iso } from './local-time.ts';
import type { Device } from './model.ts';

/** The newest model of each family outside the Lumo line, as far as the family has one. */
const MODELS: Record<string, string> = {
  XU: 'XU72',
  YE: 'YE72',
  DX: 'DX72',
  NV: 'NV71',
  KD: 'KD72',
  LQ: 'LQ72',
  HN: 'HN72',
  UJ: 'UJ72',
  MF: 'MF71',
  ZP: 'ZP74',
  JT: 'JT74',
  FZ: 'FZ74',
};
const NAMED_MODEL = /^(XU7[1245]|YE7[24]|DX7[124]|NV7[12]|KD7[12]|UJ7[12]|MF7[123])\d/;

/** The model that a serial number names, as in "DX74…", else the usual one of its family; nothing for unknown ones. */
export const deviceTypeOf = (serialNo: string): string | undefined =>
  isValidSerialNumber(serialNo) ? (NAMED_MODEL.exec(serialNo)?.[1] ?? MODELS[serialNo.slice(0, 2)]) : undefined;

export const isLumoModel = (deviceType: string): boolean => /7[45]$|^NV72$/.test(deviceType);

const ON_BATTERY = /^(XU|YE|DX)/;
const MEASURES = /^(XU|YE|DX|UJ)/;

/** A connected device in good health; what is given comes on top. */
export function makeDevice(now: number, serialNo: string, roomId: number | null, given: Partial<Device> = {}): Device {
  const deviceType = deviceTypeOf(serialNo) ?? '';
  const isThermostat = deviceType.startsWith('DX');
  return {
    serialNo,
    shortSerialNo: serialNo,
    deviceType,
    currentFwVersion: isLumoModel(deviceType) ? '243.1' : '95.2',
    connectionState: { value: true, timestamp: iso(now - 120_000) },
    characteristics: { capabilities: MEASURES.test(deviceType) ? ['INSIDE_TEMPERATURE_MEASUREMENT', 'IDENTIFY'] : [] },
    ...(ON_BATTERY.test(deviceType) ? { batteryState: 'NORMAL' } : {}),
    ...(isThermostat
      ? {
          mountingState: { value: 'CALIBRATED', timestamp: iso(now - 90 * DAY) },
          mountingStateWithError: 'CALIBRATED',
          orientation: 'HORIZONTAL',
          childLockEnabled: false,
        }
      : {}),
    temperatureOffset: 0,
    inPairingMode: false,
    roomId,
    duties: roomId === null ? [] : ['ZONE_UI', 'ZONE_DRIVER'],
    ...given,
  };
}
