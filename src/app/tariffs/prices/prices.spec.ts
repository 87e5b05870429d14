/*
 * Checks the price logic from single hours up to the finished chart options, without rendering a
 * component. Small builders make runs of hourly prices, which are then fed to the lookup, the
 * update check, the gap check and the two chart builders. Times are read in Berlin, which each
 * test sets up anew, so that days with a clock change can be covered too.
 */
import { startOfDay } from 'date-fns';
import { setDefaultTimeZone } from '../../base/time/date-settings';
import { toDateTime } from '../../base/time/date-time';
import { HOUR_MS } from '../../base/time/home-clock';
import { ColumnSeries } from '../../ui-kit/charts/chart-spec';
import { DailyPriceForecast, HourlyPrice, PriceLevel, PriceRange, priceAt } from './data/prices';
import { ElectricityPricesState, isUpdateNeeded } from './data/prices.slice';
import { sevenDayForecastChartOptions } from './forecast/seven-day-forecast-chart';
import { hourlyPriceChartOptions } from './hourly/hourly-price-chart';
import { hasMissingPriceHours } from './missing-price-hours';

/**
 * An hour with one settled price; the level decides the colour that the tooltip is expected to
 * have.
 */
const actual = (value: number, level: PriceLevel = 'MID'): HourlyPrice['price'] => ({
  type: 'ACTUAL',
  actual: { value, level },
});
/**
 * A forecast hour whose two ends carry their own levels, so that a test can let them agree or
 * differ. The upper value has two decimals to show the rounding: 31.26 is expected as 31.3.
 */
const range = (low: PriceLevel, high: PriceLevel): HourlyPrice['price'] => ({
  type: 'FORECAST',
  min: { value: 20, level: low },
  max: { value: 31.26, level: high },
});

/** `from` is in Berlin's winter time, unless it says otherwise. */
function hours(from: string, count: number, price = actual(28.36)): HourlyPrice[] {
  // A bare date is filled up to 16 characters, so "2025-03-15" becomes "2025-03-15T00:00", while a
  // text that already has its time stays as it is. The explicit offset makes this independent of
  // the default time zone, which matters because the tables of `it.each` are built before
  // `beforeEach` runs. Adding whole hours to the instant also carries the list correctly across a
  // clock change.
  const instant = (index: number) =>
    new Date(
      Date.parse(from.endsWith('Z') ? from : `${from.padEnd(16, 'T00:00')}+01:00`) + index * HOUR_MS,
    ).toISOString();
  return Array.from({ length: count }, (_, index) => ({
    from_instant: instant(index),
    to_instant: instant(index + 1),
    price,
  }));
}
/**
 * The assertion only quiets the type checker: an undefined result still comes through, and one
 * test below relies on that.
 */
const chart = (time: string, prices: HourlyPrice[]) => hourlyPriceChartOptions(toDateTime(time), prices)!;

beforeEach(() => setDefaultTimeZone('Europe/Berlin'));
afterEach(() => setDefaultTimeZone(undefined));

describe('prices', () => {
  it('gives an hour its price from its first to its last millisecond', () => {
    const list = hours('2025-03-15T12:00', 2);
    // Turns the found entry into its position in the list; -1 means that no price was found. The
    // end of an hour belongs to the next one, so 13:00 gives 1 and 14:00, the end of the last
    // hour, gives -1.
    const at = (time: string) => list.indexOf(priceAt(list, toDateTime(`2025-03-15T${time}`))!);
    expect(['11:59:59.999', '12:00', '12:59:59.999', '13:00', '14:00'].map(at)).toEqual([-1, 0, 0, 1, -1]);
  });

  const until = (ttl: string) => ({ prices: [], pricesHash: 1, ttl: `2025-03-15T${ttl}Z` });
  const allowed = (priceRange: PriceRange | null): ElectricityPricesState => ({ kind: 'AccessAllowed', priceRange });
  // A failed fetch asks again, while missing access or a missing range does not. One region that
  // has run out is enough: at 12:00 a `ttl` of 11:59 leads to an update, but a `ttl` of exactly
  // 12:00 does not yet.
  it.each<[ElectricityPricesState, boolean]>([
    [{ kind: 'DataFetchingError' }, true],
    [{ kind: 'NoAccess' }, false],
    [allowed(null), false],
    [allowed({ AT: until('12:00'), 'DE-LU': until('13:00') }), false],
    [allowed({ AT: until('11:59'), 'DE-LU': until('13:00') }), true],
  ])('asks again at noon with %j: %s', (state, expected) => {
    expect(isUpdateNeeded(state, '2025-03-15T12:00:00.000Z')).toBe(expected);
  });

  // The check begins with the hour of the given time. At 20:10 with the scope "tomorrow" it covers
  // the positions 20 to 47, so a gap at 29 (05:00 tomorrow) counts and one at 19 (19:00 today) is
  // already over.
  it.each<[string, 'today' | 'tomorrow', number, number | undefined, boolean]>([
    ['2025-03-15T20:10', 'tomorrow', 48, undefined, false],
    ['2025-03-15T20:10', 'tomorrow', 48, 29, true],
    ['2025-03-15T20:10', 'tomorrow', 48, 19, false],
  ])('at %s for %s, with %i hours but for number %s, an hour is missing: %s', (time, scope, count, gap, expected) => {
    // The ISO text ends in "Z", so `hours` takes it as it is and adds no offset.
    const entries = hours(new Date(+startOfDay(toDateTime(time))).toISOString(), count).map(({ from_instant }) => ({
      fromInstant: from_instant,
    }));
    // With an undefined gap no index matches, and the list stays whole.
    const present = entries.filter((_, index) => index !== gap);
    expect(hasMissingPriceHours(present, toDateTime(time), scope)).toBe(expected);
  });
});

