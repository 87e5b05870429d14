/*
 * Checks the calculations behind the chart, the cards and the duration texts with small tables of
 * inputs and expected results, and then the loader with answers that arrive out of order. The
 * columns come largely from one helper that starts on 2025-01-01, so expected dates and labels
 * depend on that day.
 */
import { Subject, of } from 'rxjs';
import { axisPoints, chartPoints, snapDistance } from './chart/chart-geometry';
import { HeatingActivitySegmentService } from './heating-activity-segment.service';
import { hoursMinutesSeconds } from './hours-minutes-seconds';
import { calculateHeatingActivityByZones, shareBarSegments } from './room-shares';
import { RunningTimePoint, addMissingDataPoints, getFormattedTimePeriod, shiftColumns } from './running-times';
import { summarize } from './summary';

/**
 * Takes hours for consecutive days and stores seconds, so days([2]) is one column of 7200. Null
 * stays null, which keeps "unknown" apart from 0.
 */
const days = (hours: (number | null)[]): RunningTimePoint[] =>
  hours.map((value, index) => ({
    startTime: `${shiftColumns('MONTH', '2025-01-01', index)}T00:00:00`,
    endTime: '',
    runningTimeInSeconds: value === null ? null : value * 3600,
    zones: [],
  }));

// Three month screens ending on 15 March reach back 89 days to 16 December, and one screen reaches
// back 29 days to 14 February. A home created on 5 March cuts the request to that day, but the
// first load still goes back the one full screen.
test.each([
  ['MONTH', '2023-05-01', true, '2024-12-16'],
  ['MONTH', '2025-03-05', true, '2025-02-14'],
  ['MONTH', '2025-03-05', false, '2025-03-05'],
  ['YEAR', '2020-01-01', true, '2022-04-01'],
  ['YEAR', '2023-05-14', true, '2023-05-14'],
  ['YEAR', '2025-03-05', true, '2024-04-01'],
] as const)('%s of a home from %s, first load %s: asks from %s', (segment, created, isInitial, startDate) => {
  expect(getFormattedTimePeriod(segment, '2025-03-15', created, isInitial).startDate).toBe(startDate);
});

test('every column gets one point, also where the clocks change', () => {
  const delivered = { ...days([2])[0], startTime: '2025-03-30T00:00:00' };
  // The null entry must be tolerated and match no column. Below, the year segment starts on 1
  // December although the period starts on the 31st, because shifting by 0 columns goes to the
  // first of the month.
  const filled = addMissingDataPoints('MONTH', [null, delivered], { startDate: '2025-03-29', endDate: '2025-03-31' });
  expect(filled.map((point) => point.runningTimeInSeconds)).toEqual([null, 7200, null]);
  const months = addMissingDataPoints('YEAR', [], { startDate: '2024-12-31', endDate: '2025-02-01' });
  expect(months.map(({ startTime }) => startTime.slice(0, 10))).toEqual(['2024-12-01', '2025-01-01', '2025-02-01']);
});

describe('the summary', () => {
  // One screen whose first day carries the whole total. The length of 29 makes the earlier screen
  // incomplete, which rules out a trend.
  const window = (total: number | null, length = 30) => [total, ...Array<null>(length - 1).fill(null)];

  // From 10 to 60 hours is exactly 500 percent and still counts, while 61 gives 510 and no trend.
  // From 1000 to 999 is -0.1 percent, which rounds to SAME.
  test.each([
    [window(10), 60, { difference: 500, direction: 'ABOVE' }],
    [window(10), 61, null],
    [window(10), 4, { difference: 60, direction: 'BELOW' }],
    [window(1000), 999, { difference: 0, direction: 'SAME' }],
    [window(0), 4, null],
    [window(10, 29), 4, null],
    [window(10), null, null],
  ])('trend %#', (before, total, trend) => {
    expect(summarize('MONTH', days([...before, ...window(total)]), before.length)?.trend).toEqual(trend);
  });

  test('averages the days that have data', () => {
    // Starting at index 1 leaves out the 9. The rest is 7.5 hours, shown as 8, and the average
    // divides by the three known days, the 0 included: 2.5, shown as 3.
    expect(summarize('MONTH', days([9, 2, null, 0, 5.5]), 1)).toMatchObject({
      totalHeatingTime: 8,
      dailyAverage: 3,
      visibleTimeRange: { startDate: '2 Jan 2025', endDate: '5 Jan 2025' },
    });
    expect(summarize('MONTH', days([null]), 0)).toMatchObject({
      noData: true,
      totalHeatingTime: 0,
      dailyAverage: null,
    });
    expect(summarize('YEAR', days([5]), 0)?.dailyAverage).toBeNull();
  });
});

