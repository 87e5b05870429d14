import { formattedDate } from '../../base/time/format-date';
import { ConsumptionMonth, ConsumptionType, EnergyUnit } from '../../core/energy/consumption';
import { Currency } from '../data/figures';
import { Measure, measureOf, runningTotals } from '../data/month-figures';
import { SeriesConsumptionData, hasDays } from '../data/month-series';

type SeriesKey = keyof SeriesConsumptionData;

/** The values stand in the graph's style sheet, for each theme. */
export const SERIES_COLORS: Record<SeriesKey | 'forecast', string> = {
  current: 'var(--series-current)',
  forecast: 'var(--series-forecast)',
  previous: 'var(--series-previous)',
  lastYear: 'var(--series-last-year)',
};

export interface SeriesOptions extends Measure {
  id: SeriesKey;
  /** "Mar 2025". */
  name: string;
  /** One for each day, from the first. */
  totals: number[];
  forecastBeginIndex?: number;
  /** A month without costs has no place on an axis of money: only the tooltip tells its consumption. */
  isDrawn: boolean;
}

export interface GraphUnits {
  consumptionType: ConsumptionType;
  energyUnit: EnergyUnit | undefined;
  currency: Currency;
}

function buildSeriesOptions(id: SeriesKey, month: ConsumptionMonth, units: GraphUnits): SeriesOptions {
  const measure = measureOf(month, units.consumptionType, units.energyUnit, units.currency);
  return {
    ...measure,
    id,
    name: formattedDate(month.startDate, 'MMM YYYY'),
    totals: runningTotals(month, measure),
    forecastBeginIndex: month.forecastBeginIndex,
    isDrawn: measure.showCurrency === (units.consumptionType === 'costInCents'),
  };
}

/** The selected month first; none without it. When it has no costs, the months beside it show energy too. */
export function buildSeries(data: SeriesConsumptionData, units: GraphUnits): SeriesOptions[] {
  if (!hasDays(data.current)) return [];
  const { showCurrency } = measureOf(data.current, units.consumptionType, units.energyUnit, units.currency);
  const shown: GraphUnits = showCurrency ? units : { ...units, consumptionType: 'consumption' };
  return (['current', 'previous', 'lastYear'] as const).flatMap((id) => {
    const month = data[id];
    return month && hasDays(month) ? buildSeriesOptions(id, month, shown) : [];
  });
}

/** The day on which the forecast begins, or the last one. */
export const currentSelection = ({ forecastBeginIndex, totals }: SeriesOptions): number =>
  Math.min(forecastBeginIndex ?? totals.length, totals.length);

/** A round value over all lines, with room for the selected month to run on for 31 days. */
export function calculateYAxisMax(series: readonly SeriesOptions[]): number {
  const [current] = series;
  const last = ({ totals }: SeriesOptions) => totals.at(-1) ?? 0;
  const highest = Math.max(
    (last(current) * 31) / current.totals.length,
    ...series.filter(({ isDrawn }) => isDrawn).map(last),
  );
  // A sum of decimals can lie a hair above a round value.
  const size = Number(highest.toFixed(6));
  const step = size < 50 ? 5 : size < 100 ? 10 : size < 500 ? 50 : 100;
  return Math.ceil(size / step) * step;
}

export const calculateXAxisMax = (series: readonly SeriesOptions[]): number =>
  series.length ? Math.max(...series.map(({ totals }) => totals.length)) : 31;

export function getXAxisTickPositions(max: number, currentDay: number | undefined): number[] {
  if (currentDay === undefined) return [1, 15, 31];
  const ticks = new Set([1, 15, currentDay, ...(currentDay < max - 1 ? [max] : [])]);
  return [...ticks].filter((day) => day <= max).sort((a, b) => a - b);
}
