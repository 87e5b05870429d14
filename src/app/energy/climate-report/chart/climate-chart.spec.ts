/*
 * Checks the chart's calculations without rendering a component. Small days are built from hourly
 * values and turned into a plot of fixed size, and the tests then look at the scales, the drawing,
 * the reading at one time and the marks in focus. Since the plot's size and interval are fixed,
 * the expected pixels can be worked out by hand.
 */
import { ClimateReportData, HOUR, Point, Stripe, StripeSetting } from '../data/climate-report-data';
import { SAMPLE_CLIMATE_REPORT } from '../data/sample-climate-report';
import { drawChart } from './climate-drawing';
import { focusMarks, readingAt } from './climate-reading';
import { climateReportCompactLayout } from './climate-report-layout';
import { plotOf, pointsWithin } from './climate-scales';

/**
 * Half an hour longer than a day, which with a width of 490 pixels gives a round scale: 490 / 24.5
 * = 20.
 */
const WHOLE_DAY = { from: 0, to: 24.5 * HOUR };
const HOME: Stripe = { ...WHOLE_DAY, stripeType: 'HOME', color: '--stripe-home', icon: 'home' };

/**
 * The index is the hour, so hourly(20, null) measures 20 at midnight and has a gap at one o'clock.
 */
const hourly = (...values: (number | null)[]): Point[] => values.map((value, hour) => [hour * HOUR, value]);
/**
 * The given fields come last and win over the emptied series, so a test names just what it is
 * about.
 */
const day = (given: Partial<ClimateReportData>): ClimateReportData => ({
  ...SAMPLE_CLIMATE_REPORT,
  interval: WHOLE_DAY,
  temperatureSeries: [],
  humiditySeries: [],
  stripeSeries: [HOME],
  ...given,
});
/** An hour is 20 pixels wide. */
const plot = (given: Partial<ClimateReportData>) =>
  plotOf(day(given), { width: 490, height: 290 }, climateReportCompactLayout);

describe('the scales', () => {
  // A series that holds nothing but null still gets labels from a default range, whereas a series
  // without points gets none. Both count as empty.
  it.each([
    { temperatures: [20.2, 21.4], humidities: [0.401, 0.409], labels: '19° 23° 39% 42%', isEmpty: false },
    { temperatures: [-0.4, 1.2], humidities: [0.29, 0.56], labels: '-1° 2° 29% 56%', isEmpty: false },
    { temperatures: [null], humidities: [null], labels: '10° 30° 10% 30%', isEmpty: true },
    { temperatures: [], humidities: [], labels: '', isEmpty: true },
  ])('label $temperatures and $humidities with "$labels"', ({ temperatures, humidities, labels, isEmpty }) => {
    const chart = drawChart(
      plot({ temperatureSeries: hourly(...temperatures), humiditySeries: hourly(...humidities) }),
    );
    // The lower label comes before the upper one, and temperature before humidity.
    expect([...chart.temperatureLabels, ...chart.humidityLabels].map(({ text }) => text).join(' ')).toBe(labels);
    expect(chart.isEmpty).toBe(isEmpty);
  });

  it('do not call hot water offline, which measures nothing', () => {
    expect(drawChart(plot({ roomType: 'HOT_WATER' })).isEmpty).toBe(false);
  });

  it('leave room below and above the labels', () => {
    const { axisRangeYTemperature: range, yTemperature } = plot({ temperatureSeries: hourly(20.2, 21.4) });
    expect([range.min, range.max].map((end) => end.toFixed(2))).toEqual(['18.12', '23.40']);
    // Pixels count downwards, so the lowest temperature lies at the bottom, 290, and the highest
    // at 40. The labels of 19° and 23° fall between these ends.
    expect([range.min, range.max].map(yTemperature)).toEqual([290, 40]);
  });

  it.each([
    [10, 200],
    [23.5, 470],
    [25.5, 490],
  ])('end a report of %d hours at %d pixels, without squeezing its last hour', (hours, end) => {
    // Up to 24.5 hours the scale stays at 20 pixels an hour, so 10 hours end at 200. A day of 25.5
    // hours would need 510 pixels and has to fit into 490, yet its last hour must keep more than
    // 19.
    const { x } = plot({ interval: { from: 0, to: hours * HOUR } });
    expect(x(hours * HOUR)).toBeCloseTo(end);
    expect(end - x((hours - 1) * HOUR)).toBeGreaterThan(19);
  });
});

