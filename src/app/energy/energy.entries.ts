import { FeatureEntries } from '../core/features/feature-entries';
import { valtryMenuEntry } from './settings/settings-menu-entry';
import { valtryDemoTile, valtryTile } from './tile/valtry-tile';

export const energyEntries: FeatureEntries = {
  tiles: [valtryTile],
  demoTiles: [valtryDemoTile],
  menu: [valtryMenuEntry],
};
