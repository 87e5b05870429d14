export type TemperatureComfortLevel = 'COMFY' | 'WARM' | 'COLD';
export type HumidityComfortLevel = 'COMFY' | 'DRY' | 'HUMID';

/** A point in the comfort chart: degrees grow counter-clockwise from the right. */
export interface ComfortCoordinate {
  radial: number;
  angular: number;
}

export interface RoomComfort {
  roomId: number;
  /** Absent or empty without comfort data. */
  temperatureLevel?: TemperatureComfortLevel | '';
  humidityLevel?: HumidityComfortLevel | '';
  coordinate?: ComfortCoordinate;
}

export interface AirFreshness {
  level: 'FRESH' | 'FAIR' | 'UNKNOWN';
  /** When a window was last open. */
  since?: string | null;
}

export interface AirComfortIndoor {
  freshness: AirFreshness | null;
  rooms: RoomComfort[];
}

export type MessageVisual =
  | 'success'
  | 'humidity'
  | 'shower'
  | 'water_bowl'
  | 'plant'
  | 'ventilator'
  | 'closed_window'
  | 'drying_shirt'
  | 'open_window'
  | 'sleeping'
  | 'ice_cream'
  | 'water_glass'
  | 'hot_chocolate'
  | 'hot_shower'
  | 'radiator'
  | 'aircon';

export interface AirComfortRoomMessage {
  roomId: number;
  /** An empty text shows nothing. */
  message: string;
  visual: MessageVisual;
  /** A room of the application, kivo://zones/{zoneId}, or an outside address. */
  link?: string;
}

export interface AirComfortMessagesReply {
  roomMessages: AirComfortRoomMessage[];
}
