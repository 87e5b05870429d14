import { FeatureEntries } from '../core/features/feature-entries';
import { subscriptionBanners } from './banners/banners';
import { openWaitingPopup, velinoButton, velinoMenuCard } from './promotion-entries';
import { assistDemoTile, assistTile, sorvoMenuRow } from './assist-entries';

export const subscriptionEntries: FeatureEntries = {
  // The ways to the subscription
  tiles: [assistTile],
  demoTiles: [assistDemoTile],

  menu: [
    // Sorvo
    sorvoMenuRow,

    // Velino
    velinoMenuCard,
  ],

  // Promotions: banners, popups and the Velino button
  banners: subscriptionBanners,
  popups: [openWaitingPopup],
  extras: [velinoButton],
};
