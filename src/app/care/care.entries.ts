import { FeatureEntries } from '../core/features/feature-entries';

export const careEntries: FeatureEntries = {
  // The incident and the partner

  // Tendra
};
