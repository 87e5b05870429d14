/*
 * Builds the monthly savings report of a home and serves the banners and advice about energy. The
 * report is computed from the days of heating on every request and nothing of it is stored, while
 * dismissing a banner or the advice changes the home's energy data. Both halves ask whether a
 * heated room detects open windows: the report then gains a part, and the advice falls away.
 */
import { daysOf, hasFigures, sumOf } from '../homes/consumption.ts';
import { chance } from '../homes/electricity.ts';
import { awayHoursOn, heatingOn } from '../homes/heating-days.ts';
import { localDate } from '../homes/local-time.ts';
import { roomsInOrder, type Home } from '../homes/model.ts';
import type { Api } from '../http/api.ts';
import { found } from '../http/refusal.ts';

/** A month with fewer days of heating saves too little to tell. */
const LEAST_HEATING_DAYS = 10;

const detectsOpenWindows = (home: Home) =>
  roomsInOrder(home).some(({ type, openWindowDetection }) => type === 'HEATING' && openWindowDetection.enabled);

/** What saved energy in a month that is over. Only days of heating count, and the parts add up to the total. */
export function savingsReport(home: Home, month: string, today: string) {
  // Months written as YYYY-MM sort as text, so the comparison leaves out the current month and
  // later ones. Returning nothing makes the route answer 404.
  if (!/^\d{4}-(0[1-9]|1[0-2])$/.test(month) || month >= today.slice(0, 7) || !hasFigures(home, month)) return;
  const days = daysOf(month).filter((date) => heatingOn(date) > 0);
  if (days.length < LEAST_HEATING_DAYS) return { yearMonth: month, totalSavingsInPercent: 0 };

  const counted = (what: string, most: number) => sumOf(days, (date) => Math.round(most * chance(`${date} ${what}`)));
  // Turns a month's total into a daily mean before weighting it: 60 hours of sunshine over 30 days
  // is 2 a day, times 1.2 is 2.4, so 2 percent. The minimum of heating days above rules out a
  // division by zero.
  const percent = (perMonth: number, weight: number) => Math.round((perMonth / days.length) * weight);
  const [away, sunshine, windows] = [sumOf(days, awayHoursOn), counted('sun', 5), counted('window', 1)];
  const parts = {
    smartSchedule: { hours: days.length * 8, savingsInPercent: 8 },
    geofencing: { hours: away, savingsInPercent: percent(away, 100 / 48) },
    weatherAdaptation: { hours: sunshine, savingsInPercent: percent(sunshine, 1.2) },
    ...(detectsOpenWindows(home) && { openWindowDetection: { times: windows, savingsInPercent: percent(windows, 4) } }),
  };
  // A draw of 0.5 gives 54, hence a reduction of 8; value and reduction together stay at 62.
  const to = 52 + 4 * chance(`${month} flow`);
  // The total adds the parts after rounding, so it matches what is listed. The flow temperature
  // has no percentage and stays out of the sum.
  return {
    yearMonth: month,
    totalSavingsInPercent: sumOf(Object.values(parts), ({ savingsInPercent }) => savingsInPercent),
    ...parts,
    ...(!home.heatPump && {
      flowTemperatureOptimization: { reduction: { value: 62 - to }, from: { value: 62 }, to: { value: to } },
    }),
  };
}

/** The savings report of each month, and the average that the subscription page quotes. */
export function savings(api: Api): void {
  api.get('/savings', () => ({ averageSavingsPercentage: 22 }));
  api.get('/:month', ({ home, params: { month }, now, reply }) => {
    const report = savingsReport(home, month, localDate(now, home.details.dateTimeZone));
    if (report) return report;
    reply.code(404);
    return { error: `Home ID: ${home.details.id}, year month: ${month} not available` };
  });
}

/** The banners that the energy backend has for the home screen. */
export function energyBanners(api: Api): void {
  // A name that is not among the banners leaves the list as it was.
  const dismiss = (home: Home, name: string | undefined) => {
    const energy = found(home.energy, 'energy data');
    energy.banners = energy.banners.filter((banner) => banner !== name);
  };
  api.get('/banners', ({ home }) => ({ bannersToShow: home.energy?.banners ?? [] }));
  api.post('/banners/dismiss', 'any', ({ home, query }) => dismiss(home, query['banner']));
  api.post('/readingsBannerDismissal', 'any', ({ home }) => dismiss(home, 'readingsAreDue'));
  api.get('/savingsAdvice', ({ home }) => (detectsOpenWindows(home) ? {} : (home.energy?.savingsAdvice ?? {})));
  api.post('/savingsAdvice/dismissBanner', 'any', ({ home }) => {
    found(home.energy, 'energy data').savingsAdvice = null;
  });
}
