/*
 * Turns a day of hourly or a month of daily readings, with their prices, into the spec of a chart.
 * Both lists are first reduced to steps, whose middle serves as x for the columns, the focus stops
 * and the tooltips alike. The values of the steps set the scale of the value axes, while the start
 * of the first reading sets the time axis. The tooltip goes back to the same steps to find the
 * values at a stop.
 */
import { addDays, addMonths, startOfMonth } from 'date-fns';
import { Digits, exactDecimals, formatFigure } from '../../../base/format-number';
import { DateTime, inHomeTimeZone } from '../../../base/time/date-time';
import { formattedDate } from '../../../base/time/format-date';
import { HOUR_MS, endOfHomeDay, hourSpanText, startOfHomeDay } from '../../../base/time/home-clock';
import { roundToDecimals } from '../../../base/values';
import { AxisLabel, ChartPoint, ChartSpec, Series, Tooltip, ValueAxis } from '../../../ui-kit/charts/chart-spec';
import { Interval, IntervalQuantity, ReadingsInterval } from '../data/energy-readings';
import { AxisScale, computeEnergyReadingsScale } from './energy-readings-scale';

interface IntervalPrice extends Interval {
  /** In cents per kWh. */
  value: number | null;
}

export interface EnergyReadingsChart {
  /** At least one. */
  energyReadings: readonly IntervalQuantity[];
  /**
   * With an empty list, or one whose values are null throughout, the chart has neither the price
   * axis nor the price series.
   */
  priceData: readonly IntervalPrice[];
  format: ReadingsInterval;
  /**
   * Changes label, colour and height. It does not drop the prices, so a feed-in chart without them
   * needs an empty priceData.
   */
  feedIn: boolean;
}

interface Step {
  from: number;
  to: number;
  x: number;
  y: number | null;
}

const PRICE_COLOR = 'var(--color-price-line)';
const PRICE_AREA = { from: 'rgb(255, 255, 255, 0)', to: 'rgb(37, 188, 106, 0.4)' };

export const energyLabel = (feedIn: boolean): string => (feedIn ? $localize`Feed-in` : $localize`Consumption`);
const energyColor = (feedIn: boolean): string =>
  feedIn ? 'var(--color-feed-in-columns)' : 'var(--color-consumption-columns)';

function stepOf({ fromInstant, toInstant }: Interval, y: number | null): Step {
  const [from, to] = [Date.parse(fromInstant), Date.parse(toInstant)];
  return { from, to, x: (from + to) / 2, y };
}

/**
 * Leaves out null but keeps 0, since flatMap adds nothing for an empty list.
 */
const valuesOf = (steps: readonly Step[]): number[] => steps.flatMap(({ y }) => y ?? []);

/** Each price lies flat over its interval, and the line breaks where an interval is missing. */
const steppedLine = (prices: readonly Step[]): ChartPoint[] =>
  prices.flatMap(({ from, to, y }, index) => [
    ...(index && prices[index - 1].to < from ? [{ x: from, y: null }] : []),
    { x: from, y },
    { x: to, y },
  ]);

/** The hours are counted back from midnight, since the clocks change before six in the morning. */
function dayAxis(first: DateTime): { min: number; max: number; labels: AxisLabel[] } {
  // On a day of 23 hours, 6 o'clock is 18 hours before the end; six hours after the start it would
  // already be 7.
  const [min, max] = [startOfHomeDay(first), endOfHomeDay(first)];
  const labels = [0, 6, 12, 18, 24].map((hour) => ({ x: hour ? max - (24 - hour) * HOUR_MS : min, text: `${hour}` }));
  return { min, max, labels };
}

/** From the first day with readings to the end of its month. A label stands below the column of its day. */
function monthAxis(first: DateTime): { min: number; max: number; labels: AxisLabel[] } {
  const end = addMonths(startOfMonth(first), 1);
  const [middle, last] = [addDays(first, 14), addDays(end, -1)];
  // Readings from 15 July give the labels 15, 29 and 31. From 16 July the middle one would be the
  // 30th, right beside the last, and is dropped. On the last day itself one label remains.
  const days = [first, ...(addDays(middle, 1) < last ? [middle] : []), ...(first < last ? [last] : [])];
  return { min: +first, max: +end, labels: days.map((day) => ({ x: +day + 12 * HOUR_MS, text: `${day.getDate()}` })) };
}

