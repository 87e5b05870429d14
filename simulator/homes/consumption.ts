import { chance } from './electricity.ts';
import { DAY } from './local-time.ts';

const CENTS_PER_KWH = 12.1;

const round = (value: number) => Math.round(value * 10) / 10;
const add = (values: (number | null)[]) => round(values.reduce<number>((sum, value) => sum + (value ?? 0), 0));

/** "2025-03" and some months later or earlier. */
export function shiftMonth(month: string, by: number): string {
  const [year, number] = month.split('-').map(Number);
  return new Date(Date.UTC(year, number - 1 + by, 1)).toISOString().slice(0, 7);
}

export function daysOf(month: string): string[] {
  const count = new Date(Date.parse(`${shiftMonth(month, 1)}-01`) - DAY).getUTCDate();
  return Array.from({ length: count }, (_, day) => `${month}-${String(day + 1).padStart(2, '0')}`);
}

/** What the heating of a home takes on a day, in kWh: most in January, next to nothing in July. */
function heatingOf(date: string): number {
  const dayOfYear = (Date.parse(date) - Date.parse(`${date.slice(0, 4)}-01-01`)) / DAY;
  const winter = (1 + Math.cos(((dayOfYear - 15) / 365) * 2 * Math.PI)) / 2;
  return round(3 + 68 * winter ** 2 * (0.8 + 0.4 * chance(date)));
}

const entry = (consumption: number | null) => ({
  consumption,
  costInCents: consumption === null ? null : round(consumption * CENTS_PER_KWH),
});

/** One month by the day; what lies ahead of today is not known yet. */
export function monthSeries(month: string, today: string) {
  const dates = daysOf(month);
  const consumptionPerDate = dates.map((date) => entry(date < today ? heatingOf(date) : null));
  return {
    startDate: dates[0],
    endDate: dates[dates.length - 1],
    period: { start: dates[0], end: dates.findLast((date) => date < today) ?? dates[0] },
    consumptionPerDate,
    totalConsumption: add(consumptionPerDate.map(({ consumption }) => consumption)),
    totalCostInCents: add(consumptionPerDate.map(({ costInCents }) => costInCents)),
    hasDomesticHotWater: false,
  };
}

export function monthAggregation(month: string, today: string) {
  const coming = daysOf(month).filter((date) => date >= today);
  return {
    requestedMonth: monthSeries(month, today),
    monthBefore: monthSeries(shiftMonth(month, -1), today),
    yearBefore: monthSeries(shiftMonth(month, -12), today),
    endOfMonthForecast: {
      startDate: coming[0] ?? null,
      consumptionPerDate: coming.map((date) => entry(heatingOf(date))),
    },
  };
}

/** How a month compares with another one over the days that both have. */
export function comparison(month: string, other: string, today: string, field: 'consumption' | 'costInCents') {
  const [own, before] = [month, other].map((name) => monthSeries(name, today).consumptionPerDate);
  const known = own.filter((day) => day[field] !== null).length;
  const [now, then] = [own, before].map((days) => add(days.slice(0, known).map((day) => day[field])));
  const percentage = then ? Math.round(((now - then) / then) * 100) : 0;
  return {
    percentage: Math.abs(percentage),
    trend: Math.abs(percentage) < 3 ? 'SIMILAR' : percentage > 0 ? 'INCREASE' : 'DECREASE',
    comparedToMonth: `${other}-01`,
  };
}
