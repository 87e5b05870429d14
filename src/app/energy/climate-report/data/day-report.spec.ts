/*
 * Checks the conversion of a backend report with reports built from hour offsets. Hour 0 is the
 * start of the interval, a quarter of an hour before midnight in Berlin, and `text` and `time`
 * give the same moment as sent and as converted. `read` fills in the parts that the conversion
 * cannot do without, so each case states only what it is about.
 */
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { StripeType } from './climate-report-data';
import { DayReport, toClimateReportData } from './day-report';

const ROOM = { id: 1, name: 'Bath', type: 'HEATING' } as const;
/**
 * 23:45 in Berlin on the 14th, so the day in question is 15 March.
 */
const FROM = '2025-03-14T22:45:00Z';

const text = (hours: number) => new Date(Date.parse(FROM) + hours * 3_600_000).toISOString();
const time = (hours: number) => Date.parse(text(hours));
const degrees = (celsius: number) => ({ celsius, fahrenheit: celsius * 1.8 + 32 });
const heating = (celsius: number) => ({ type: 'HEATING', power: 'ON', temperature: degrees(celsius) });
/**
 * Without a mode the air conditioning is off.
 */
const ac = (mode?: string) => ({ type: 'AIR_CONDITIONING', power: mode ? 'ON' : 'OFF', mode });
/** Each value holds for an hour. */
const hourly = <T>(...values: T[]) => ({
  dataIntervals: values.map((value, index) => ({ from: text(index), to: text(index + 1), value })),
});
/**
 * "NEW" stands for a state that the conversion does not know.
 */
const stripes = (...list: [StripeType | 'NEW', object?][]) =>
  hourly(...list.map(([stripeType, setting]) => ({ stripeType, setting })));

function read(given: object, unit: 'celsius' | 'fahrenheit' = 'celsius') {
  // Half an hour more than a day, for the quarter of an hour at either end. A given key replaces
  // the whole default of that name.
  const least = { interval: { from: FROM, to: text(24.5) }, stripes: stripes(), weather: { slots: { slots: {} } } };
  return toClimateReportData({ ...least, ...given } as DayReport, ROOM, unit);
}

// The weather slots are placed by the home's clock, so the result depends on this zone.
beforeEach(() => setDefaultTimeZone('Europe/Berlin'));
afterEach(() => setDefaultTimeZone(undefined));

// 18 °C is 64.4 °F, so comparing the home's own unit with the threshold of 19 would make it warm
// in a Fahrenheit home.
it.each<[StripeType | 'NEW', object | undefined, string | undefined, string | undefined]>([
  ['HOME', heating(19), '--stripe-home-heating', 'home'],
  ['HOME', heating(18), '--stripe-home', 'home'],
  ['HOME_LOCATION_BASED_CONTROL_OFF', { ...heating(21), power: 'OFF' }, '--stripe-home', 'home-geolocation-off'],
  ['HOME', ac(), '--stripe-offline', 'home'],
  ['HOME', ac('HEAT'), '--stripe-ac-heating', 'home'],
  ['HOME', ac('FAN'), '--stripe-ac', 'home'],
  ['AWAY', heating(21), '--stripe-away', 'away'],
  ['MEASURING_DEVICE_DISCONNECTED', undefined, '--stripe-offline', 'offline'],
  ['NEW', heating(21), undefined, undefined],
])('%s with %j is %s in both units', (type, setting, color, icon) => {
  for (const unit of ['celsius', 'fahrenheit'] as const)
    expect(read({ stripes: stripes([type, setting]) }, unit).stripeSeries).toMatchObject([{ color, icon }]);
});

it('joins neighbouring stripes of one colour, and still breaks the lines where the device is gone', () => {
  // An air conditioner that is off shares its colour with a missing device, so the last two
  // stripes merge under the first one's icon. The points are given in reverse to show that they
  // get sorted.
  const report = read({
    stripes: stripes(['OVERLAY_ACTIVE'], ['OVERLAY_ACTIVE'], ['HOME', ac()], ['MEASURING_DEVICE_DISCONNECTED']),
    measuredData: {
      insideTemperature: { dataPoints: [5, 3].map((hour) => ({ timestamp: text(hour), value: degrees(hour) })) },
    },
  });
  expect(report.stripeSeries).toMatchObject([
    { from: time(0), to: time(2), icon: 'overlay' },
    { from: time(2), to: time(4), icon: 'home' },
  ]);
  // The value measured at the very moment of the break stays in front of it.
  expect(report.temperatureSeries).toEqual([
    [time(3), 3],
    [time(3), null],
    [time(5), 5],
  ]);
  // A series without measurements still receives the break.
  expect(report.humiditySeries).toEqual([[time(3), null]]);
});

it('tells equipment that rests from equipment that is not there, and reads the unit of the home', () => {
  expect(read({})).toMatchObject({ hotWaterProduction: null, acActivitySeries: null, sunnySeries: [] });
  // Present but never active gives an empty list, whereas a missing part gives null.
  const given = { hotWaterProduction: hourly(false), acActivity: hourly('OFF', 'ON'), settings: hourly(heating(20)) };
  expect(read(given, 'fahrenheit')).toMatchObject({
    hotWaterProduction: [],
    acActivitySeries: [[time(1), time(2)]],
    settingSeries: [{ setting: { temperature: 68 } }],
  });
});

// Midnight plus 20 hours is right only for the first day. Berlin's clocks show 20:00 an hour
// sooner on the short day and an hour later on the long one.
it.each([
  ['an ordinary day', FROM, '2025-03-15T19:00:00Z'],
  ['a day of 23 hours', '2025-03-29T22:45:00Z', '2025-03-30T18:00:00Z'],
  ['a day of 25 hours', '2025-10-25T21:45:00Z', '2025-10-26T19:00:00Z'],
])('puts the weather of 20:00 on that hour of %s', (_, from, expected) => {
  const weather = { slots: { slots: { '20:00': { state: 'SNOW', temperature: degrees(0) } } } };
  expect(read({ interval: { from, to: expected }, weather }).weatherSlots).toEqual([
    { timestamp: Date.parse(expected), weather: 'SNOW', temperature: 0 },
  ]);
});
