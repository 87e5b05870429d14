/*
 * Invents consumption so that a graph can be drawn without real data. The series holds the current
 * month, the one before and the same month a year earlier, each with its own factor, which sets
 * the height of the curve and also shifts its wave. Nothing is random, so the same day and factor
 * give the same figures.
 */
import { endOfMonth, getDaysInMonth, isSameMonth, startOfMonth, subMonths, subYears } from 'date-fns';
import { DateTime, now } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { ConsumptionMonth } from '../../core/energy/consumption';
import { SeriesConsumptionData } from '../data/month-series';

const CENTS_PER_UNIT = 110;

/** Invented figures for all days of the month that contains `day`. */
export function buildSampleConsumptionMonth(day: DateTime, factor: number): ConsumptionMonth {
  const days = Array.from({ length: getDaysInMonth(day) }, (_, index) => {
    // With factor 1 the first day gives 4 + 1.4 * sin(20), about 5.28, and so 581 cents. Values
    // stay between 2.6 and 5.4 times the factor.
    const consumption = factor * (4 + 1.4 * Math.sin(index / 2.6 + factor * 20));
    return { consumption, costInCents: Math.round(consumption * CENTS_PER_UNIT) };
  });
  const asText = (date: Date) => formattedDate(date, 'YYYY-MM-DD');
  const [startDate, endDate] = [asText(startOfMonth(day)), asText(endOfMonth(day))];
  return {
    consumptionPerDate: days,
    startDate,
    endDate,
    totalConsumption: days.reduce((sum, { consumption }) => sum + consumption, 0),
    totalCostInCents: days.reduce((sum, { costInCents }) => sum + costInCents, 0),
    period: { start: startDate, end: isSameMonth(day, now()) ? asText(day) : endDate },
    hasDomesticHotWater: false,
  };
}

/** For the graph while it loads, and under the teaser's lock. */
export function sampleSeries(today = now()): SeriesConsumptionData {
  return {
    current: buildSampleConsumptionMonth(today, 1),
    previous: buildSampleConsumptionMonth(subMonths(today, 1), 1.1),
    lastYear: buildSampleConsumptionMonth(subYears(today, 1), 1.2),
  };
}
