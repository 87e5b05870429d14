import { chance } from './electricity.ts';
import { outsideTemperatureOn } from './heating-days.ts';

export interface Weather {
  state: string;
  celsius: number;
}

const WEDNESDAY = 3;

/** From a clear sky to the worst, for air above and around the freezing point. */
const MILD = ['SUN', 'SUN', 'CLOUDY_PARTLY', 'CLOUDY_PARTLY', 'CLOUDY_MOSTLY', 'CLOUDY', 'SCATTERED_RAIN', 'RAIN'];
const COLD = ['SUN', 'SUN', 'CLOUDY_PARTLY', 'CLOUDY_MOSTLY', 'FOGGY', 'SCATTERED_SNOW', 'RAIN_SNOW', 'SNOW'];
const AT_NIGHT: Record<string, string> = {
  SUN: 'NIGHT_CLEAR',
  CLOUDY_PARTLY: 'NIGHT_CLOUDY',
  CLOUDY_MOSTLY: 'NIGHT_CLOUDY',
};

const hoursOfDaylight = (date: string): number => 12.2 - 4 * Math.cos((new Date(date).getUTCMonth() + 0.8) / 1.91);

/** The weather of an hour. It is coldest at four, and in the cold season a clear Wednesday begins at exactly 0°. */
export function weatherOn(date: string, hour: number): Weather {
  const mean = outsideTemperatureOn(date);
  const isFrosty = new Date(date).getUTCDay() === WEDNESDAY && mean < 9;
  const celsius = mean - (isFrosty ? Math.abs(mean) : 3.5) * Math.cos(((hour - 4) / 12) * Math.PI);
  const clouds = (isFrosty ? 0 : 0.6 * chance(`${date} clouds`)) + 0.4 * chance(`${Math.floor(hour / 3)} sky ${date}`);
  const state = (celsius < 2 ? COLD : MILD)[Math.floor(clouds ** 1.6 * MILD.length)];
  const isNight = Math.abs(hour + 0.5 - 12.5) > hoursOfDaylight(date) / 2;
  return { state: (isNight && AT_NIGHT[state]) || state, celsius };
}
