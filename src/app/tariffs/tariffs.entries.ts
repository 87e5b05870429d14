/*
 * Lists what tariffs add to the menu, tiles, banners and notices of the app. energyReadingsTile
 * belongs to the notices here, whatever its name suggests.
 */
import { FeatureEntries } from '../core/features/feature-entries';
import { crossSellingBanner } from './cross-selling/cross-selling-check';
import { hourlyPricesNotice, hourlyPricesTile } from './prices/prices.entries';
import { energyReadingsTile } from './readings/readings.entries';
import { tariffSettingsEntry } from './settings/tariff-settings-entry';

export const tariffEntries: FeatureEntries = {
  menu: [tariffSettingsEntry],
  tiles: [hourlyPricesTile],
  banners: [crossSellingBanner],
  notices: [hourlyPricesNotice, energyReadingsTile],
};
