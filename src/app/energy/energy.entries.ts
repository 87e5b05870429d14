import { FeatureEntries } from '../core/features/feature-entries';
import { valtryBanners } from './banners/valtry-banners';
import { valtryDemoTile, valtryTile } from './tile/valtry-tile';

export const energyEntries: FeatureEntries = {
  tiles: [valtryTile],
  banners: valtryBanners,
  demoTiles: [valtryDemoTile],
};
