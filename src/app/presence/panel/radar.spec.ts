/*
 * Checks where phones land on the radar, which of them share a bubble, and how their names are
 * shortened.
 */
import { MobileDevice, MobileDeviceLocation } from '../../core/mobile-devices/mobile-device';
import { arrangeOnRadar, shortName } from './radar';

/**
 * The cast allows a phone with just the fields that the radar reads.
 */
const phone = (name: string, location: Partial<MobileDeviceLocation> | null, geoTrackingEnabled = true) =>
  ({ name, location, settings: { geoTrackingEnabled } }) as MobileDevice;
const names = (devices: MobileDevice[]) => devices.map(({ name }) => name).join();

it('groups the phones that would cover each other, and sets aside those without a place', () => {
  const { bubbles, noLocationMds, nonGeoTrackingMds } = arrangeOnRadar([
    phone('home', { atHome: true }),
    phone('east', { distanceFromHomeInMeters: 120, bearingInDegrees: 90 }),
    phone('garden', { atHome: true, distanceFromHomeInMeters: 80, bearingInDegrees: 90 }),
    phone('abroad', { distanceFromHomeInMeters: 900_000, bearingInDegrees: 180 }),
    phone('lost', null),
    phone('off', { atHome: true }, false),
    phone('never', null, false),
  ]);
  // At home means 0 4 whatever the distance, so garden joins home. East is nearer than 300 metres
  // and is held at the inner distance of 74, about 74 from the home bubble and so beyond the 52
  // that would merge them. Abroad is past 30 kilometres and stops at 96, straight down for south.
  expect(bubbles.map(({ x, y, devices }) => `${names(devices)} ${x} ${y}`)).toEqual([
    'home,garden 0 4',
    'east 74 0',
    'abroad 0 96',
  ]);
  expect([names(noLocationMds), names(nonGeoTrackingMds)]).toEqual(['lost', 'off,never']);
});

it('labels a phone by its owner', () =>
  expect(["Ann's phone", 'Phone of Noah Berg', 'Old tablet'].map(shortName)).toEqual(['Ann', 'Noah', 'Old tablet']));
