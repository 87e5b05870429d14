/*
 * Turns a day report of the backend into the chart's data: texts become milliseconds, temperatures
 * are reduced to one unit and states get a colour and an icon. `toClimateReportData` converts the
 * stripes first, because both measured series take their breaks from them, and merges them by
 * colour only for the result. Optional parts that are absent become empty lists, except air
 * conditioning and hot water, where null is kept apart from an empty list. Weather slots carry
 * only an hour, so they are placed by counting from the home's midnight.
 */
import { ApiTemperature, TemperatureUnit } from '../../../base/temperature/temperature';
import { inHomeTimeZone } from '../../../base/time/date-time';
import { ZoneSetting } from '../../../core/zones/zone';
import {
  CallForHeat,
  ClimateReportData,
  HOUR,
  MINUTE,
  Period,
  Point,
  QUARTER_HOUR,
  RoomMetaData,
  Span,
  Stripe,
  StripeColor,
  StripeSetting,
  StripeType,
} from './climate-report-data';

interface TextSpan {
  from: string;
  to: string;
}
interface Intervals<T> {
  dataIntervals?: (TextSpan & { value: T })[];
}
interface Points<T> {
  dataPoints?: { timestamp: string; value: T }[];
}
interface Weather {
  state?: string;
  temperature?: ApiTemperature | null;
}
type Setting = ZoneSetting<ApiTemperature>;

/** As the backend sends it. */
export interface DayReport {
  interval: TextSpan;
  measuredData?: { insideTemperature?: Points<ApiTemperature>; humidity?: Points<number> };
  /**
   * Unlike the other intervals this list is required, since it is read without a fallback.
   */
  stripes: Required<Intervals<{ stripeType: StripeType; setting?: Setting | null }>>;
  settings?: Intervals<Setting>;
  callForHeat?: Intervals<CallForHeat>;
  acActivity?: Intervals<string>;
  hotWaterProduction?: Intervals<boolean>;
  /**
   * The slots are keyed by the hour on the home's clock, such as "20:00".
   */
  weather: { sunny?: Intervals<boolean>; condition?: Intervals<Weather>; slots: { slots: Record<string, Weather> } };
}

/**
 * Compared with the Celsius value whatever the home's unit, so that a stripe has the same colour
 * in both.
 */
const WARM_FROM_CELSIUS = 19;

/** The stripes of a room that follows its schedule take their colour from the setting. */
const STRIPES: Partial<Record<string, { icon: string; color?: StripeColor }>> = {
  HOME: { icon: 'home' },
  HOME_LOCATION_BASED_CONTROL_OFF: { icon: 'home-geolocation-off' },
  AWAY: { icon: 'away', color: '--stripe-away' },
  OVERLAY_ACTIVE: { icon: 'overlay', color: '--stripe-overlay' },
  OPEN_WINDOW_DETECTED: { icon: 'open-window', color: '--stripe-open-window' },
  MEASURING_DEVICE_DISCONNECTED: { icon: 'offline', color: '--stripe-offline' },
};

/**
 * Gives NaN for a text that is no date; only the interval of the report is checked for that.
 */
const getTimeStamp = (text: string): number => Date.parse(text);
const spanOf = ({ from, to }: TextSpan): Span => ({ from: getTimeStamp(from), to: getTimeStamp(to) });
const getStripeIcon = (type: StripeType): string | undefined => STRIPES[type]?.icon;

function getStripeColor(type: StripeType, setting: Setting | null | undefined): StripeColor | undefined {
  const known = STRIPES[type];
  // A fixed colour wins over the setting, and an unknown type ends here with undefined.
  if (!known || known.color) return known?.color;
  if (setting?.type === 'AIR_CONDITIONING') {
    if (setting.power === 'OFF') return '--stripe-offline';
    return setting.mode === 'HEAT' ? '--stripe-ac-heating' : '--stripe-ac';
  }
  // A missing setting or temperature counts as not warm. With the power on, 19 °C is warm and 18
  // °C is not.
  const isWarm = setting?.power === 'ON' && (setting.temperature?.celsius ?? 0) >= WARM_FROM_CELSIUS;
  return isWarm ? '--stripe-home-heating' : '--stripe-home';
}

/** Neighbours of one colour become one stripe, with the icon and type of the first. */
function combineAdjacentStripes(stripes: Stripe[]): Stripe[] {
  const combined: Stripe[] = [];
  for (const stripe of stripes) {
    const last = combined.at(-1);
    // Only colours are compared, so two unknown states merge as well. It is the copy pushed below
    // that grows, not the stripe passed in.
    if (last && last.color === stripe.color) last.to = stripe.to;
    else combined.push({ ...stripe });
  }
  return combined;
}

