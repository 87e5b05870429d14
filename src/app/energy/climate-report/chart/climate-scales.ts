import { isNumber, roundToDecimals } from '../../../base/values';
import { LinearScale, linearScale } from '../../../ui-kit/charts/linear-scale';
import { ClimateReportData, HOUR, Point, Span } from '../data/climate-report-data';
import { ClimateReportLayout } from './climate-report-layout';

export interface Size {
  width: number;
  height: number;
}

/** The ends of a value scale, and the two values that it labels. */
export interface AxisRange {
  min: number;
  max: number;
  tick1: number;
  tick2: number;
}

/** A day on a drawing area. */
export interface Plot extends Size {
  data: ClimateReportData;
  layout: ClimateReportLayout;
  x: LinearScale;
  yTemperature: LinearScale;
  yHumidity: LinearScale;
  axisRangeYTemperature: AxisRange;
  axisRangeYHumidity: AxisRange;
}

const DAY_WITH_MARGINS = 24.5 * HOUR;
const SMALLEST_SPAN = 3;
/** The paddings are reckoned against the height without this part of it. */
const RESERVED_HEIGHT = 90;

export const valuesOf = (series: Point[]): number[] => series.map(([, value]) => value).filter(isNumber);

/** Labels are whole steps: `steps` is 1 for degrees and 100 for the hundredths of humidity. */
function axisRange(series: Point[], steps: number, height: number, layout: ClimateReportLayout): AxisRange {
  // Without rounding 0.29 would count as 28.999… hundredths.
  const values = valuesOf(series).map((value) => roundToDecimals(value * steps, 6));
  if (!values.length) return { min: 0, max: 33 / steps, tick1: 10 / steps, tick2: 30 / steps };
  const [lowest, highest] = [Math.floor(Math.min(...values)), Math.ceil(Math.max(...values))];
  const widening = highest - lowest < SMALLEST_SPAN ? 1 : 0;
  const [tick1, tick2] = [(lowest - widening) / steps, (highest + widening) / steps];
  const perPixel = (tick2 - tick1) / Math.max(1, height - RESERVED_HEIGHT);
  return { min: tick1 - layout.paddingBottom * perPixel, max: tick2 + layout.paddingTop * perPixel, tick1, tick2 };
}

export function plotOf(data: ClimateReportData, { width, height }: Size, layout: ClimateReportLayout): Plot {
  const { from, to } = data.interval;
  const axisRangeYTemperature = axisRange(data.temperatureSeries, 1, height, layout);
  const axisRangeYHumidity = axisRange(data.humiditySeries, 100, height, layout);
  const y = ({ min, max }: AxisRange): LinearScale => linearScale([min, max], [height, layout.weatherAreaHeight]);
  return {
    data,
    layout,
    width,
    height,
    // The day on which the clocks go back is an hour longer.
    x: linearScale([from, Math.max(to, from + DAY_WITH_MARGINS)], [0, width], true),
    yTemperature: y(axisRangeYTemperature),
    yHumidity: y(axisRangeYHumidity),
    axisRangeYTemperature,
    axisRangeYHumidity,
  };
}

/** The value on the line at that time; none after its end and in its gaps. */
export function interpolateValue(series: Point[], time: number): number | null {
  const index = series.findIndex(([at]) => at >= time);
  if (index < 0) return null;
  const [nextTime, next] = series[index];
  if (index === 0 || nextTime === time) return next;
  const [lastTime, last] = series[index - 1];
  return last === null || next === null ? null : last + ((next - last) * (time - lastTime)) / (nextTime - lastTime);
}

/** The piece of a line from one time to another, with a point of its own at each end that has a value. */
export function pointsWithin(series: Point[], { from, to }: Span): Point[] {
  const inside = series.filter(([time]) => from <= time && time <= to);
  const end = (time: number): Point[] => {
    const value = interpolateValue(series, time);
    return value === null || inside.some(([at]) => at === time) ? [] : [[time, value]];
  };
  return [...end(from), ...inside, ...end(to)];
}

export const inPixels = (series: Point[], x: LinearScale, y: LinearScale) =>
  series.map(([time, value]) => ({ x: x(time), y: value === null ? null : y(value) }));
