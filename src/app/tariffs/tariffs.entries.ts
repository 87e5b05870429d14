import { FeatureEntries } from '../core/features/feature-entries';
import { tariffSettingsEntry } from './settings/tariff-settings-entry';

export const tariffEntries: FeatureEntries = {
  menu: [tariffSettingsEntry],
};
