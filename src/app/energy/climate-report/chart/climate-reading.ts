/*
 * Answers what the chart shows at one moment. The raw day and a time go into a reading, which
 * holds both the numbers and their finished texts. From that reading come the sentence for screen
 * readers and the pixel positions of the focus marks, so the tooltip and the spoken text cannot
 * disagree. Everything here is a pure function without shared state.
 */
import { isNumber } from '../../../base/values';
import { AcMode } from '../../../core/zones/zone';
import {
  CallForHeat,
  ClimateReportData,
  Period,
  Point,
  Span,
  Stripe,
  StripeSetting,
  StripeType,
} from '../data/climate-report-data';
import { getWeatherIcon, humidityFormat, temperatureFormat, timeFormat } from './climate-formats';
import { Plot, interpolateValue } from './climate-scales';

const TOOLTIP_WIDTH = 146;
const MISSING = $localize`:A value that was not measured:N/A`;
/**
 * The position in this list is the level that is read out, from 0 for NONE to 3 for HIGH, so the
 * order matters.
 */
const HEAT_LEVELS: CallForHeat[] = ['NONE', 'LOW', 'MEDIUM', 'HIGH'];

/** The modes of an air conditioning that keep no temperature. */
const MODE_NAMES: Partial<Record<AcMode, string>> = {
  DRY: $localize`:Mode of an air conditioning, as short as can be:DRY`,
  FAN: $localize`:Mode of an air conditioning, as short as can be:FAN`,
  AUTO: $localize`:Mode of an air conditioning, as short as can be:AUTO`,
};

/**
 * States without an entry, such as HOME, add nothing to the spoken text.
 */
const STATE_NAMES: Partial<Record<StripeType, string>> = {
  AWAY: $localize`Away`,
  OVERLAY_ACTIVE: $localize`Manual control`,
  OPEN_WINDOW_DETECTED: $localize`Window open`,
  MEASURING_DEVICE_DISCONNECTED: $localize`Offline`,
};

const isOffline = ({ stripeType }: Stripe): boolean => stripeType === 'MEASURING_DEVICE_DISCONNECTED';

function getTooltipText(stripe: Stripe, { type, power, mode, temperature }: StripeSetting): string {
  // The order of these tests decides. Offline hides any setting, and a mode with a name of its own
  // wins over a temperature, so DRY at 22 reads DRY. COOL has no such name and falls through to
  // 22.0°.
  if (isOffline(stripe)) return $localize`Offline`;
  const modeName = type === 'AIR_CONDITIONING' && power === 'ON' && mode && MODE_NAMES[mode];
  if (modeName) return modeName;
  if (isNumber(temperature)) return temperatureFormat(temperature, 1);
  if (type !== 'HOT_WATER') return $localize`Off`;
  return power === 'ON' ? $localize`:Hot water|:On` : $localize`:Hot water|:Off`;
}

function getTooltipIcon(stripe: Stripe, { type, power, mode }: StripeSetting): string {
  if (isOffline(stripe)) return 'offline';
  if (type !== 'AIR_CONDITIONING') return 'temperature';
  // The mode in lower case is the icon's name, as COOL gives cool. Without a mode the general
  // temperature icon is used.
  return power === 'OFF' ? 'power-off' : (mode?.toLowerCase() ?? 'temperature');
}

export type Reading = ReturnType<typeof readingAt>;