describe('the hourly chart', () => {
  // Stops are the hours from the current one on: 48 - 10 = 38 at 10:20, and 24 - 18 = 6 at 18:05.
  // The two days from 29 March have only 47 hours because the clock skips one on the 30th, which
  // leaves 47 - 22 = 25. In the last case 6 settled and 3 forecast hours make 9, and the forecast
  // day says so in its band.
  it.each([
    ['2025-03-15T10:20', hours('2025-03-15', 48), 'Jetzt 18 0 6 12 18 0', 'Today,Tomorrow', 38],
    ['2025-03-15T18:05', hours('2025-03-15', 24), 'Jetzt 21 0', 'Today', 6],
    ['2025-03-29T22:05', hours('2025-03-29', 47), 'Jetzt 3 6 9 12 15 18 21 0', 'Today,Tomorrow', 25],
    [
      '2025-03-15T18:05',
      [...hours('2025-03-15', 24), ...hours('2025-03-16', 3, range('LOW', 'MID'))],
      'Jetzt 21 0 3',
      'Today,Tomorrow (Forecast)',
      9,
    ],
  ])('at %s is labelled by the home’s clock', (time, prices, labels, bands, stops) => {
    const spec = chart(time, prices);
    expect(spec.labels!.map(({ text }) => text).join(' ')).toBe(labels);
    expect(spec.bands!.map(({ label }) => label).join()).toBe(bands);
    expect(spec.focus!.stops).toHaveLength(stops);
  });

  // A value that rounds to zero loses its minus sign: -0.04 is shown as "0.0", but -0.06 as
  // "-0.1". A range is coloured when both ends are HIGH, and not when they run from LOW to HIGH.
  // Negative ends are set apart with spaces, so that the dash between them is not read as a sign.
  it.each([
    ['2025-03-15T23:00', actual(-0.04, 'LOW'), ['23:00 - 24:00', '0.0', 'var(--color-price-cheap)']],
    ['2025-03-15T23:00', actual(28.446), ['23:00 - 24:00', '28.4', undefined]],
    ['2025-03-16T08:00', actual(-0.06), ['Tomorrow 08:00 - 09:00', '-0.1', undefined]],
    [
      '2025-03-16T08:00',
      range('HIGH', 'HIGH'),
      ['Tomorrow 08:00 - 09:00', '20.0-31.3', 'var(--color-price-expensive)'],
    ],
    ['2025-03-16T08:00', range('LOW', 'HIGH'), ['Tomorrow 08:00 - 09:00', '20.0-31.3', undefined]],
    [
      '2025-03-16T08:00',
      { type: 'FORECAST' as const, min: { value: -9.8 }, max: { value: -2.8 } },
      ['Tomorrow 08:00 - 09:00', '-9.8 - -2.8', undefined],
    ],
  ])('tells the hour from %s', (from, price, expected) => {
    // The chart is made for 22:10, before either of the hours used, so the single price is the
    // first stop and an hour on 16 March is named with "Tomorrow".
    const { stops, tooltip } = chart('2025-03-15T22:10', hours(from, 1, price)).focus!;
    const [{ label, value, color }] = tooltip(stops[0]).items;
    expect([label, value, color]).toEqual(expected);
  });

  // The axis must start strictly below the lowest price, or a column of -4 would end right at the
  // edge. Prices of 15 March seen on the 16th leave no hour to draw, so there is no chart at all.
  it('has room for prices below zero, and no chart for hours that are over', () => {
    expect(chart('2025-03-15T10:20', hours('2025-03-15', 24, actual(-4))).y[0].min).toBeLessThan(-4);
    expect(chart('2025-03-16T10:20', hours('2025-03-15', 24))).toBeUndefined();
  });
});

it('the forecast names its days, and colours the cheap and the dear ones', () => {
  const days = (['MID', 'LOW', 'MID'] as const).map((averagePriceLevel, index): DailyPriceForecast => ({
    date: `2025-03-${15 + index}`,
    minPrice: -0.4,
    averagePrice: 15.5,
    maxPrice: 30.2,
    averagePriceLevel,
  }));
  // Each day gives two labels, its name and its average price. Every "16" here is the price 15.5
  // rounded, not a date. Today has only its name in bold, while the LOW day has both name and
  // price in bold.
  const { labels, series, focus } = sevenDayForecastChartOptions(days, toDateTime('2025-03-15T23:30'));
  expect(labels!.map(({ text, bold }) => text + (bold ? '!' : '')).join(' ')).toBe('Today! 16 Sun.! 16! Mon. 16');
  expect((series[0] as ColumnSeries).points[1].color).toBe('var(--color-price-cheap)');
  // The values come as highest, average and lowest, without decimals; -0.4 is expected as "0" and
  // not as "-0".
  const { title, items } = focus!.tooltip(1);
  expect([title, ...items.map(({ value }) => value)]).toEqual(['Sunday, 16.3.2025', '30', '16', '0']);
});
