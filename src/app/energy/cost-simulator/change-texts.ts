/*
 * Formats changes of consumption and cost with a plus for increases, decided after rounding: 0.4
 * gets no sign, 0.5 gets one.
 */
import { Currency, formatConsumption, formatCurrency } from '../data/figures';

const plus = (rounded: number): string => (rounded > 0 ? '+' : '');

export function consumptionChange(change: number, unit: string | undefined): string {
  const whole = Math.round(change);
  return plus(whole) + formatConsumption(whole, unit);
}

export const costChange = (cents: number, currency: Currency): string =>
  plus(Math.round(cents)) + formatCurrency(cents / 100, currency);
