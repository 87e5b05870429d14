/*
 * Checks the path from month data through buildSeries to the finished chart spec, and the overview
 * items that sum up the same months. The months are made of equal days, so each expected running
 * total is day times daily value. The graph helper reduces a spec to short strings for axis, days,
 * lines and tooltip, which lets a test compare the whole picture at once. Money is kept in cents
 * in the data and expected in pounds in the texts.
 */
import { Language } from '../../base/languages';
import { ConsumptionMonth, ConsumptionType } from '../../core/energy/consumption';
import { overviewItems } from '../details/overview-cards/overview-items';
import { currencyOf } from '../data/figures';
import { SeriesConsumptionData } from '../data/month-series';
import { buildSeries, getXAxisTickPositions } from './graph-series';
import { consumptionGraphSpec } from './graph-spec';

const POUNDS = currencyOf('GBR', Language.en);

/**
 * Every day has the same values. A costInCents of null stays null in the total as well, instead of
 * becoming 0, and so makes a month without costs.
 */
function month(name: string, days: number, consumption: number, costInCents: number | null): ConsumptionMonth {
  return {
    startDate: `${name}-01`,
    endDate: `${name}-${days}`,
    consumptionPerDate: Array.from({ length: days }, () => ({ consumption, costInCents })),
    totalConsumption: days * consumption,
    totalCostInCents: costInCents && days * costInCents,
  };
}

/**
 * The totals cover the 14 days before the forecast, 14 × 2 kWh and 14 × 100 cents, while the days
 * themselves run on to the 31st at the same rate.
 */
const MARCH = {
  current: { ...month('2025-03', 31, 2, 100), totalConsumption: 28, totalCostInCents: 1400, forecastBeginIndex: 15 },
  previous: month('2025-02', 28, 3, 150),
  lastYear: month('2024-03', 31, 4, 200),
};

/**
 * Builds the spec the way the graph does and makes it readable: the axis title comes before its
 * tick labels, the current day stands in brackets, and each line is given by its first and last
 * day.
 */
function graph(
  data: SeriesConsumptionData,
  consumptionType: ConsumptionType = 'costInCents',
  { currency = POUNDS, numberOfYAxisTicks = 3, isLoading = false } = {},
) {
  const series = buildSeries(data, { consumptionType, energyUnit: 'kWh', currency });
  const spec = consumptionGraphSpec(series, { numberOfYAxisTicks, isLoading, locale: 'en-GB' });
  return {
    spec,
    yAxis: [spec.y[0].title, ...spec.y[0].ticks!.map(({ label }) => label)],
    days: spec.labels!.map(({ text, bold }) => (bold ? `[${text}]` : text)).join(' '),
    lines: spec.series.map(({ id, points }) => `${id} ${points[0].x}-${points.at(-1)!.x}`),
    // Past days have no note, hence the empty default and the trim.
    tooltip: (day: number) =>
      spec.focus!.tooltip(day).items.map(({ label, value, note = '' }) => `${label} ${value} ${note}`.trim()),
  };
}

it('draws three running totals, with the forecast from the current day on', () => {
  const { yAxis, days, lines, tooltip } = graph(MARCH);
  // The totals end at £31, £42 and £62. The highest lies between 50 and 100, so it is raised to
  // the next ten, 70, and three ticks fall on 0, 35 and 70, with the zero left blank.
  expect(yAxis).toEqual(['£', '', '35', '70']);
  expect(days).toBe('1 [15] 31');
  // The order is the drawing order: older months first, the selected one on top. Day 15 belongs to
  // both the forecast and the solid line, so the two meet.
  expect(lines).toEqual(['lastYear 1-31', 'previous 1-28', 'forecast 15-31', 'current 1-15', 'marker 15-15']);
  expect(tooltip(10)).toEqual(['10 Mar 2025 £10.00', '10 Feb 2025 £15.00', '10 Mar 2024 £20.00']);
  // February has no 30th day and drops out of the tooltip.
  expect(tooltip(30)).toEqual(['30 Mar 2025 £30.00 Forecast', '30 Mar 2024 £60.00']);

  // In energy the highest total is 31 × 4 = 124 kWh, which the step of 50 raises to 150.
  expect(graph(MARCH, 'consumption').yAxis).toEqual(['kWh', '', '75', '150']);
  expect(graph(MARCH, 'consumption').tooltip(10)[0]).toBe('10 Mar 2025 20 kWh');
  expect(graph(MARCH, 'costInCents', { currency: currencyOf('DEU', Language.de) }).tooltip(1)[0]).toContain('1.00€');
});