const valueAxis = (title: string, { min, max, ticks }: AxisScale, digits: Digits): ValueAxis => ({
  title,
  min,
  max,
  ticks: ticks.map((value) => ({ value, label: value < 0 ? undefined : formatFigure(value, digits) })),
});

function formatEnergyReadingsTooltip(
  { format, feedIn }: EnergyReadingsChart,
  from: number,
  quantity: number | null | undefined,
  price: number | null | undefined,
): Tooltip {
  // The typeof test drops the row for null and undefined alike but keeps a 0. Rounding to two
  // decimals comes before the formatting with the decimals of the row.
  const row = (label: string, value: typeof price, decimals: number, unit: string, color: string) =>
    typeof value === 'number'
      ? [{ label, value: formatFigure(roundToDecimals(value, 2), exactDecimals(decimals)), unit, color }]
      : [];
  const isDaily = format === 'daily';
  return {
    title: isDaily ? hourSpanText(from) : formattedDate(from, 'dddd, D MMMM YYYY'),
    items: [
      ...row(energyLabel(feedIn), quantity, 2, 'kWh', energyColor(feedIn)),
      ...row(isDaily ? $localize`Electricity price` : $localize`Achieved price`, price, 1, 'ct/kWh', PRICE_COLOR),
    ],
  };
}

/** The energy as columns on the left axis, and the prices, if there are any, as steps on the right one. */
export function buildEnergyReadingsChartOptions(chart: EnergyReadingsChart, label: string): ChartSpec {
  const readings = chart.energyReadings.map((reading) => stepOf(reading, reading.quantity));
  const prices = chart.priceData.map((price) => stepOf(price, price.value));
  const scale = computeEnergyReadingsScale(valuesOf(readings), valuesOf(prices));
  const isDaily = chart.format === 'daily';
  // An empty list would fail here. The list must also begin with its earliest reading, because the
  // monthly axis starts at that very instant.
  const { min, max, labels } = (isDaily ? dayAxis : monthAxis)(inHomeTimeZone(readings[0].from));

  // Whole numbers would give several grid lines of a quiet month the same label.
  const energyDigits = exactDecimals(isDaily || scale.consumption.interval < 1 ? 2 : 0);
  const energyAxis: ValueAxis = { ...valueAxis('kWh', scale.consumption, energyDigits), grid: 'solid' };
  const columns: Series = {
    id: 'Consumption',
    kind: 'columns',
    width: 5,
    points: readings.map(({ x, y }) => ({ x, y, color: energyColor(chart.feedIn) })),
  };
  const line = { kind: 'line', axis: 1, color: PRICE_COLOR, points: steppedLine(prices) } as const;
  // Maps the middle of a step to its start: the hour from 0:00 to 1:00 has 0:30 as its key. An
  // hour known from one list alone still gets a stop, and an hour in both lists gets a single one.
  const steps = new Map([...prices, ...readings].map((step) => [step.x, step.from]));
  // Finds a step by exact equality, which works because stepOf computes the middle of equal
  // intervals in the same way. Gives undefined where there is no such step, and null where the
  // step has no value.
  const valueAt = (list: Step[], at: number) => list.find(({ x }) => x === at)?.y;

  return {
    label,
    height: chart.feedIn ? 145 : 250,
    // The labels of the value axes stand beside the first and the last column.
    margin: { left: 28, right: scale.price ? 18 : 0 },
    x: { min, max, line: true },
    y: scale.price ? [energyAxis, valueAxis('ct', scale.price, { maximumFractionDigits: 1 })] : [energyAxis],
    series: scale.price
      ? [{ ...line, id: 'PriceArea', width: 0, area: PRICE_AREA }, columns, { ...line, id: 'PriceLine' }]
      : [columns],
    labels,
    focus: {
      place: 'above',
      stops: [...steps.keys()].sort((a, b) => a - b),
      tooltip: (x) => formatEnergyReadingsTooltip(chart, steps.get(x) ?? x, valueAt(readings, x), valueAt(prices, x)),
    },
  };
}