/** What held in the room and outside at one time of the day. */
export function readingAt(data: ClimateReportData, time: number) {
  // The keys stop exactly where one stretch ends and the next begins, and the one that begins counts there.
  const covers = ({ from, to }: Span): boolean => from <= time && time <= to;
  // Here the end is excluded, so a period from 8:00 to 9:00 is over at 9:00 sharp. A missing
  // series counts as no activity.
  const during = (periods: Period[] | null): boolean => !!periods?.some(([from, to]) => from <= time && time < to);
  // At a shared boundary both stretches cover the time, and findLast takes the later one. This
  // relies on the series being in order of time. The included end also keeps the last moment of
  // the day covered.
  const stripe = data.stripeSeries.findLast(covers);
  const setting = data.settingSeries.findLast(covers)?.setting;
  const callForHeat = data.callForHeatSeries.findLast(covers)?.value;
  const outside = data.weatherConditionSeries.findLast(covers)?.value;
  // Devices report every few minutes, and until the next report their latest value holds.
  const measured = (series: Point[]) => interpolateValue(series, Math.min(time, series.at(-1)?.[0] ?? time));
  // With a last report at 14:50, a reading at 15:00 is taken at 14:50. A null in that report stays
  // null, and an empty series leaves the time as it is.
  const temperature = measured(data.temperatureSeries);
  const humidity = measured(data.humiditySeries);
  return {
    time,
    stripe,
    temperature,
    humidity,
    callForHeat,
    color: stripe?.color ?? '--stripe-offline',
    timeText: timeFormat(time),
    temperatureText: temperature === null ? MISSING : temperatureFormat(temperature, 1),
    humidityText: humidity === null ? MISSING : humidityFormat(humidity),
    callForHeatIcon: callForHeat && `heat-request-${callForHeat === 'NONE' ? 'off' : callForHeat.toLowerCase()}`,
    setting: stripe && setting && { text: getTooltipText(stripe, setting), icon: getTooltipIcon(stripe, setting) },
    outsideIcon: getWeatherIcon(outside?.state),
    outsideText: isNumber(outside?.temperature) ? temperatureFormat(outside.temperature) : '',
    isSunny: during(data.sunnySeries),
    isAcActive: during(data.acActivitySeries),
    makesHotWater: during(data.hotWaterProduction),
  };
}

/** For a screen reader: the tooltip, and what the colours and layers show. */
export function spokenReading(reading: Reading): string {
  const { stripe, setting, callForHeat, temperatureText, humidityText, outsideText } = reading;
  // Conditions that do not hold leave false, undefined or an empty text in the list. The
  // measurements are compared with null so that a value of 0 is still spoken.
  const phrases = [
    reading.timeText,
    reading.temperature !== null && $localize`Inside ${temperatureText}:temperature:`,
    reading.humidity !== null && $localize`Humidity ${humidityText}:percentage:`,
    stripe && STATE_NAMES[stripe.stripeType],
    stripe && !isOffline(stripe) && setting && $localize`Setting: ${setting.text}:setting:`,
    callForHeat && $localize`Heat request. ${HEAT_LEVELS.indexOf(callForHeat)}:level: of 3`,
    reading.isAcActive && $localize`Air conditioning activity`,
    reading.makesHotWater && $localize`Hot water production`,
    outsideText && $localize`Outside ${outsideText}:temperature:`,
    reading.isSunny && $localize`Sunshine`,
  ];
  return phrases.filter(Boolean).join('; ');
}

/** Where the crosshair, the markers and the tooltip of a reading stand, in pixels, and which stripe it highlights. */
export function focusMarks(plot: Plot, { time, stripe, setting, temperature, humidity }: Reading) {
  // The tooltip is centred on the crosshair and then pushed inside the plot. In a plot 300 wide, a
  // crosshair at 280 wants 207 and gets 154. The limit at 0 is applied last, so a plot narrower
  // than the tooltip still starts at its left edge. The highlighted stripe is found by identity,
  // which requires a reading of the same day's data; its index can be 0, so test it for undefined.
  const x = plot.x(time);
  return {
    x,
    temperatureY: temperature === null ? null : plot.yTemperature(temperature),
    humidityY: humidity === null ? null : plot.yHumidity(humidity),
    tooltipLeft: Math.max(0, Math.min(x - TOOLTIP_WIDTH / 2, plot.width - TOOLTIP_WIDTH)),
    highlighted: stripe && setting && plot.data.stripeSeries.indexOf(stripe),
  };
}
