/*
 * Lists the notices and tiles that the home area itself contributes, each as a function that is
 * called later to make its entry.
 */
import { FeatureEntries } from '../core/features/feature-entries';
import { domesticHotWater } from './hot-water/dhw-tile-entry';
import {
  addDevice,
  depletedBattery,
  kaldero,
  lowBattery,
  mountingErrors,
  shop,
  torvella,
  unfinishedInstallation,
} from './notices/notice-entries';

export const homeEntries: FeatureEntries = {
  notices: [unfinishedInstallation, mountingErrors, addDevice, shop, depletedBattery, lowBattery],
  tiles: [domesticHotWater, torvella, kaldero],
};
