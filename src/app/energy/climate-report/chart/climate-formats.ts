/*
 * Turns the raw values of a climate report into what the chart, its tooltip and the spoken text
 * display: icon names and addresses, temperatures, percentages and clock times.
 */
import { exactDecimals, formatFigure, formatPercent } from '../../../base/format-number';
import { formattedDate } from '../../../base/time/format-date';

const WEATHER_ICONS: Partial<Record<string, string>> = {
  WIND: 'windy',
  THUNDERSTORM: 'thunderstorm',
  SUN: 'sunny',
  RAIN: 'rainy',
  SCATTERED_RAIN: 'rainy-scattered',
  SNOW: 'snow',
  SCATTERED_SNOW: 'snow-scattered',
  RAIN_SNOW: 'rain-snow',
  SCATTERED_RAIN_SNOW: 'rain-snow-scattered',
  HAIL: 'hail',
  RAIN_HAIL: 'hail-rain',
  NIGHT_CLOUDY: 'night-cloudy',
  NIGHT_CLEAR: 'night-clear',
  FREEZING: 'freezing',
  FOGGY: 'foggy',
  DRIZZLE: 'drizzle',
  CLOUDY: 'cloudy',
  CLOUDY_PARTLY: 'cloudy-partly',
  CLOUDY_MOSTLY: 'cloudy-mostly',
};

/**
 * An absent state and one that the table lacks both give undefined, so callers must cope without
 * an icon.
 */
export const getWeatherIcon = (state: string | undefined): string | undefined => WEATHER_ICONS[state ?? ''];

/** For a `<use>` element, in which the picture takes the text colour. */
export const iconAddress = (name: string): string => `assets/images/climate-report/${name}.svg#icon`;

/**
 * The number of decimals is exact: 21 with one decimal reads 21.0°.
 */
export const temperatureFormat = (value: number, decimals = 0): string =>
  `${formatFigure(value, exactDecimals(decimals))}°`;

/**
 * Takes a fraction, not a percentage: 0.56 becomes 56%.
 */
export const humidityFormat = (fraction: number): string => formatPercent(fraction * 100, 0);

export const timeFormat = (time: number): string => formattedDate(time, 'HH:mm');
