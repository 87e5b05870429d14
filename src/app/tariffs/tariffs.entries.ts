import { FeatureEntries } from '../core/features/feature-entries';
import { energyReadingsTile } from './readings/readings.entries';
import { tariffSettingsEntry } from './settings/tariff-settings-entry';

export const tariffEntries: FeatureEntries = {
  notices: [energyReadingsTile],
  menu: [tariffSettingsEntry],
};
