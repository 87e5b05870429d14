import type { LineLumoDevice } from '../../registration';

/** A device that has not told its firmware counts as a new one. */
export function isFirmwareBefore(device: LineLumoDevice | undefined, major: number, minor: number): boolean {
  const { firmwareVersionMajor = Infinity, firmwareVersionMinor = 0 } = device ?? {};
  return firmwareVersionMajor < major || (firmwareVersionMajor === major && firmwareVersionMinor < minor);
}
