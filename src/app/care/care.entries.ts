import { FeatureEntries } from '../core/features/feature-entries';
import { tendraDemoTile, tendraMenuEntry, tendraTile } from './tendra/tendra-entries';

export const careEntries: FeatureEntries = {
  // The incident and the partner

  // Tendra
  tiles: [tendraTile],
  demoTiles: [tendraDemoTile],
  menu: [tendraMenuEntry],
};
