/** A day by the hour, or a month by the day. */
export type ReadingsInterval = 'daily' | 'monthly';

export type EnergyReadingsLoadingStatus = 'INITIAL' | 'LOADING' | 'LOADED' | 'ERROR';

export interface MeteringPoint {
  designation: string;
  feedIn: boolean;
  fixedPrice: boolean;
  /** May be empty. */
  startDelivery: string;
  endDelivery?: string;
}

export interface MeteringPointMetaData {
  meteringPointDesignation: string;
  feedIn: boolean;
  fixedPrice: boolean;
}

export interface Interval {
  fromInstant: string;
  toInstant: string;
}

export interface IntervalQuantity extends Interval {
  /** In kWh; null where the meter reported nothing. */
  quantity: number | null;
}

interface DailyQuantities {
  byHour?: IntervalQuantity[];
  totalDaily: number;
}

interface MonthlyQuantities {
  byDay?: IntervalQuantity[];
  totalMonthly: number;
}

interface DailyPrices {
  averagePricePerKWhInCents?: number | null;
  pricesPerKWhInCents?: (Interval & { pricePerKWhInCents: number })[];
}

interface MonthlyPrices {
  monthlyAchievedAveragePricePerKWhInCents?: number | null;
  dailyAchievedAveragePricesPerKWhInCents?: (Interval & { achievedAveragePricePerKWhInCents: number | null })[];
}

export interface DailyReadings extends DailyPrices {
  type: 'DATA_FOR_DAY_BY_HOUR_AVAILABLE';
  meteringPoint: MeteringPoint;
  readingsInKWh: DailyQuantities;
}

export interface MonthlyReadings extends MonthlyPrices {
  type: 'DATA_FOR_MONTH_BY_DAY_AVAILABLE';
  meteringPoint: MeteringPoint;
  readingsInKWh: MonthlyQuantities;
}

interface NoReadings {
  type: 'DATA_NOT_AVAILABLE';
  meteringPoint: MeteringPoint;
}

/** What is stored of one metering point for one day or month. */
export type MeteringPointReadings = DailyReadings | MonthlyReadings | NoReadings;

type Quantities = DailyQuantities | MonthlyQuantities;

export interface EnergyReadingsResponse {
  date?: string | null;
  month?: string | null;
  meteringPoints: (
    | ({ type: 'DATA_AVAILABLE'; meteringPoint: MeteringPoint; consumptionInkWh: Quantities } & DailyPrices &
        MonthlyPrices)
    | { type: 'DATA_AVAILABLE_FEED_IN'; meteringPoint: MeteringPoint; feedInInKWh: Quantities }
    | NoReadings
  )[];
}

const STORED_TYPES = { daily: 'DATA_FOR_DAY_BY_HOUR_AVAILABLE', monthly: 'DATA_FOR_MONTH_BY_DAY_AVAILABLE' } as const;

/** The entries as they are stored: consumption and feed-in in one form, and supplies with an end behind the others. */
export function mapApiResponse(response: EnergyReadingsResponse, interval: ReadingsInterval): MeteringPointReadings[] {
  const type = STORED_TYPES[interval];
  const entries = response.meteringPoints.map((entry) => {
    if (entry.type === 'DATA_AVAILABLE_FEED_IN')
      return { type, meteringPoint: entry.meteringPoint, readingsInKWh: entry.feedInInKWh };
    if (entry.type !== 'DATA_AVAILABLE') return entry;
    const { consumptionInkWh, ...rest } = entry;
    return { ...rest, type, readingsInKWh: consumptionInkWh };
  }) as MeteringPointReadings[];
  return entries.sort((a, b) => Number(!!a.meteringPoint.endDelivery) - Number(!!b.meteringPoint.endDelivery));
}

/** When the first of these supplies began, if any of them says so. */
export const earliestStartOf = (entries: readonly MeteringPointReadings[]): string | undefined =>
  entries
    .map(({ meteringPoint }) => meteringPoint.startDelivery)
    .filter(Boolean)
    .sort()[0];
