import { FeatureEntries } from '../core/features/feature-entries';
import { energyReadingsTile } from './readings/readings.entries';

export const tariffEntries: FeatureEntries = {
  notices: [energyReadingsTile],
};
