/*
 * Collects what the care features add to the app in one object. coBranding is handed over
 * uncalled, because it injects a service when it runs.
 */
import { FeatureEntries } from '../core/features/feature-entries';
import { tendraDemoTile, tendraMenuEntry, tendraTile } from './tendra/tendra-entries';
import { coBranding } from './branding/branding-entry';
import { incidentNotification } from './incident/incident-entry';

export const careEntries: FeatureEntries = {
  // The incident and the partner
  extras: [incidentNotification, coBranding],

  // Tendra
  tiles: [tendraTile],
  demoTiles: [tendraDemoTile],
  menu: [tendraMenuEntry],
};