/** Breaks the line at the start of every period without a measuring device. */
function adjustSeriesForOfflinePeriods(series: Point[], stripes: Stripe[]): Point[] {
  const offline = stripes.filter(({ stripeType }) => stripeType === 'MEASURING_DEVICE_DISCONNECTED');
  // The sort is stable and the breaks are appended last, so a value measured at the same moment
  // stays before its break and still belongs to the line.
  return [...series, ...offline.map(({ from }): Point => [from, null])].sort(([a], [b]) => a - b);
}

function mapPLEXASettingToStripeSetting(setting: Setting, unit: TemperatureUnit): StripeSetting {
  const { type, power, mode, temperature } = setting;
  // The unit is also the name of the property to read. A setting without a temperature keeps it
  // undefined.
  return { type, power, mode, temperature: temperature?.[unit] };
}

function periodsOf<T>(intervals: Intervals<T> | undefined, active: T): Period[] | null {
  // Stays undefined when the list is missing, which becomes null below; a list without a match
  // becomes an empty one.
  const matching = intervals?.dataIntervals?.filter(({ value }) => value === active);
  return matching?.map(({ from, to }) => [getTimeStamp(from), getTimeStamp(to)]) ?? null;
}

/** Tells when the home's clocks show an hour, also on the days on which they are changed. */
function hoursOfDay({ from }: Span): (hour: number) => number {
  // Relies on the interval starting a quarter of an hour before the day.
  const midnight = from + QUARTER_HOUR;
  const offsetAt = (hour: number): number => inHomeTimeZone(midnight + hour * HOUR).getTimezoneOffset();
  const offset = offsetAt(0);
  // A conversion is slow, so the single hours are converted only on such a day.
  const changesClocks = offsetAt(24) !== offset;
  // The offset is in minutes and falls when clocks go forward. In Berlin in spring it goes from
  // -60 to -120, so 20:00 lies 60 minutes before midnight plus 20 hours.
  return (hour) => midnight + hour * HOUR + (changesClocks ? (offsetAt(hour) - offset) * MINUTE : 0);
}

/** Throws when the report lacks its interval, its stripes or its weather slots. */
export function toClimateReportData(report: DayReport, room: RoomMetaData, unit: TemperatureUnit): ClimateReportData {
  const { measuredData, weather } = report;
  const interval = spanOf(report.interval);
  // One unreadable end is enough to make the sum NaN.
  if (Number.isNaN(interval.from + interval.to)) throw new Error('The day report has no readable interval');
  const stripes = report.stripes.dataIntervals.map(({ value: { stripeType, setting }, ...span }) => ({
    ...spanOf(span),
    color: getStripeColor(stripeType, setting),
    icon: getStripeIcon(stripeType),
    stripeType,
  }));
  // Uses the stripes before they are merged, because merging can hide a missing device behind a
  // neighbour of the same colour and its break would be lost.
  const series = <T>(points: Points<T> | undefined, read: (value: T) => number): Point[] =>
    adjustSeriesForOfflinePeriods(
      points?.dataPoints?.map(({ timestamp, value }) => [getTimeStamp(timestamp), read(value)]) ?? [],
      stripes,
    );
  // What `read` returns is spread into the entry, so a plain value has to be wrapped in an object.
  const spans = <T, U>(intervals: Intervals<T> | undefined, read: (value: T) => U): (Span & U)[] =>
    intervals?.dataIntervals?.map((entry) => ({ ...spanOf(entry), ...read(entry.value) })) ?? [];
  // Made once for all slots, so the check for a clock change runs once per report.
  const timeOfHour = hoursOfDay(interval);

  return {
    roomName: room.name,
    roomDateCreated: room.dateCreated,
    roomType: room.type,
    interval,
    temperatureSeries: series(measuredData?.insideTemperature, (temperature) => temperature[unit]),
    humiditySeries: series(measuredData?.humidity, (fraction) => fraction),
    stripeSeries: combineAdjacentStripes(stripes),
    settingSeries: spans(report.settings, (setting) => ({ setting: mapPLEXASettingToStripeSetting(setting, unit) })),
    callForHeatSeries: spans(report.callForHeat, (value) => ({ value })),
    acActivitySeries: periodsOf(report.acActivity, 'ON'),
    hotWaterProduction: periodsOf(report.hotWaterProduction, true),
    sunnySeries: periodsOf(weather.sunny, true) ?? [],
    weatherConditionSeries: spans(weather.condition, (value) => ({
      value: { ...value, temperature: value.temperature?.[unit] },
    })),
    weatherSlots: Object.entries(weather.slots.slots).map(([key, { state, temperature }]) => ({
      timestamp: timeOfHour(Number(key.slice(0, 2))),
      weather: state,
      temperature: temperature?.[unit],
    })),
  };
}
