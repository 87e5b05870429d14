import { DateTime } from '../../../base/time/date-time';
import { formattedDate } from '../../../base/time/format-date';
import { dayOf } from '../../../base/time/home-clock';
import { AxisLabel, ChartSpec, Tooltip } from '../../../ui-kit/charts/chart-spec';
import { DailyPriceForecast, toPriceCategory } from '../data/prices';
import { priceCategoryColor, priceFontColor, priceText } from '../price-looks';

const wholeCents = (price: number): string => priceText(price, 0);

function dayLabels(day: DailyPriceForecast, x: number, now: DateTime): AxisLabel[] {
  const color = priceFontColor(toPriceCategory(day.averagePriceLevel));
  const weekday = formattedDate(day.date, 'ddd').replace(/\.?$/, '.');
  const name =
    dayOf(day.date) === dayOf(now)
      ? { text: $localize`Today`, color: color ?? 'var(--color-text-primary)', bold: true }
      : { text: weekday, color, bold: !!color };
  return [
    { x, above: true, ...name },
    { x, text: wholeCents(day.averagePrice), unit: 'ct', color, bold: !!color },
  ];
}

const tooltip = ({ date, maxPrice, averagePrice, minPrice }: DailyPriceForecast): Tooltip => ({
  title: formattedDate(date, 'dddd, D.M.YYYY'),
  items: [
    { label: $localize`Highest price`, value: wholeCents(maxPrice), unit: 'ct' },
    { label: $localize`Average price`, value: wholeCents(averagePrice), unit: 'ct' },
    { label: $localize`Lowest price`, value: wholeCents(minPrice), unit: 'ct' },
  ],
});

/** The days stand at their positions in the list, so that they are evenly spaced when the clocks change too. */
export function sevenDayForecastChartOptions(days: readonly DailyPriceForecast[], now: DateTime): ChartSpec {
  const lowest = Math.min(...days.map(({ minPrice }) => minPrice));
  const highest = Math.max(...days.map(({ maxPrice }) => maxPrice));
  const room = Math.max(highest - lowest, 1) * 0.08;
  const averages = days.map(({ averagePrice }, x) => ({ x, y: averagePrice }));
  const ticks = [
    { value: lowest, label: '€' },
    { value: highest, label: '€€' },
  ];
  return {
    label: $localize`7-day forecast`,
    margin: { left: 32, bottom: 40 },
    x: { min: -0.5, max: days.length - 0.5 },
    y: [{ min: lowest - room, max: highest + room, ticks, labelsOutside: true }],
    series: [
      {
        kind: 'columns',
        id: 'forecast-ranges',
        width: 7,
        minHeight: 5.5,
        points: days.map(({ minPrice, maxPrice, averagePriceLevel }, x) => ({
          x,
          from: minPrice,
          y: maxPrice,
          color: priceCategoryColor(toPriceCategory(averagePriceLevel)),
        })),
      },
      { kind: 'line', id: 'average-price', points: averages, color: 'var(--color-chart-axis)' },
      { kind: 'dots', id: 'average-markers', points: averages, color: 'var(--color-text-primary)', radius: 3.5 },
    ],
    rules: days.map((_, x) => ({ x, color: 'var(--color-chart-grid)' })),
    labels: days.flatMap((day, x) => dayLabels(day, x, now)),
    focus: { stops: days.map((_, x) => x), place: 'above', tooltip: (x) => tooltip(days[x]) },
  };
}