it.each([
  [49.1, 50],
  [50, 50],
  [100, 100],
  [101, 150],
  [500, 500],
  [501, 600],
  [0, 0],
])('raises a month of %d to an axis of %d', (total, max) => {
  // Dividing by 31 and adding up again can miss the round total by a tiny fraction, so this also
  // guards the rounding before the step is chosen. The month has no costs and is therefore drawn
  // in energy, despite the default type.
  expect(graph({ current: month('2025-03', 31, total / 31, null) }).spec.y[0].max).toBe(max);
});

it('leaves a begun month room for 31 days, and divides the axis evenly', () => {
  // Ten days add up to 40 kWh; at that rate 31 days need 124, more than the 90 of the month
  // before, and the axis ends at 150.
  expect(graph({ current: month('2025-03', 10, 4, null), previous: month('2025-02', 30, 3, null) }).spec.y[0].max).toBe(
    150,
  );
  // 31 × 0.8 is 24.8, raised to 25. Five ticks make four equal steps of 6.25.
  const { yAxis } = graph({ current: month('2025-03', 31, 0.8, null) }, 'consumption', { numberOfYAxisTicks: 5 });
  expect(yAxis).toEqual(['kWh', '', '6.25', '12.5', '18.75', '25']);
});

// The last day gets its own tick only if the current day is at least two days before it: 28 leaves
// room for 31, 30 doesn't. A current day that equals a fixed tick isn't repeated.
it.each([
  [31, 28, [1, 15, 28, 31]],
  [31, 30, [1, 15, 30]],
  [31, 31, [1, 15, 31]],
  [31, 3, [1, 3, 15, 31]],
  [31, undefined, [1, 15, 31]],
])('marks %d days with the current day %s', (max, day, ticks) =>
  expect(getXAxisTickPositions(max, day)).toEqual(ticks),
);

describe('money and energy', () => {
  it('are never added up', () => {
    // The second day has 40 kWh but no cost. It must add nothing to the sum of money, which is
    // £2.00 after three days.
    const current = month('2025-03', 3, 40, 100);
    current.consumptionPerDate![1].costInCents = null;
    expect(graph({ current }).tooltip(3)).toEqual(['3 Mar 2025 £2.00']);
  });

  it('never share an axis', () => {
    const withoutCosts = month('2025-01', 31, 40, null);
    // January's 1240 kWh neither draw a line nor raise the axis: February's £42 in 28 days runs on
    // to £46.50 in 31, hence 50. The tooltip still tells January's energy.
    const february = graph({ current: month('2025-02', 28, 3, 150), previous: withoutCosts });
    expect(february.lines).toEqual(['current 1-28', 'marker 28-28']);
    expect(february.yAxis).toEqual(['£', '', '25', '50']);
    expect(february.tooltip(2)).toEqual(['2 Feb 2025 £3.00', '2 Jan 2025 80 kWh']);

    // Here the selected month lacks costs, so December is shown in energy too, although it has
    // costs.
    const january = graph({ current: withoutCosts, previous: month('2024-12', 31, 3, 150) });
    expect(january.yAxis[0]).toBe('kWh');
    expect(january.tooltip(2)).toEqual(['2 Jan 2025 80 kWh', '2 Dec 2024 6 kWh']);
  });
});

it('shows only axes for a month without days, and no figures while it loads', () => {
  // Without days in the selected month buildSeries returns nothing, even though the other two
  // months have data.
  const empty = graph({ ...MARCH, current: month('2025-03', 0, 0, 0) });
  expect([empty.lines, empty.days, empty.spec.focus]).toEqual([[], '1 15 31', undefined]);
  const loading = graph(MARCH, 'costInCents', { isLoading: true });
  expect([loading.yAxis.join(''), loading.days]).toEqual(['', '']);
});

// £14.00 over 14 finished days gives £1.00 a day. On the first day no day is finished, so no
// average is expected, while the forecast still covers the whole month. February's 28 days come to
// £42.00, or 84 kWh beside a month without costs.
it.each<[string, ConsumptionMonth, string]>([
  ['a running month', MARCH.current, 'So far £14.00, Forecast £31.00, Daily average £1.00, Feb 2025 £42.00'],
  [
    'its first day',
    { ...MARCH.current, totalCostInCents: 0, forecastBeginIndex: 1 },
    'So far £0.00, Forecast £31.00, Feb 2025 £42.00',
  ],
  ['a past month without costs', month('2025-03', 31, 2, null), 'Total kWh62, Daily average kWh2, Feb 2025 kWh84'],
])('sums up %s in the unit of its graph', (_, requestedMonth, text) => {
  const monthlyAggregation = { requestedMonth, monthBefore: MARCH.previous };
  const items = overviewItems({ graphConsumption: { unit: 'kWh', monthlyAggregation } }, 'costInCents', POUNDS);
  expect(items.map(({ subtitle, unit, titleValue }) => `${subtitle} ${unit}${titleValue}`).join(', ')).toBe(text);
});
