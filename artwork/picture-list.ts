// Every picture file below src/assets/images, and what it shows.
import { readdirSync } from 'node:fs';
import { CARE_PICTURES } from './care-pictures.ts';
import { INSTRUCTION_PICTURES } from './instruction-pictures.ts';
import { PAIRING_PICTURES } from './pairing-pictures.ts';
import { CATALOGUE_PICTURES } from './catalogue-pictures.ts';
import { FRIM_PICTURES } from './frim-pictures.ts';
import type { Theme } from './picture.ts';
import { HEATING_SYSTEM_PICTURES } from './heating-system-pictures.ts';
import { WIFI_PICTURES } from './wifi-pictures.ts';

/**
 * One file to make and what is drawn into it. The ending of the path decides the way: an .svg
 * entry is written as text, the others are drawn in a browser and saved as GIF or PNG. The two
 * ways read different options: inRings counts for SVG files only, width and shownAt for bitmaps
 * only, and turned for both.
 */
interface Picture {
  /**
   * Includes the ending and has to be unique, since of two entries with one path the later would
   * overwrite the earlier. For bitmaps "-dark" before the ending has a meaning too: the build
   * looks for a twin of that name, and without one it draws the light picture as standing alone.
   * Renaming a dark file therefore affects the light one as well.
   */
  path: string;
  /** A drawing in artwork/pictures, or a symbol in artwork/icons ("icons/boost"). */
  drawing: string;
  /** "auto" follows the colour scheme of the page that shows the picture. */
  theme: Theme;
  /** A symbol in pale rings, as on an empty page. */
  inRings?: boolean;
  /** Width in pixels of a PNG or GIF file. */
  width?: number;
  /** The width in pixels at which a device is shown large. Its lines are drawn thinner for that. */
  shownAt?: number;
  /** Upright instead of lying. */
  turned?: boolean;
}

/** A pair of files for screens that choose by the theme themselves. */
const pair = (path: string, dark: string, drawing: string, inRings = false): Picture[] => [
  { path: `${path}.svg`, drawing, theme: 'light', inRings },
  { path: `${path}${dark}.svg`, drawing, theme: 'dark', inRings },
];

/**
 * Takes the path in full, with its ending, but the drawing without its folder: "bz" is read as
 * devices/bz. An edition shares the drawing of the plain device and differs by its theme alone, as
 * "qnl" does with "eco". No width is set here, so unless large() adds one the build uses its
 * default of 240 pixels.
 */
const device = (path: string, drawing: string, theme: Theme = 'device'): Picture => ({
  path,
  drawing: `devices/${drawing}`,
  theme,
});

/** The pages of devices choose the file by the theme. The black edition has a pale line already. */
const withDarkTwin = (light: Picture): Picture[] => [
  light,
  { ...light, path: light.path.replace('.png', '-dark.png'), theme: light.theme === 'black' ? 'black' : 'dark' },
];

/**
 * Gives a picture two pixels for each one shown, but no fewer than 480: shown at 251 it becomes
 * 502 wide, shown at 184 it stays at 480 instead of 368. The entry is copied with its other
 * options, so a turned device stays turned; a width it had before is replaced.
 */
const large = (shownAt: number, picture: Picture): Picture => ({ ...picture, shownAt, width: Math.max(480, 2 * shownAt) });

/**
 * The name may carry an edition, which the theme has to match: "bz.black" with "black" gives
 * add-device/products/bz.black.png. These entries do not pass through withDarkTwin, so one file
 * serves light and dark pages alike and the build draws it as standing alone.
 */
const added = (name: string, drawing: string, theme: Theme = 'device'): Picture =>
  large(184, device(`add-device/products/${name}.png`, drawing, theme));

/**
 * Unlike added(), this takes the path with its ending, because the ending chooses the encoder:
 * "bridge-needed/NV_BZ.gif" is saved as a GIF and "connect-device/qnl-nv.png" as a PNG. The
 * drawing is passed on as it is, without a folder put before it.
 */
const scene = (path: string, drawing: string, theme: Theme = 'device'): Picture => ({
  path: `add-device/${path}`,
  drawing,
  theme,
  width: 600,
});

/**
 * File and symbol are named separately because they often differ: "valtry-skill-icon" shows
 * icons/valtry-outline. One symbol can also serve several files. The theme "auto" makes a second,
 * dark file unnecessary.
 */
const skill = (name: string, symbol: string): Picture => ({
  path: `settings/skills/${name}.svg`,
  drawing: `icons/${symbol}`,
  theme: 'auto',
});

/**
 * Lands in the same folder as the plain icon and often shows the same symbol, so only the name
 * keeps the two apart: "geofencing-skill-icon" is the bare symbol, "geofencing-image" the one in
 * rings.
 */
const skillHeader = (name: string, symbol: string): Picture => ({ ...skill(name, symbol), inRings: true });

