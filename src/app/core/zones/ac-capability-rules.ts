import { TemperatureScale } from '../../base/temperature/temperature';
import { AcMode, ZoneCapabilities, ZoneType } from './zone';

/** What air conditioning can set depends on its mode. */
export const AcCapabilityRules = {
  canSetTemperature: (type: ZoneType, capabilities: ZoneCapabilities | undefined, mode: AcMode | undefined): boolean =>
    type === 'AIR_CONDITIONING' && !!mode && !!capabilities?.[mode]?.temperatureScale,

  /** In the home's unit. */
  temperatureScale: (
    type: ZoneType,
    capabilities: ZoneCapabilities | undefined,
    mode: AcMode | undefined,
  ): TemperatureScale | undefined =>
    type === 'AIR_CONDITIONING' && mode ? capabilities?.[mode]?.temperatureScale : undefined,
};
