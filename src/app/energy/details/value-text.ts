import { ConsumptionType, DayConsumption } from '../../core/energy/consumption';
import { Currency, formatConsumption, formatCurrency } from '../data/figures';

/** The cost or the consumption of a room or a purpose, with its unit. */
export function valueText(entry: DayConsumption, type: ConsumptionType, currency: Currency, unit?: string): string {
  const value = entry[type];
  if (typeof value !== 'number') return '–';
  if (type === 'costInCents') return formatCurrency(value / 100, currency);
  return formatConsumption(value, unit);
}
