/*
 * Derives the month's key figures from the same series and measure that describe its graph. Totals
 * are collected as number and caption pairs first, then formatted together, so that unknown ones
 * can be dropped in one place.
 */
import { formattedDate } from '../../../base/time/format-date';
import { ConsumptionDetails, ConsumptionType } from '../../../core/energy/consumption';
import { Currency } from '../../data/figures';
import { formatValue, measureOf, runningTotals, totalOf } from '../../data/month-figures';
import { seriesOf } from '../../data/month-series';

export interface OverviewItem {
  titleValue: string;
  subtitle: string;
  unit: string;
  /** The unit stands before the figure. */
  isLeading: boolean;
}

/** The month in a few figures, all in the unit of its graph. A figure that is not known is left out. */
export function overviewItems(details: ConsumptionDetails, type: ConsumptionType, currency: Currency): OverviewItem[] {
  const { current, previous, lastYear } = seriesOf(details.graphConsumption?.monthlyAggregation);
  if (!current) return [];
  const measure = measureOf(current, type, details.graphConsumption?.unit, currency);
  const totals = runningTotals(current, measure);
  const total = totalOf(current, measure);
  const forecastBegin = current.forecastBeginIndex;
  // With a forecast beginning at 11, ten days count as measured; without one, each running total
  // counts as a day. A beginning at 1 leaves zero days, and the average is then omitted instead of
  // dividing by zero.
  const measuredDays = forecastBegin ? forecastBegin - 1 : totals.length;

  // The array order is the display order. The forecast is the last running total, and it appears
  // just when the month has a forecast part.
  const figures: [number | undefined, string][] = [
    [total, forecastBegin ? $localize`So far` : $localize`Total`],
    [forecastBegin ? totals.at(-1) : undefined, $localize`Forecast`],
    [total !== undefined && measuredDays > 0 ? total / measuredDays : undefined, $localize`Daily average`],
    [totalOf(previous, measure), formattedDate(previous?.startDate, 'MMM YYYY')],
    [totalOf(lastYear, measure), formattedDate(lastYear?.startDate, 'MMM YYYY')],
  ];
  const { unit, isCurrencySignLeading: isLeading } = measure;
  // Leaves out undefined alone, so a real zero is still shown.
  return figures.flatMap(([value, subtitle]) =>
    value === undefined ? [] : { titleValue: formatValue(value, measure), subtitle, unit, isLeading },
  );
}