describe('the shares of the rooms', () => {
  // The list of rooms runs against their ids, and higher ids are of deleted rooms.
  const rooms = [8, 7, 6, 5, 4, 3, 2, 1].map((id) => ({ id, name: `R${id}` }));
  // The zones are passed in descending order of id, so the expected rows also show that the order
  // of delivery does not matter.
  const sharesOf = (times: Record<number, number>) => {
    const zones = Object.entries(times).map(([id, time]) => ({ id: Number(id), runningTimeInSeconds: time }));
    return calculateHeatingActivityByZones([{ ...days([1])[0], zones: zones.reverse() }], rooms);
  };

  // In the first row 99.5 and 0.5 percent share only 99 points, leaving one for "<1". Equal shares
  // follow the list of rooms, so R2 comes before R1 and R3 before R2. Deleted rooms stay last even
  // with 80 percent.
  test.each<[Record<number, number>, string | undefined]>([
    [{ 1: 995, 2: 5, 3: 0 }, 'R1 99, R2 <1, R3 0'],
    [{ 1: 495, 2: 505 }, 'R2 50, R1 50'],
    [{ 1: 1, 2: 1, 3: 1 }, 'R1 34, R3 33, R2 33'],
    [{ 1: 20, 11: 50, 12: 30 }, 'R1 20, Deleted rooms 80'],
    [{ 1: 20, 11: 0 }, 'R1 100'],
    [{ 1: 0 }, undefined],
  ])('%j', (times, text) => {
    const rows = sharesOf(times)?.map((row) => `${row.zoneName} ${row.isAlmostZeroShare ? '<1' : row.heatingShare}`);
    expect(rows?.join(', ')).toBe(text);
  });

  // Two heated rooms start at zone-3, six at zone-1. Seven leave five named ones from zone-2 on,
  // and the merged rest is 9 + 0 + 1 = 10, where the 1 stands for the room below one percent.
  test.each<[Record<number, number>, string]>([
    [{ 1: 50, 2: 30, 3: 0, 11: 20 }, 'zone-3 50, zone-4 30, deleted-rooms 20'],
    [{ 1: 5, 2: 1, 3: 1, 4: 1, 5: 1, 6: 1 }, 'zone-1 50, zone-2 10, zone-3 10, zone-4 10, zone-5 10, zone-6 10'],
    [
      { 1: 500, 2: 100, 3: 100, 4: 100, 5: 100, 6: 95, 7: 5 },
      'zone-2 50, zone-3 10, zone-4 10, zone-5 10, zone-6 10, other-rooms 10',
    ],
  ])('the bar of %j', (times, text) => {
    const segments = shareBarSegments(sharesOf(times)!).map(({ klass, heatingShare }) => `${klass} ${heatingShare}`);
    expect(segments.join(', ')).toBe(text);
  });
});

test('a column tells little heating from no data, and every fifth day from the last has a label', () => {
  // 12 hours fill half of the column, and 25 hours are capped at 100. Labels count from the last
  // column, so six columns give '6' and '1'.
  const points = chartPoints('MONTH', days([12, 0.33, null, 25, 1, 1]));
  expect(points.slice(0, 4)).toMatchObject([
    { y: 50 },
    { noActivity: true },
    { noActivity: false, noData: true },
    { y: 100 },
  ]);
  expect(points.filter((point) => point.showXAxisLabel).map(({ x }) => x)).toEqual(['1', '6']);
});

// 9 of 24 hours is 37.5 percent and adds a fifth line. An average of 8 meets an existing line,
// which is highlighted instead.
test.each([
  [9, 5, { bottom: 37.5, transform: 'translateY(-5px)' }],
  [15, 5, { bottom: 62.5, transform: 'translateY(5px)' }],
  [8, 4, { value: 8 }],
])('an average of %i hours is marked among %i lines', (average, count, marked) => {
  const lines = axisPoints('MONTH', average);
  expect([lines.length, lines.filter(({ highlight }) => highlight)]).toMatchObject([count, [marked]]);
});

test('scrolling snaps to the nearer edge of a column, unless it is close to one', () => {
  // With columns 10 wide, 104 goes back to 100 and 106 on to 110, while 101 and 108.5 are within
  // 1.5 of an edge and stay.
  expect([101, 104, 106, 108.5].map((left) => snapDistance(left, 10))).toEqual([0, -4, 4, 0]);
});

// 3629 seconds are only 29 past the hour, so the minutes go. 7170 seconds round up to two full
// hours, and null counts as 0 whereas text that is no number gives "--".
test.each([
  [5400, 'hm', true, '1 h 30 min'],
  [3629, 'hm', true, '1 h'],
  [7170, 'hm', true, '2 h'],
  [7170, 'hm', false, '2 h 00 min'],
  [null, 'hm', true, '0 h'],
  [5400, 'h', false, '2 h'],
  [3725, undefined, false, '1 h 02 min 05s'],
  ['abc', 'hm', true, '--'],
])('%s seconds as %s, rounding %s: %s', (value, format, rounding, text) => {
  expect(hoursMinutesSeconds(value, format, rounding)).toBe(text);
});

test('older columns that arrive late leave the renewed ones as they are', () => {
  vi.setSystemTime('2025-03-15T10:00:00Z');
  const [first, older, renewed] = [0, 1, 2].map(() => new Subject());
  const getRunningTimes = vi.fn();
  // Answers are handed out in the order of the calls: initial load, older columns, renewal. The
  // renewal is then answered before the older columns.
  for (const answer of [first, older, renewed]) getRunningTimes.mockReturnValueOnce(answer);
  const home$ = of({ dateCreated: '2024-01-01T10:00:00Z' });
  const loader = new HeatingActivitySegmentService('MONTH', { home$ } as never, { getRunningTimes } as never);
  loader.loadInitialData();
  first.next({ runningTimes: [] });
  first.complete();
  loader.loadMoreData$.next();
  loader.renew$.next();
  renewed.next({ runningTimes: [{ ...days([2])[0], startTime: '2025-03-15T00:00:00' }] });
  const columns = loader.data.value.length;
  older.next({ runningTimes: [] });
  expect(loader.data.value.length).toBeGreaterThan(columns);
  // The late, empty answer adds columns in front, while the last column must keep the 2 hours from
  // the renewal.
  expect(loader.data.value.at(-1)?.runningTimeInSeconds).toBe(7200);
});
