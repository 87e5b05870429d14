import { isNumber } from '../../../base/values';
import { areaPath, linePath } from '../../../ui-kit/charts/chart-paths';
import { Period, Span } from '../data/climate-report-data';
import { getWeatherIcon, humidityFormat, temperatureFormat, timeFormat } from './climate-formats';
import { AxisRange, Plot, inPixels, pointsWithin, valuesOf } from './climate-scales';

const ticksOf = ({ tick1, tick2 }: AxisRange): number[] => [tick1, tick2];

/** The space between a stretch of the temperature line and a height, which is the plot's bottom if none is given. */
const temperatureArea = ({ data, x, yTemperature, height }: Plot, span: Span, base = height): string =>
  areaPath(inPixels(pointsWithin(data.temperatureSeries, span), x, yTemperature), base);

/** The two veils over a stripe's stretch: below the temperature line, and from there up to the highest label. */
export function highlightAreas(plot: Plot, stripe: Span): { below: string; above: string } {
  const top = plot.yTemperature(plot.axisRangeYTemperature.tick2);
  return { below: temperatureArea(plot, stripe), above: temperatureArea(plot, stripe, top) };
}

export const humidityLine = ({ data, x, yHumidity }: Plot): string =>
  linePath(inPixels(data.humiditySeries, x, yHumidity));

export const callForHeatAreas = (plot: Plot): { path: string; fill: string }[] =>
  plot.data.callForHeatSeries
    .filter(({ value }) => value !== 'NONE')
    .map((span) => ({ path: temperatureArea(plot, span), fill: `var(--heat-request-${span.value.toLowerCase()})` }));

export const acAreas = (plot: Plot): string[] =>
  (plot.data.acActivitySeries ?? []).map(([from, to]) => temperatureArea(plot, { from, to }));

export type Drawing = ReturnType<typeof drawChart>;

/** What the chart shows of a day, in pixels. The outlines that have a switch are drawn apart, once it is on. */
export function drawChart(plot: Plot) {
  const { data, layout, height, x, yTemperature, yHumidity, axisRangeYTemperature, axisRangeYHumidity } = plot;
  const temperatures = inPixels(data.temperatureSeries, x, yTemperature);
  const humidityMiddle = yHumidity((axisRangeYHumidity.tick1 + axisRangeYHumidity.tick2) / 2);
  const band = ([from, to]: Period) => ({ x: x(from), width: x(to) - x(from), middle: (x(from) + x(to)) / 2 });

  return {
    // Hot water measures nothing, also while it is online.
    isEmpty:
      data.roomType !== 'HOT_WATER' &&
      ![data.temperatureSeries, data.humiditySeries].some((series) => valuesOf(series).length),
    missingDataY: humidityMiddle,
    temperatureLine: linePath(temperatures),
    defaultArea: areaPath(temperatures, height),
    temperatureLabels: (data.temperatureSeries.length ? ticksOf(axisRangeYTemperature) : []).map((tick) => ({
      y: yTemperature(tick) - layout.yAxisTickOffset,
      text: temperatureFormat(tick),
    })),
    humidityLabels: (data.humiditySeries.length ? ticksOf(axisRangeYHumidity) : []).map((tick) => ({
      y: yHumidity(tick) + layout.yAxisTickOffset,
      text: humidityFormat(tick),
    })),
    gridLines: [yHumidity(axisRangeYHumidity.tick2), humidityMiddle, yHumidity(axisRangeYHumidity.tick1)],
    stripes: data.stripeSeries.map(({ from, to, color = '--stripe-offline', icon }) => {
      const place = band([from, to]);
      return { ...place, color, icon, carriesIcon: place.width > layout.stripeHeight };
    }),
    slots: data.weatherSlots.map(({ timestamp, weather, temperature }) => ({
      x: x(timestamp),
      time: timeFormat(timestamp),
      icon: getWeatherIcon(weather),
      temperature: isNumber(temperature) ? temperatureFormat(temperature) : '',
    })),
    sunnyBands: data.sunnySeries.map(band),
    hotWaterBands: (data.hotWaterProduction ?? []).map(band),
  };
}
