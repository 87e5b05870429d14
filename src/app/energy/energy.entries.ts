/*
 * Gathers the energy feature's tile, banners, demo tile and menu entry into one object, to be
 * registered together.
 */
import { FeatureEntries } from '../core/features/feature-entries';
import { valtryMenuEntry } from './settings/settings-menu-entry';
import { valtryBanners } from './banners/valtry-banners';
import { valtryDemoTile, valtryTile } from './tile/valtry-tile';

export const energyEntries: FeatureEntries = {
  tiles: [valtryTile],
  banners: valtryBanners,
  demoTiles: [valtryDemoTile],
  menu: [valtryMenuEntry],
};
