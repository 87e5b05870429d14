import { FeatureEntries } from '../core/features/feature-entries';
import { valtryDemoTile, valtryTile } from './tile/valtry-tile';

export const energyEntries: FeatureEntries = {
  tiles: [valtryTile],
  demoTiles: [valtryDemoTile],
};