it.each([
  { from: 0.5, to: 1, values: [15, 20] },
  { from: 1.5, to: 3.5, values: [null, 40, 45] },
  { from: 3.5, to: 9, values: [45, 50] },
])('cuts a line from $from to $to, with no value in a gap or after the end', ({ from, to, values }) => {
  // The line passes 10, 20, a gap, 40 and 50 at the hours 0 to 4. A cut at 0.5 interpolates to 15
  // and one at 3.5 to 45. The cut at 9 lies after the last point, so that piece ends with 50.
  const piece = pointsWithin(hourly(10, 20, null, 40, 50), { from: from * HOUR, to: to * HOUR });
  expect(piece.map(([, value]) => value)).toEqual(values);
});

it.each([
  ['holds the latest value until the next measurement', [20, 21], '21.0°'],
  ['has no value while the device is offline', [20, 21, null], 'N/A'],
])('%s', (_, temperatures, text) => {
  const data = day({ temperatureSeries: hourly(...temperatures) });
  // With two points the last report is at hour 1, and its 21 still holds at 2.2. With a third the
  // last report is the null at hour 2, which is held just the same.
  expect(readingAt(data, 2.2 * HOUR).temperatureText).toBe(text);
});

it('gives an icon only to a stripe that is wider than high', () => {
  // These stripes are 20 and 25 pixels wide, on either side of the compact layout's stripe height.
  const stripeSeries = [1, 1.25].map((hours) => ({ ...HOME, to: hours * HOUR }));
  expect(drawChart(plot({ stripeSeries })).stripes.map(({ carriesIcon }) => carriesIcon)).toEqual([false, true]);
});

// Zero is a measured value and must not be dropped by a test for truthiness. A value just below
// zero rounds to 0 and must lose its minus sign.
it.each([
  { value: 0, outside: '0°', inside: '0.0°', hasMarker: true },
  { value: -0.04, outside: '0°', inside: '0.0°', hasMarker: true },
  { value: undefined, outside: '', inside: 'N/A', hasMarker: false },
])('shows a temperature of $value as "$inside"', ({ value, outside, inside, hasMarker }) => {
  const frost = plot({
    temperatureSeries: hourly(value ?? null),
    weatherSlots: [{ timestamp: 0, temperature: value }],
    weatherConditionSeries: [{ ...WHOLE_DAY, value: { temperature: value } }],
  });
  const reading = readingAt(frost.data, 0);
  expect(drawChart(frost).slots[0].temperature).toBe(outside);
  expect(reading).toMatchObject({ outsideText: outside, temperatureText: inside });
  expect(focusMarks(frost, reading).temperatureY !== null).toBe(hasMarker);
});

it.each<[Partial<StripeSetting>, Stripe['stripeType'], string, string]>([
  [{ type: 'HEATING', temperature: 21 }, 'HOME', '21.0°', 'temperature'],
  [{ type: 'HEATING', power: 'OFF' }, 'AWAY', 'Off', 'temperature'],
  [{ type: 'HEATING', temperature: 21 }, 'MEASURING_DEVICE_DISCONNECTED', 'Offline', 'offline'],
  [{ type: 'HOT_WATER' }, 'HOME', 'On', 'temperature'],
  [{ mode: 'FAN' }, 'HOME', 'FAN', 'fan'],
  [{ mode: 'COOL', temperature: 22 }, 'HOME', '22.0°', 'cool'],
  [{ mode: 'DRY', power: 'OFF' }, 'HOME', 'Off', 'power-off'],
])('reads %j under %s as %s', (given, stripeType, text, icon) => {
  // Rows that name no type or power describe an air conditioning that is switched on.
  const setting: StripeSetting = { type: 'AIR_CONDITIONING', power: 'ON', ...given };
  const data = day({ stripeSeries: [{ ...HOME, stripeType }], settingSeries: [{ ...WHOLE_DAY, setting }] });
  expect(readingAt(data, HOUR).setting).toEqual({ text, icon });
});

it('centres the tooltip on the crosshair and keeps it inside the plot', () => {
  const empty = plot({});
  // The tooltip is 146 wide, so its left edge is wanted 73 before the crosshair. At hour 1 that is
  // 20 - 73, raised to 0; at hour 10 it is 200 - 73 = 127; at hour 24 it is 407, lowered to 490 -
  // 146 = 344.
  const lefts = [1, 10, 24].map((hour) => focusMarks(empty, readingAt(empty.data, hour * HOUR)).tooltipLeft);
  expect(lefts.map(Math.round)).toEqual([0, 127, 344]);
});
