// Every video below src/assets/images, and what it shows.
import { matchingPressButton, matchingStart } from './videos/ac-matching.ts';
import { standardMode, thermostatMode } from './videos/ac-modes.ts';
import { PAIRING_VIDEOS } from './videos/pairing.ts';
import { velinoRings } from './videos/velino-rings.ts';
import { WIFI_SETUP_VIDEOS } from './videos/wifi-setup.ts';

export interface Video {
  /** Without the ending. */
  path: string;
  /** In pixels; the height follows from the drawing. Both must be even. */
  width: number;
  seconds: number;
  /** The SVG text of the moment between 0 and 1, on a ground of its own. Moment 1 must look like moment 0. */
  frame(moment: number): string;
  /** Also writes the first picture as an SVG file, for pages that show it until the video plays. */
  withStill?: boolean;
  /** A picture for an `img`, in place of an MP4 file. WebP and PNG need no ground, and a PNG lasts 0 seconds. */
  format?: 'webp' | 'gif' | 'png';
}

export const VIDEOS: Video[] = [
  ...PAIRING_VIDEOS,
  { path: 'settings/thermostatic', width: 720, seconds: 6, frame: thermostatMode('light') },
  { path: 'settings/thermostatic-dark', width: 720, seconds: 6, frame: thermostatMode('dark') },
  { path: 'frim-installation-flow/matching-start', width: 640, seconds: 3, frame: matchingStart('light') },
  { path: 'frim-installation-flow/matching-start-dark', width: 640, seconds: 3, frame: matchingStart('dark') },
  { path: 'frim-installation-flow/matching-press-button', width: 640, seconds: 2, frame: matchingPressButton('light') },
  { path: 'frim-installation-flow/matching-press-button-dark', width: 640, seconds: 2, frame: matchingPressButton('dark') },
  { path: 'settings/non-thermostatic', width: 720, seconds: 6, frame: standardMode('light') },
  { path: 'settings/non-thermostatic-dark', width: 720, seconds: 6, frame: standardMode('dark') },
  { path: 'velino/velino-bg', width: 480, seconds: 6, frame: velinoRings('light'), withStill: true },
  { path: 'velino/velino-bg-dark', width: 480, seconds: 6, frame: velinoRings('dark'), withStill: true },
  ...WIFI_SETUP_VIDEOS,
];
