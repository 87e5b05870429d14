import { HOT_WATER_KWH, heatingOn } from './heating-days.ts';
import { DAY } from './local-time.ts';
import type { Home, Open } from './model.ts';

const KWH_PER_UNIT: Record<string, number> = { kWh: 1, m3: 10.5, unit: 8 };
const REGIONAL_CENTS_PER_KWH = 12.1;
const ELECTRICITY_CENTS_PER_KWH = 28.4;
const HEAT_PUMP_EFFICIENCY = 3.8;

export const kwhPer = (unit: unknown): number => KWH_PER_UNIT[String(unit)] ?? 1;
export const tenths = (value: number): number => Math.round(value * 10) / 10;
export const sumOf = <T>(list: T[], valueOf: (item: T) => number): number =>
  list.reduce((sum, item) => sum + valueOf(item), 0);

/** "2025-03" and some months later or earlier. */
export function shiftMonth(month: string, by: number): string {
  const [year, number] = month.split('-').map(Number);
  return new Date(Date.UTC(year, number - 1 + by, 1)).toISOString().slice(0, 7);
}

export const shiftDay = (date: string, by: number): string =>
  new Date(Date.parse(date) + by * DAY).toISOString().slice(0, 10);

/** Both days belong to the list. */
export function daysBetween(from: string, to: string): string[] {
  return Array.from({ length: (Date.parse(to) - Date.parse(from)) / DAY + 1 }, (_, day) => shiftDay(from, day));
}

export const daysOf = (month: string): string[] =>
  daysBetween(`${month}-01`, shiftDay(`${shiftMonth(month, 1)}-01`, -1));

export const hasHotWater = (home: Home): boolean =>
  Boolean(home.hotWater ?? home.heatPump) || Object.values(home.rooms).some(({ type }) => type === 'HOT_WATER');

const dayOf = (date: unknown) => String(date).slice(0, 10);
const covers = ({ startDate, endDate }: Open, date: string) =>
  dayOf(startDate) <= date && (!endDate || date <= dayOf(endDate));
const billsOf = ({ energy }: Home) => (energy?.settings['dataSource'] === 'heatingBills' ? energy.heatingBills : []);

/** The stretches for which the residents have told what the home took: their bills, or from reading to reading. */
function meteredPeriods({ energy }: Home): Open[] {
  if (!energy || energy.settings['dataSource'] === 'heatingBills') return energy?.heatingBills ?? [];
  const readings = energy.readings.toSorted((one, other) => dayOf(one['date']).localeCompare(dayOf(other['date'])));
  return readings.slice(1).map((reading, index) => ({
    startDate: readings[index]['date'],
    endDate: shiftDay(dayOf(reading['date']), -1),
    consumption: Number(reading['reading']) - Number(readings[index]['reading']),
  }));
}

function centsPerKwh(home: Home, date: string): number {
  if (home.heatPump) return ELECTRICITY_CENTS_PER_KWH;
  const { settings, tariffs = [] } = home.energy ?? {};
  const bill = billsOf(home).find((entry) => covers(entry, date));
  if (bill) return Number(bill['unitPriceInCents']) / kwhPer(settings?.['consumptionUnit']);
  const tariff = tariffs.find((entry) => covers(entry, date));
  return tariff ? Number(tariff['tariffInCents']) / kwhPer(tariff['unit']) : REGIONAL_CENTS_PER_KWH;
}

/** The unit of a month's figures. What one of a bill's "units" stands for is known only where a bill covers the month. */
export function unitOf(home: Home, month: string) {
  const preferred = String(home.energy?.settings['preferredEnergyUnit'] ?? 'kWh');
  const isInPreferredUnit = preferred !== 'unit' || billsOf(home).some((bill) => covers(bill, `${month}-01`));
  return { unit: isInPreferredUnit ? preferred : 'kWh', isInPreferredUnit };
}

export interface Usage {
  consumption: number;
  costInCents: number | null;
  /** The part of both that went into hot water, from 0 to 1. */
  hotWaterShare: number;
}

/** What a home takes day by day. The estimate is scaled so that it adds up to what the residents have entered. */
export function usageOf(home: Home, unit: string): (date: string) => Usage {
  const hotWater = hasHotWater(home) ? HOT_WATER_KWH : 0;
  const estimate = (date: string) => (heatingOn(date) + hotWater) / (home.heatPump ? HEAT_PUMP_EFFICIENCY : 1);
  const periods = (home.heatPump ? [] : meteredPeriods(home)).map((period) => {
    const estimated = sumOf(daysBetween(dayOf(period['startDate']), dayOf(period['endDate'])), estimate);
    const metered = Number(period['consumption']) * kwhPer(home.energy?.settings['consumptionUnit']);
    return { period, scale: estimated ? metered / estimated : 1 };
  });
  return (date) => {
    const kwh = estimate(date) * (periods.find(({ period }) => covers(period, date))?.scale ?? 1);
    const consumption = tenths(kwh / kwhPer(unit));
    const hasCosts = home.energy?.gaps?.[date.slice(0, 7)] !== 'COSTS';
    return {
      consumption,
      costInCents: hasCosts ? Math.round(consumption * kwhPer(unit) * centsPerKwh(home, date)) : null,
      hotWaterShare: hotWater && hotWater / (heatingOn(date) + hotWater),
    };
  };
}

export const hasFigures = (home: Home, month: string): boolean =>
  month >= String(home.details['dateCreated']).slice(0, 7) && home.energy?.gaps?.[month] !== 'FIGURES';

export function totalOf(days: Usage[]): Usage {
  const consumption = tenths(sumOf(days, (day) => day.consumption));
  return {
    consumption,
    costInCents: days.some((day) => day.costInCents === null) ? null : sumOf(days, (day) => day.costInCents ?? 0),
    hotWaterShare: consumption && sumOf(days, (day) => day.consumption * day.hotWaterShare) / consumption,
  };
}

/** Divides a total by shares that add up to 1. Rounding the running sum lets the parts add up to the total exactly. */
export function divide({ consumption, costInCents }: Usage, shares: number[]) {
  const upTo = (count: number) => sumOf(shares.slice(0, count), (share) => share);
  const part = (total: number, index: number) => Math.round(total * upTo(index + 1)) - Math.round(total * upTo(index));
  return shares.map((_, index) => ({
    consumption: part(consumption * 10, index) / 10,
    costInCents: costInCents === null ? null : part(costInCents, index),
  }));
}
