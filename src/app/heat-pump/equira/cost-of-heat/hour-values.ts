/*
 * Builds the tooltip for one hour of the chart: a title with the time span, a row for the cost
 * and, if a signal is chosen, a second row in its colour.
 */
import { exactDecimals, formatFigure } from '../../../base/format-number';
import { hourSpanText } from '../../../base/time/home-clock';
import { endWithinDay } from '../../../core/schedules/block-times';
import { Tooltip } from '../../../ui-kit/charts/chart-spec';
import { valueOfHour } from './day-series';
import { ChartSeriesInput, SignalSeries } from './time-series';

/**
 * The dash appears when formatting gives an empty text.
 */
const figure = (value: number | undefined): string => formatFigure(value ?? NaN, exactDecimals(1)) || '—';

/** The cost of an hour, then the value of the chosen signal. While the heat pump cools, heat has no cost. */
export function hourValues(
  hour: number,
  cost: ChartSeriesInput,
  signal: SignalSeries | null,
  isCoolingView: boolean,
): Tooltip {
  // Relies on " - " between the two times; with another separator `end` would be undefined.
  const [start, end] = hourSpanText(hour).split(' - ');
  // While cooling, the row stays and its value goes through `figure` as undefined.
  const costValue = isCoolingView ? undefined : valueOfHour(cost.data, hour);
  const items: Tooltip['items'][number][] = [
    { label: $localize`Cost of heat`, value: figure(costValue), unit: `${cost.unit}/kWh` },
  ];
  if (signal) {
    const { label, data, valueUnit, color } = signal;
    items.push({ label, value: figure(valueOfHour(data, hour)), unit: valueUnit, color: `rgb(${color})` });
  }
  return { title: `${start} – ${endWithinDay(end)}`, items };
}
