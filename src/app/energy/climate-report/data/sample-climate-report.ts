/*
 * Builds one fixed climate report from constants and formulas, without any request. All series
 * share the range between from and to, and the weather bars and slots both read the outside
 * temperatures and sky states through weatherAt. The isSample flag lets callers tell this report
 * from a room's own.
 */
import { ClimateReportData, HOUR, Point, QUARTER_HOUR } from './climate-report-data';

/**
 * The offset is written out, so the instants are the same in whatever zone the device runs.
 */
const at = (time: string): number => Date.parse(`2025-07-23T${time}+02:00`);

/**
 * The range runs from 23:45 of the day before to 00:15 of the day after. Its 98 quarter-hour steps
 * need 99 points, the last of which falls on the end.
 */
const from = at('00:00') - QUARTER_HOUR;
const to = from + 24.5 * HOUR;
const windowOpens = at('15:14:31');

/** Follows a share of the range from 0 to 1 through the 99 quarters of an hour. */
const series = (min: number, max: number, share: (quarter: number) => number): Point[] =>
  Array.from({ length: 99 }, (_, quarter) => [from + quarter * QUARTER_HOUR, min + (max - min) * share(quarter)]);

/** From 23:00 of the day before, hour by hour. */
const OUTSIDE = [
  15.4, 14.9, 14.3, 13.9, 13.7, 13.56, 13.12, 13.4, 14.2, 15.43, 17.1, 18.8, 20.4, 21.9, 23.1, 24.2, 25, 25.44, 25.3,
  24.9, 24.2, 23.38, 21.6, 19.8, 18.4, 17.5,
];
const SKY_UNTIL: [hour: number, state: string][] = [
  [2, 'NIGHT_CLEAR'],
  [6, 'NIGHT_CLOUDY'],
  [8, 'CLOUDY'],
  [11, 'CLOUDY_MOSTLY'],
  [13, 'CLOUDY_PARTLY'],
  [16, 'SUN'],
  [19, 'CLOUDY_PARTLY'],
  [22, 'CLOUDY_MOSTLY'],
];

/**
 * Hour -1 reads the first temperature, hence the shift by one. An end hour is exclusive: 16 is no
 * longer SUN but CLOUDY_PARTLY, with 25.44 degrees. From 22 on, the fallback applies.
 */
const weatherAt = (hour: number) => ({
  state: SKY_UNTIL.find(([until]) => hour < until)?.[1] ?? 'NIGHT_CLOUDY',
  temperature: OUTSIDE[hour + 1],
});

/** A made-up summer day, which stands blurred behind the offer of the subscription. */
export const SAMPLE_CLIMATE_REPORT: ClimateReportData = {
  isSample: true,
  roomName: 'Room',
  roomDateCreated: '2024-10-11T15:06:24Z',
  roomType: 'HEATING',
  interval: { from, to },
  temperatureSeries: series(16, 17, (quarter) => 0.5 - 0.4 * Math.cos(quarter / 16) + 0.1 * Math.sin(quarter / 4)),
  humiditySeries: series(0.3, 0.449, (quarter) => 0.5 + 0.5 * Math.cos(quarter / 22)),
  stripeSeries: [
    { from, to: windowOpens, color: '--stripe-overlay', icon: 'overlay', stripeType: 'OVERLAY_ACTIVE' },
    { from: windowOpens, to, color: '--stripe-open-window', icon: 'open-window', stripeType: 'OPEN_WINDOW_DETECTED' },
  ],
  settingSeries: [
    { from, to: windowOpens, setting: { type: 'HEATING', power: 'ON', temperature: 17 } },
    { from: windowOpens, to, setting: { type: 'HEATING', power: 'OFF' } },
  ],
  callForHeatSeries: [{ from, to, value: 'HIGH' }],
  acActivitySeries: null,
  hotWaterProduction: null,
  sunnySeries: [[at('10:47:30'), at('17:50:10')]],
  weatherConditionSeries: OUTSIDE.map((_, index) => {
    // Index 0 starts at 23:00 and is cut to 23:45; index 25 starts at midnight and is cut to
    // 00:15.
    const start = at('00:00') + (index - 1) * HOUR;
    return { from: Math.max(from, start), to: Math.min(to, start + HOUR), value: weatherAt(index - 1) };
  }),
  weatherSlots: [4, 8, 12, 16, 20].map((hour) => {
    const { state, temperature } = weatherAt(hour);
    return { timestamp: at('00:00') + hour * HOUR, weather: state, temperature };
  }),
};
