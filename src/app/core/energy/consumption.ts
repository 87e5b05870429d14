/** The backend chooses the unit of its figures. It also writes "kwh". */
export type EnergyUnit = 'kWh' | 'm3' | 'unit' | 'other';

/** Which figure the screens show; also the name of that figure's field in a day and in a room. */
export type ConsumptionType = 'costInCents' | 'consumption';

export type Trend = 'INCREASE' | 'DECREASE' | 'SIMILAR';

export interface DayConsumption {
  consumption: number | null;
  costInCents: number | null;
}

export interface ConsumptionMonth {
  /** First day first. Absent for a month without data. */
  consumptionPerDate?: DayConsumption[] | null;
  startDate: string;
  endDate: string;
  totalConsumption: number | null;
  totalCostInCents?: number | null;
  period?: { start: string; end: string };
  hasDomesticHotWater?: boolean;
  /** The day of the month from which the days are a forecast. Set when the forecast is merged in. */
  forecastBeginIndex?: number;
}

export interface MonthlyAggregation {
  requestedMonth?: ConsumptionMonth | null;
  monthBefore?: ConsumptionMonth | null;
  yearBefore?: ConsumptionMonth | null;
  endOfMonthForecast?: { startDate: string; consumptionPerDate?: DayConsumption[] | null } | null;
}

/** How strained the French gas network is on a day, from relaxed to very tight. */
export interface EcogazStatus {
  date: string;
  status: 'GREEN' | 'YELLOW' | 'ORANGE' | 'RED';
}

export interface SavingsReportSummary {
  /** The report's month. A running month has no report yet, and quotes the one before. */
  yearMonth?: string;
  totalSavingsInPercent?: number | null;
}

export interface ConsumptionOverview {
  unit?: EnergyUnit;
  isInPreferredUnit?: boolean;
  monthlyAggregation?: MonthlyAggregation | null;
  ecogaz?: EcogazStatus[] | null;
  energySavingsReport?: SavingsReportSummary | null;
}

export interface MonthComparison {
  percentage: number;
  trend: Trend;
  comparedToMonth: string;
}

export interface Comparisons {
  comparedToMonthBefore?: MonthComparison | null;
  comparedToYearBefore?: MonthComparison | null;
}

export interface ConsumptionComparison {
  consumption?: Comparisons | null;
  cost?: Comparisons | null;
}

export interface ConsumptionShare extends DayConsumption {
  type: 'HEATING' | 'HOT_WATER';
  percentage: number;
}

export interface RoomConsumption extends DayConsumption {
  name: string;
}

export interface RoomsOfMonth {
  startDate: string;
  endDate: string;
  perRoom: RoomConsumption[];
}

export interface RoomBreakdown {
  requestedMonth: RoomsOfMonth;
  yearBefore?: RoomsOfMonth | null;
}

export interface HoursInsight {
  trend: Trend;
  differenceInHours: number;
  comparedToMonth: string;
}

export interface OutsideTemperatureInsight {
  trend: Trend;
  averageInCelsius: number;
  differenceInCelsius: number;
  comparedToMonth: string;
}

export interface HeatingInsights {
  heatingHours?: HoursInsight | null;
  outsideTemperature?: OutsideTemperatureInsight | null;
  awayHours?: HoursInsight | null;
}

export interface ConsumptionDetails {
  graphConsumption?: { unit?: EnergyUnit; monthlyAggregation?: MonthlyAggregation | null } | null;
  consumptionComparison?: ConsumptionComparison | null;
  heatingHotWaterSplit?: ConsumptionShare[] | null;
  roomBreakdown?: RoomBreakdown | null;
  heatingInsights?: HeatingInsights | null;
}

/** Degrees by which the set temperature changes, by room id. */
export type DeltaPerRoom = Record<number | string, number>;

/** What would change over a month. A room that the backend cannot estimate is left out. */
export interface EstimatedCosts {
  consumptionUnit: EnergyUnit;
  estimationPerZone: { zone: number; costInCents: number; consumption: number }[];
}
