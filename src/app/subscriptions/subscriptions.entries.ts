import { FeatureEntries } from '../core/features/feature-entries';

export const subscriptionEntries: FeatureEntries = {
  // The ways to the subscription
  tiles: [],
  demoTiles: [],

  menu: [
    // Sorvo

    // Velino
  ],

  // Promotions: banners, popups and the Velino button
};
