/*
 * Gathers the tiles, notices and settings row of the heat pump into one object of the shape that
 * features share.
 */
import { FeatureEntries } from '../core/features/feature-entries';
import { heatPumpSettingsRow } from './settings/heat-pump-settings-entry';
import { configuringNotice, heatingTile, hotWaterTile, roomGuidedNotice } from './tiles/heat-pump-home-entries';

export const heatPumpEntries: FeatureEntries = {
  tiles: [heatingTile, hotWaterTile],
  notices: [configuringNotice, roomGuidedNotice],
  menu: [heatPumpSettingsRow],
};
