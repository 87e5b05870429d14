import { exactDecimals, formatFigure } from '../../base/format-number';
import { ConsumptionMonth, ConsumptionType, EnergyUnit } from '../../core/energy/consumption';
import { Currency, formatUnitLabel } from './figures';

/** How the figures of a month are counted and written. */
export interface Measure {
  showCurrency: boolean;
  /** The currency's sign, or the label of the energy unit. */
  unit: string;
  isCurrencySignLeading: boolean;
}

export const hasCosts = (month: ConsumptionMonth | null | undefined): boolean =>
  typeof month?.totalCostInCents === 'number';

/** A month without costs is shown as energy, also where costs are asked for. */
export function measureOf(
  month: ConsumptionMonth | null | undefined,
  type: ConsumptionType,
  energyUnit: EnergyUnit | undefined,
  currency: Currency,
): Measure {
  const showCurrency = type === 'costInCents' && hasCosts(month);
  return {
    showCurrency,
    unit: showCurrency ? currency.sign : formatUnitLabel(energyUnit),
    isCurrencySignLeading: showCurrency && currency.isLeading,
  };
}

/** In euros or pounds, or in the energy unit. The days of a forecast do not count. */
export function totalOf(month: ConsumptionMonth | null | undefined, { showCurrency }: Measure): number | undefined {
  const total = showCurrency ? month?.totalCostInCents : month?.totalConsumption;
  return typeof total === 'number' ? total / (showCurrency ? 100 : 1) : undefined;
}

/** The sum up to each day. A day without a figure adds nothing, so that money and energy are never added up. */
export function runningTotals(month: ConsumptionMonth, { showCurrency }: Measure): number[] {
  let sum = 0;
  return (month.consumptionPerDate ?? []).map((day) => {
    sum += (showCurrency ? day.costInCents : day.consumption) ?? 0;
    return showCurrency ? sum / 100 : sum;
  });
}

export const formatValue = (value: number, { showCurrency }: Measure): string =>
  formatFigure(value, showCurrency ? exactDecimals(2) : undefined);

/** "£12.50", "12,50€", "123.4 kWh". */
export function formatWithUnit(value: number, measure: Measure): string {
  const figure = formatValue(value, measure);
  if (!measure.showCurrency) return `${figure} ${measure.unit}`;
  return measure.isCurrencySignLeading ? measure.unit + figure : figure + measure.unit;
}