/**
 * The order of entries decides only the order of writing, as the build filters the list by ending.
 * Files in pictures/advice are picked up by reading that folder, so a drawing added there needs no
 * line here. The suffix of a dark file varies with the screens: "-dark", "-dark-mode" or "_dark",
 * as in smart-schedule/kitchen_dark.svg. Promotions keep only the last part of their path for the
 * drawing, "velino/ai-horoscope" becoming promotions/ai-horoscope, so two with the same last part
 * would share one drawing.
 */
export const PICTURES: Picture[] = [
  { path: 'common/something-went-wrong.svg', drawing: 'something-went-wrong', theme: 'auto' },
  { path: 'consent/analytics-consent-illustration.svg', drawing: 'analytics-consent', theme: 'auto' },
  { path: 'tariff/asset-selection.svg', drawing: 'asset-selection', theme: 'auto' },
  ...INSTRUCTION_PICTURES,
  ...['customer-number', 'email', 'linked', 'not-linked'].map(
    (name): Picture => ({ path: `tariff/${name}.svg`, drawing: `tariff/${name}`, theme: 'auto' }),
  ),
  ...CATALOGUE_PICTURES,
  ...CARE_PICTURES,
  ...pair('tariff/average', '-dark', 'average'),
  ...pair('add-device/label', '-dark', 'device-label'),
  ...pair('common/cozy-house', '-dark', 'cozy-house'),
  ...pair('common/phone', '-dark-mode', 'phone'),
  ...pair('common/email', '-dark-mode', 'email'),
  ...pair('common/geofencing', '-dark-mode', 'geofencing'),
  { path: 'settings/map-marker.svg', drawing: 'map-marker', theme: 'light' },
  ...['home', 'christmas-home', 'single', 'single-stale', 'multiple', 'multiple-stale', 'santa'].map(
    (name): Picture => ({ path: `user-radar/${name}.svg`, drawing: `user-radar/${name}`, theme: 'dark' }),
  ),
  ...[
    'velino/ai-horoscope',
    'velino/onboarding-heating',
    'velino/onboarding-presence',
    'velino/onboarding-overview',
    'zv-reverse-trial/zv-tiles-phone-person',
    'zv-reverse-trial/zv-tile-calendar',
    'zv-reverse-trial/velino-reactivation',
    'last-resort-trial/reactivation',
    'last-resort-trial/expiry',
    'last-resort-trial/ai-expiry',
  ].flatMap((path) => pair(path, '-dark', `promotions/${path.split('/')[1]}`)),
  ...readdirSync(new URL('pictures/advice', import.meta.url)).map(
    (file): Picture => ({ path: `air-comfort/${file}`, drawing: `advice/${file.replace('.svg', '')}`, theme: 'auto' }),
  ),
  ...['0', '1', '2', 'complementary_0', 'complementary_1'].flatMap((step) =>
    pair(`valtry/onboarding_${step}`, '-dark', `valtry-onboarding/${step}`),
  ),
  { path: 'esr/graphs-plant-light.svg', drawing: 'graphs-plant', theme: 'light' },
  { path: 'esr/graphs-plant-dark.svg', drawing: 'graphs-plant', theme: 'dark' },
  ...pair('settings/house', '-dark', 'icons/home-mode', true),

  { path: 'smart-schedule/home.svg', drawing: 'icons/home-mode', theme: 'auto' },
  { path: 'smart-schedule/early-start-on.svg', drawing: 'early-start-on', theme: 'auto' },
  { path: 'smart-schedule/early-start-off.svg', drawing: 'early-start-off', theme: 'auto' },
  { path: 'smart-schedule/temperatures.svg', drawing: 'schedule-temperatures', theme: 'auto' },
  ...['living-room', 'bedroom', 'kitchen', 'bathroom', 'office', 'other'].flatMap((room) =>
    pair(`smart-schedule/${room}`, '_dark', `rooms/${room}`),
  ),

  ...[
    device('products/tavra/BZ.png', 'bz'),
    device('products/tavra/QNL.png', 'qnl'),
    device('products/tavra/NV.png', 'nv'),
    device('products/tavra/DQ.png', 'dq'),
    device('products/tavra/LQ.png', 'lq'),
    device('products/tavra/HN.png', 'hn'),
    device('products/tavra/MF.png', 'mf'),
    device('products/tavra/AC.png', 'uj'),
    device('products/lineLumo/BZ.png', 'bz-lumo'),
    device('products/lineLumo/QNL.png', 'qnl-lumo'),
    device('products/lineLumo/NV.png', 'nv-lumo'),
    device('products/lineLumo/VLM.png', 'vlm'),
    device('products/lineLumo/FZ.png', 'fz'),
    device('products/lineLumo/JT.png', 'jt'),
    device('installation/products/RTxhdpi.black.png', 'bz', 'black'),
    device('installation/products/QNLxhdpi.eco.png', 'qnl', 'eco'),
    { ...device('installation/products/QNLxhdpi.vertical.png', 'qnl'), turned: true },
    large(251, device('settings/qnl-orientation-horizontal.png', 'qnl')),
    large(251, { ...device('settings/qnl-orientation-vertical.png', 'qnl'), turned: true }),
    device('installation/products/GK@2x.png', 'gk'),
    device('installation/products/VB_QZ@2x.png', 'vb'),
  ].flatMap(withDarkTwin),

  added('bridge-lumo', 'nv-lumo'),
  added('vlm', 'vlm'),
  added('bz', 'bz'),
  added('bz.black', 'bz', 'black'),
  added('bz.lumo1_off', 'bz-lumo'),
  added('qnl', 'qnl'),
  added('qnl.eco', 'qnl', 'eco'),
  added('qnl-lumo', 'qnl-lumo'),
  added('uj', 'uj'),
  added('dq', 'dq'),
  added('lq', 'lq'),
  added('hn', 'hn'),
  added('fz', 'fz'),
  added('jt', 'jt'),
  added('nv', 'nv'),
  added('mf', 'mf'),
  ...PAIRING_PICTURES,

  scene('bridge-needed/NV_BZ.gif', 'bridge-and-bz'),
  scene('bridge-needed/NV_BZ.black.gif', 'bridge-and-bz', 'black'),
  scene('bridge-needed/NV_QNL.gif', 'bridge-and-qnl'),
  scene('bridge-needed/NV_QNL.eco.gif', 'bridge-and-qnl', 'eco'),
  scene('bridge-needed/NV_DQ.gif', 'bridge-and-dq'),
  scene('bridge-needed/NV_LQ.gif', 'bridge-and-lq'),
  scene('bridge-needed/NV_HN.gif', 'bridge-and-hn'),
  scene('connect-device/bz-or-ye-nv.png', 'bz-to-bridge'),
  scene('connect-device/bz-or-ye-nv.black.gif', 'bz-to-bridge', 'black'),
  scene('connect-device/qnl-nv.png', 'qnl-to-bridge'),
  scene('connect-device/qnl-nv.eco.gif', 'qnl-to-bridge', 'eco'),
  scene('ready-to-install/bz-ye-ready.png', 'bz-ready'),
  scene('ready-to-install/bz-ye-ready.black.gif', 'bz-ready', 'black'),
  scene('ready-to-install/qnl-ready.png', 'qnl-ready'),
  scene('ready-to-install/qnl-ready.eco.gif', 'qnl-ready', 'eco'),
  { path: 'kivoProductPortfolio_3x.png', drawing: 'product-portfolio', theme: 'device', width: 1050 },

  ...WIFI_PICTURES,

  { path: 'zv-retention/zv-convenience.svg', drawing: 'subscription/convenience', theme: 'auto' },
  ...['skill-owd', 'skill-valtry', 'skill-geofencing', 'skill-tendra', 'flow-temperature-optimization'].map(
    (name): Picture => ({ path: `zv-panel/${name}.svg`, drawing: `subscription/${name}`, theme: 'auto' }),
  ),

  ...['meter-reading', 'heating-bill', 'energy-tariff'].flatMap((name) =>
    pair(`valtry/${name}`, '-dark', `energy/${name}`),
  ),
  { path: 'valtry/good-job.svg', drawing: 'energy/good-job', theme: 'auto' },
  ...pair('tendra/heating-activity', '-dark', 'energy/heating-activity'),
  ...HEATING_SYSTEM_PICTURES,
  skillHeader('tendra-image', 'tendra-widget-xl'),
  skillHeader('valtry-image', 'valtry-outline'),

  ...FRIM_PICTURES,

  skill('sorvo-skill-icon', 'sorvo'),
  skill('adaptive-heating-skill-icon', 'ai'),
  skill('equira-hp-skill-icon', 'equira-hp'),
  skill('geofencing-skill-icon', 'geofencing'),
  skill('valtry-skill-icon', 'valtry-outline'),
  skill('flow-temperature-optimization', 'flow-temperature'),
  skill('weather-adaptation-skill-icon', 'weather-adaptation'),
  skill('open-window-detection-skill-icon', 'open-window'),
  skill('smart-schedule-skill-icon', 'schedule-button-flat'),
  skill('holiday-mode-icon', 'holiday-mode'),
  skill('tendra-skill-icon', 'tendra-widget-xl'),
  skill('air-comfort-skill-icon', 'air-comfort'),
  skillHeader('adaptive-heating-image', 'ai'),
  skillHeader('equira-hp-image', 'equira-hp'),
  { path: 'equira-hp/equira-icon.svg', drawing: 'icons/equira-hp', theme: 'auto' },
  { path: 'equira-hp/free-trail-banner-icon.svg', drawing: 'icons/equira-hp', theme: 'auto' },
  skillHeader('flow-temperature-image', 'flow-temperature'),
  skillHeader('weather-adaptation-image', 'weather-adaptation'),
  skillHeader('open-window-detection-image', 'open-window'),
  skillHeader('smart-schedule-image', 'schedule-button-flat'),
  skillHeader('holiday-mode-header', 'holiday-mode'),
  skillHeader('air-comfort-image', 'air-comfort'),
  skillHeader('geofencing-image', 'geofencing'),
];
