/** The features that this client has a tile for, in the order of their tiles. */
export const velinoFeatureOrder = [
  'ADAPTIVE_HEATING',
  'GEOFENCING',
  'PREHEAT_BEFORE_ARRIVAL',
  'OPEN_WINDOW_DETECTION',
  'FLOW_TEMPERATURE_OPTIMIZATION',
  'HOLIDAY_MODE',
  'TENDRA',
  'VALTRY',
  'AIR_COMFORT',
  'CLIMATE_REPORT',
] as const;
export type VelinoFeatureName = (typeof velinoFeatureOrder)[number];

export interface VelinoFeature {
  name: string;
  coveredRooms?: number;
  allRooms?: number;
  /** The first room in which the feature is off. */
  firstInactiveRoomId?: number;
}

export interface VelinoOverview {
  activeFeatures: VelinoFeature[];
  inactiveFeatures: VelinoFeature[];
  notifications: { type: string }[];
}
