import { changePresence } from './manual-control.ts';
import type { Home, Open, Phone } from './model.ts';

const METERS_PER_DEGREE = 111_320;
/** Where a phone is whose owner has no home on the map. */
const SOMEWHERE = { latitude: 48.1371, longitude: 11.5754 };

/** Where a phone can be, seen from its home. */
export const WHEREABOUTS = {
  home: { stale: false, distanceFromHomeInMeters: 0, bearingInDegrees: 0 },
  near: { stale: false, distanceFromHomeInMeters: 900, bearingInDegrees: 320 },
  work: { stale: false, distanceFromHomeInMeters: 12_000, bearingInDegrees: 130 },
  country: { stale: false, distanceFromHomeInMeters: 80_000, bearingInDegrees: 20 },
  'no-signal': { stale: true, distanceFromHomeInMeters: 5000, bearingInDegrees: 215 },
};

export const isAtHome = (home: Home, location: Open): boolean =>
  Number(location['distanceFromHomeInMeters'] ?? 0) <= Number(home.details['awayRadiusInMeters']);

/** Where the home's phones say that everybody is; nothing when none of them has a fresh position. */
export function presenceByPhones(home: Home): 'HOME' | 'AWAY' | undefined {
  const locations = Object.values(home.phones).flatMap(({ settings, location }) =>
    settings['geoTrackingEnabled'] && location && !location['stale'] ? [location] : [],
  );
  if (!locations.length) return undefined;
  return locations.some((location) => isAtHome(home, location)) ? 'HOME' : 'AWAY';
}

/** With the subscription, and unless it is locked, the presence follows the last one out and the first one in. */
export function followPhones(home: Home): void {
  const presence = presenceByPhones(home);
  if (!presence || presence === (home.presenceByPhones ?? 'HOME')) return;
  home.presenceByPhones = presence;
  const isAutomatic = (home.details['skills'] as string[]).includes('SORVO') && !home.presence.presenceLocked;
  if (isAutomatic) changePresence(home, presence);
}

/** Gives the position that the phone itself sees there. */
export function movePhone(home: Home | undefined, phone: Phone | undefined, place: keyof typeof WHEREABOUTS) {
  const { stale, distanceFromHomeInMeters, bearingInDegrees } = WHEREABOUTS[place];
  if (phone) phone.location = { ...WHEREABOUTS[place] };
  if (stale) return null;
  const { latitude, longitude } = (home?.details['geolocation'] as typeof SOMEWHERE | null) ?? SOMEWHERE;
  const degrees = distanceFromHomeInMeters / METERS_PER_DEGREE;
  const radians = (angle: number) => (angle * Math.PI) / 180;
  return {
    latitude: latitude + degrees * Math.cos(radians(bearingInDegrees)),
    longitude: longitude + (degrees * Math.sin(radians(bearingInDegrees))) / Math.cos(radians(latitude)),
  };
}
