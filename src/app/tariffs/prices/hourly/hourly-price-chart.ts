import { DateTime, inHomeTimeZone } from '../../../base/time/date-time';
import { padTwoDigits } from '../../../base/time/day-time-helpers';
import { HOUR_MS, endOfHomeDay, startOfHomeDay, startOfHour } from '../../../base/time/home-clock';
import { formatFigure } from '../../../base/format-number';
import { AxisLabel, ChartSpec, Tooltip, ValueAxis } from '../../../ui-kit/charts/chart-spec';
import { niceTicks } from '../../../ui-kit/charts/linear-scale';
import { HourlyPrice, PriceCategory, toPriceCategory } from '../data/prices';
import { priceCategoryColor, priceFontColor, priceText } from '../price-looks';

const POINT_PADDING = 0.15;
const BY_PRICE: (PriceCategory | undefined)[] = ['cheap', 'regular', 'expensive'];

/** An hour with its price, or with the range that is forecast for it. */
interface Hour {
  start: number;
  price: number;
  category?: PriceCategory;
  low?: { price: number; category?: PriceCategory };
}

function toHour({ from_instant, price }: HourlyPrice): Hour {
  const start = Date.parse(from_instant);
  if (price.type === 'ACTUAL')
    return { start, price: price.actual.value, category: toPriceCategory(price.actual.level) };
  const { min, max = min } = price;
  const [lower, upper] = [min, max]
    .map(({ level }) => toPriceCategory(level) ?? 'regular')
    .sort((a, b) => BY_PRICE.indexOf(a) - BY_PRICE.indexOf(b));
  return { start, price: max.value, category: upper, low: { price: min.value, category: lower } };
}

const hourOfDay = (time: number): number => inHomeTimeZone(time).getHours();

function tooltip({ start, price, category, low }: Hour, endOfToday: number): Tooltip {
  const hour = hourOfDay(start);
  const hours = `${padTwoDigits(hour)}:00 - ${padTwoDigits(hour + 1)}:00`;
  const amounts = (low ? [low.price, price] : [price]).map((cents) => priceText(cents));
  const item = {
    label: start < endOfToday ? hours : $localize`Tomorrow ${hours}:hours:`,
    // Beside a minus sign the hyphen needs spaces to be told apart from it.
    value: amounts.join(amounts[0].startsWith('-') ? ' - ' : '-'),
    unit: 'ct/kWh',
    color: !low || low.category === category ? priceFontColor(category) : undefined,
  };
  return { look: 'figure', items: [item] };
}

function priceAxis(hours: readonly Hour[]): ValueAxis {
  const prices = hours.flatMap(({ price, low }) => (low ? [low.price, price] : price));
  const [lowest, highest] = [Math.min(0, ...prices), Math.max(1, ...prices)];
  // The room above is for the label of the highest line.
  const max = highest + (highest - lowest) * 0.15;
  const ticks = niceTicks(lowest, highest, 4).map((value) => ({ value, label: formatFigure(value) }));
  return { min: lowest * 1.1, max, ticks, title: 'ct', grid: 'solid' };
}

function hourLabels(first: number, end: number, nowX: number): AxisLabel[] {
  const step = end - first <= 36 * HOUR_MS ? 3 : 6;
  const ticks: number[] = [];
  for (let time = first; time < end; time += HOUR_MS)
    if (hourOfDay(time) % step === 0 && Math.abs(time - nowX) > 2 * HOUR_MS) ticks.push(time);
  return [...ticks, end].map((x) => ({ x, text: String(hourOfDay(x)) }));
}

/** The prices from the present hour on. Nothing when there are none. */
export function hourlyPriceChartOptions(now: DateTime, prices: readonly HourlyPrice[]): ChartSpec | undefined {
  const hourStart = startOfHour(now);
  const hours = prices.map(toHour).filter(({ start }) => start >= hourStart);
  if (!hours.length) return undefined;
  const end = hours[hours.length - 1].start + HOUR_MS;
  const endOfToday = endOfHomeDay(now);
  const nowX = hourStart + (HOUR_MS * (1 + POINT_PADDING)) / 2;
  const middle = ({ start }: Hour): number => start + HOUR_MS / 2;
  const columns = hours.filter(({ low }) => !low);
  const ranges = hours.filter(({ low }) => low);
  const width = { span: HOUR_MS * (1 - 2 * POINT_PADDING) };
  const current = columns.find(({ start }) => start === hourStart)?.category;
  const tomorrow = ranges.length ? $localize`Tomorrow (Forecast)` : $localize`Tomorrow`;
  const hasTomorrow = ranges.length > 0 || end > endOfToday;

  return {
    label: $localize`Hourly prices`,
    x: { min: +now - 2 * HOUR_MS, max: end, line: true },
    // The labels of the price axis need this room on a narrow screen, where two hours are only a few pixels.
    margin: { left: 8 },
    y: [priceAxis(hours)],
    series: [
      {
        kind: 'columns',
        id: 'Price',
        width,
        points: columns.map((hour) => ({ x: middle(hour), y: hour.price, color: priceCategoryColor(hour.category) })),
      },
      {
        kind: 'columns',
        id: 'Forecast',
        width,
        minHeight: 5.5,
        points: ranges.map((hour) => ({
          x: middle(hour),
          from: hour.low!.price,
          y: hour.price,
          color: { from: priceCategoryColor(hour.category, true), to: priceCategoryColor(hour.low!.category, true) },
        })),
      },
    ],
    labels: [
      {
        x: nowX,
        text: 'Jetzt',
        pill: priceFontColor(current) ?? 'var(--color-price-now)',
        color: current === 'expensive' ? '#fff' : 'var(--color-price-now-text)',
        hiddenByFocus: true,
      },
      ...hourLabels(hourStart, end, nowX),
    ],
    rules: [
      { x: nowX, color: 'var(--color-text-secondary)', dashed: true, hiddenByFocus: true },
      ...(hasTomorrow ? [{ x: endOfToday, color: 'var(--color-border)', tall: true }] : []),
    ],
    bands: [
      { from: startOfHomeDay(now), to: endOfToday, label: $localize`Today` },
      ...(hasTomorrow ? [{ from: endOfToday, to: endOfHomeDay(now, 1), label: tomorrow }] : []),
    ],
    focus: {
      stops: hours.map(middle),
      place: 'above',
      tooltip: (x) =>
        tooltip(
          hours.find((hour) => middle(hour) === x)!,
          endOfToday,
        ),
    },
  };
}
