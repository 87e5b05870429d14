import { toDateTime } from '../../base/time/date-time';
import { ConsumptionMonth, MonthlyAggregation } from '../../core/energy/consumption';

/** The months of the consumption graph. */
export interface SeriesConsumptionData {
  current?: ConsumptionMonth | null;
  previous?: ConsumptionMonth | null;
  lastYear?: ConsumptionMonth | null;
}

/** Appends the forecast's days to the requested month of a fresh reply. The month's totals stay the measured ones. */
export function mergeForecast(aggregation: MonthlyAggregation | null | undefined): void {
  const { requestedMonth, endOfMonthForecast: forecast } = aggregation ?? {};
  if (!requestedMonth || !forecast?.consumptionPerDate) return;
  requestedMonth.consumptionPerDate?.push(...forecast.consumptionPerDate);
  requestedMonth.forecastBeginIndex = toDateTime(forecast.startDate).getDate();
}

export const hasDays = (month: ConsumptionMonth | null | undefined): boolean => !!month?.consumptionPerDate?.length;

/** Empty when the requested month has no days. */
export function seriesOf(aggregation: MonthlyAggregation | null | undefined): SeriesConsumptionData {
  if (!aggregation || !hasDays(aggregation.requestedMonth)) return {};
  return { current: aggregation.requestedMonth, previous: aggregation.monthBefore, lastYear: aggregation.yearBefore };
}
