import { clamp } from '../../base/values';
import { MobileDevice, MobileDeviceLocation } from '../../core/mobile-devices/mobile-device';

export const radarRadius = 116;
export const bubbleRadius = 30;

/** Phones that are out stand between these two distances from the house, further out for each tenfold distance. */
const NEAREST = 74;
const FURTHEST = 96;
const NEAR_METERS = 300;
const FAR_METERS = 30_000;
/** Two phones that are closer than this would cover each other. */
const CROWDED = 52;

export interface Bubble {
  x: number;
  y: number;
  devices: MobileDevice[];
}

export interface Radar {
  bubbles: Bubble[];
  noLocationMds: MobileDevice[];
  nonGeoTrackingMds: MobileDevice[];
}

/** North is up. */
function pointOf({ atHome, distanceFromHomeInMeters = 0, bearingInDegrees = 0 }: MobileDeviceLocation) {
  if (atHome) return { x: 0, y: 4 };
  const share = Math.log(distanceFromHomeInMeters / NEAR_METERS) / Math.log(FAR_METERS / NEAR_METERS);
  const radius = NEAREST + clamp(share, 0, 1) * (FURTHEST - NEAREST);
  const angle = (bearingInDegrees * Math.PI) / 180;
  return { x: Math.round(radius * Math.sin(angle)), y: Math.round(-radius * Math.cos(angle)) };
}

/** A phone that takes no part stands aside, whatever position it last sent. */
export function arrangeOnRadar(devices: MobileDevice[]): Radar {
  const radar: Radar = { bubbles: [], noLocationMds: [], nonGeoTrackingMds: [] };
  for (const device of devices) {
    if (!device.settings.geoTrackingEnabled) radar.nonGeoTrackingMds.push(device);
    else if (!device.location) radar.noLocationMds.push(device);
    else {
      const { x, y } = pointOf(device.location);
      const near = radar.bubbles.find((bubble) => Math.hypot(bubble.x - x, bubble.y - y) < CROWDED);
      if (near) near.devices.push(device);
      else radar.bubbles.push({ x, y, devices: [device] });
    }
  }
  return radar;
}

/** A label has room for about seven letters, so "Ann's phone" and "Phone of Ann Keller" both read "Ann". */
export function shortName(name: string): string {
  const before = $localize`Phone of ${''}:NAME:`;
  if (name.startsWith(before)) return name.slice(before.length).split(' ')[0];
  return name.replace(/['’]s .*/, '');
}
