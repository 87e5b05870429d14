/*
 * Checks the scale of the value axes on bare numbers, then the whole chart spec built from short
 * lists of readings. The second group sends its values through chartOf, which lays them out as
 * consecutive intervals from a start instant, and compares labels, tooltips and line points. The
 * expected hours hold in Berlin time, so the default time zone is set before a test and taken back
 * after it.
 */
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { formattedDate } from '../../../base/time/format-date';
import { ChartSpec, LineSeries } from '../../../ui-kit/charts/chart-spec';
import { tooltipText } from '../../../ui-kit/charts/chart-tooltip.component';
import { EnergyReadingsChart, buildEnergyReadingsChartOptions } from './energy-readings-chart-options';
import { computeEnergyReadingsScale } from './energy-readings-scale';

describe('the scale of the readings chart', () => {
  // In the first row 25 ct is above 20 and so rounds up in tens to 30, which gives three
  // intervals; 0.43 kWh then goes up in steps of 0.3 to 0.6. The ticks end before the maximum,
  // hence the test appends it.
  it.each([
    // Quantities, prices, then the ticks of each axis with its maximum behind them.
    [[0.43], [25], [0, 0.2, 0.4, 0.6], [0, 10, 20, 30]],
    [[0.6], [30], [0, 0.2, 0.4, 0.6], [0, 10, 20, 30]],
    [[0.43], [17], [0, 0.3, 0.6], [0, 10, 20]],
    [[0.43], [12, -3.2], [-0.2, 0, 0.2, 0.4, 0.6], [-5, 0, 5, 10, 15]],
    [[0.43], [12, -0.004], [0, 0.2, 0.4, 0.6], [0, 5, 10, 15]],
    [[0.2], [], [0, 0.1, 0.2], undefined],
    [[], [0], [0, 0.05, 0.1], [0, 5, 10]],
    [[0], [-18, -2], [-0.1, -0.05, 0, 0.05, 0.1], [-20, -10, 0, 10, 20]],
  ])('fits %j kWh and %j ct', (quantities, prices, energyTicks, priceTicks) => {
    const { consumption, price } = computeEnergyReadingsScale(quantities, prices);
    expect([...consumption.ticks, consumption.max]).toEqual(energyTicks);
    // Without prices there is no price axis, and the undefined passes through to be compared.
    expect(price && [...price.ticks, price.max]).toEqual(priceTicks);
  });
});

describe('the readings chart', () => {
  beforeEach(() => setDefaultTimeZone('Europe/Berlin'));
  afterEach(() => setDefaultTimeZone(undefined));

  // Takes pairs of quantity and price. A price left out drops the interval from priceData, whereas
  // null keeps it there without a value.
  function chartOf(start: string, values: [number | null, (number | null)?][], more?: Partial<EnergyReadingsChart>) {
    const step = (more?.format === 'monthly' ? 24 : 1) * 3_600_000;
    const instant = (index: number) => new Date(Date.parse(start) + index * step).toISOString();
    const all = values.map(([quantity, value], index) => {
      return { fromInstant: instant(index), toInstant: instant(index + 1), quantity, value };
    });
    const priceData = all.flatMap(({ value, ...rest }) => (value === undefined ? [] : { ...rest, value }));
    return buildEnergyReadingsChartOptions(
      { energyReadings: all, priceData, format: 'daily', feedIn: false, ...more },
      '',
    );
  }
  const tooltips = ({ focus }: ChartSpec) => focus!.stops.map((x) => tooltipText(focus!.tooltip(x)));

  it.each([
    ['2025-03-14T00:00+01:00', 24],
    ['2025-03-30T00:00+01:00', 23],
    ['2024-10-27T00:00+02:00', 25],
  ])('labels the day of %s by the clocks of the home', (start, hours) => {
    // One reading is enough, as the axis covers the whole day in which it lies.
    const { x, labels } = chartOf(start, [[1]]);
    expect(x.max - x.min).toBe(hours * 3_600_000);
    expect(labels!.map((label) => `${label.text}@${formattedDate(label.x, 'H')}`).join(' ')).toBe(
      '0@0 6@6 12@12 18@18 24@0',
    );
  });

  // From day 20 the middle label would fall on 3 August, past the end of the month.
  it.each([
    ['01', ['1', '15', '31']],
    ['20', ['20', '31']],
    ['31', ['31']],
  ])('labels a July whose readings begin on day %s', (day, expected) => {
    const { labels } = chartOf(`2024-07-${day}T00:00+02:00`, [[1]], { format: 'monthly' });
    expect(labels!.map(({ text }) => text)).toEqual(expected);
  });

  it('tells of each hour what is known of it, and breaks the line where a price is missing', () => {
    const chart = chartOf('2025-03-14T00:00+01:00', [[0.4, 12], [0], [null, -0.04], [0.43, -3.2]]);
    expect(tooltips(chart)).toEqual([
      '00:00 - 01:00, Consumption: 0.40 kWh, Electricity price: 12.0 ct/kWh',
      '01:00 - 02:00, Consumption: 0.00 kWh',
      '02:00 - 03:00, Electricity price: 0.0 ct/kWh',
      '03:00 - 04:00, Consumption: 0.43 kWh, Electricity price: -3.2 ct/kWh',
    ]);
    // The hour from 1:00 has no price, so a null point at 2:00 breaks the line. The hour from 3:00
    // follows directly on its neighbour and needs none.
    expect((chart.series[2] as LineSeries).points.map(({ y }) => y)).toEqual([12, 12, null, -0.04, -0.04, -3.2, -3.2]);
    expect(chart.y.map(({ ticks }) => ticks!.map(({ label }) => label))).toEqual([
      [undefined, '0.00', '0.20', '0.40'],
      [undefined, '0', '5', '10'],
    ]);
  });

  it('names the hour that the clocks repeat twice', () => {
    // The second hour starts at another instant, so it keeps a stop of its own though its title is
    // the same.
    const titles = tooltips(chartOf('2024-10-27T02:00+02:00', [[1], [1]])).map((text) => text.split(',')[0]);
    expect(titles).toEqual(['02:00 - 03:00', '02:00 - 03:00']);
  });

  it('draws feed-in lower and without prices', () => {
    const chart = chartOf('2024-07-01T00:00+02:00', [[12.4]], { format: 'monthly', feedIn: true });
    expect(tooltips(chart)).toEqual(['Monday, 1 July 2024, Feed-in: 12.40 kWh']);
    expect([chart.height, chart.y.length, chart.series.length]).toEqual([145, 1, 1]);
  });
});
