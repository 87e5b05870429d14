import { FeatureEntries } from '../core/features/feature-entries';
import { coBranding } from './branding/branding-entry';
import { incidentNotification } from './incident/incident-entry';

export const careEntries: FeatureEntries = {
  // The incident and the partner
  extras: [incidentNotification, coBranding],

  // Tendra
};
