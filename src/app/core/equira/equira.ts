import type { Weekday } from '../schedules/day-types';

export interface TimeSeriesSegment {
  value: number;
  period: { start: string; durationInMinutes: number };
}

/** What Equira did to a period of the schedule. Temperatures are degrees Celsius. */
export interface EquiraOptimization {
  trend: 'UP' | 'DOWN';
  /** What the heat pump aims at instead of the scheduled temperature. */
  temperature?: number | null;
  /** The rooms' own thermostats are turned down, not the heat pump's set point. */
  reducesRoomTemperatures?: boolean;
}

/** An entry ends where the next one starts, the last one at the end of the day. */
export interface EquiraScheduleEntry {
  timestamp: string;
  value: {
    /** As scheduled; none while the circuit is off. */
    temperature?: number | null;
    optimization?: EquiraOptimization | null;
  };
}

export interface EquiraThermalState {
  loadShiftingEnabled: boolean;
  /** 1 to 6. Only that of room heating is used. */
  maxLoadShiftingHours: number;
  copOptimizationEnabled: boolean;
  /** The periods of the costs may be shorter than an hour. */
  costOfHeat?: TimeSeriesSegment[];
  scheduleAndOptimizations?: EquiraScheduleEntry[];
}

export type EquiraTariffType = 'FLAT' | 'STATIC_TIME_OF_USE' | 'DYNAMIC' | 'UNKNOWN';

/** Times are "HH:mm", and a day ends at "24:00". The value is cents or pence per kWh. */
export interface EquiraPriceBlock {
  start: string;
  end: string;
  value: number;
}

export interface EquiraTariff {
  /** "UNKNOWN" until the user has entered one. */
  type: EquiraTariffType;
  /** A flat tariff has one block a day. A dynamic one may have no schedule. */
  schedule?: Record<Weekday, EquiraPriceBlock[]>;
}

export interface EquiraPanelGroup {
  peakCapacityInWatts: number;
  azimuthInDegrees: number;
  tiltInDegrees: number;
}

export interface EquiraPvSystem {
  usedForLoadShifting: boolean;
  panelGroups: EquiraPanelGroup[];
  productionForecastInW?: TimeSeriesSegment[] | null;
}

/** The present state of a home; the record of another day has the same form. */
export interface EquiraHpState {
  spaceHeating: EquiraThermalState;
  domesticHotWater: EquiraThermalState;
  tariff: EquiraTariff;
  pvSystem?: EquiraPvSystem | null;
  electricityPrices?: TimeSeriesSegment[];
  outdoorTemperatureInCelsius?: TimeSeriesSegment[];
  priceBiddingZoneName?: string;
}

const COUNTRIES =
  'SWE NOR DNK FIN ESP FRA ITA DEU NLD BEL AUT BGR HRV CZE EST GRC HUN LVA LTU POL PRT ROU SRB SVK SVN CHE GBR';

export const isEquiraHpCountry = (country: string | null | undefined): boolean =>
  COUNTRIES.split(' ').some((code) => code === country);

export const hasEquiraHpSkill = ({ skills }: { skills: readonly string[] }): boolean => skills.includes('EQUIRA_HP');
