import { FeatureEntries } from '../core/features/feature-entries';

export const energyEntries: FeatureEntries = {};
