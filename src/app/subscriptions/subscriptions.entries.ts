import { FeatureEntries } from '../core/features/feature-entries';
import { assistDemoTile, assistTile, sorvoMenuRow } from './assist-entries';

export const subscriptionEntries: FeatureEntries = {
  // The ways to the subscription
  tiles: [assistTile],
  demoTiles: [assistDemoTile],

  menu: [
    // Sorvo
    sorvoMenuRow,

    // Velino
  ],

  // Promotions: banners, popups and the Velino button
};
