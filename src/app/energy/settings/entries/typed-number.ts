import { decimalSignOfLanguage, parseDecimal, toTyped } from '../../../base/format-number';
import { toCents } from './entry-rules';

const MAX_AMOUNT = 99_999_999;
const MAX_PRICE = 1000;

/**
 * A reading or a consumption, which may be copied from a bill with its thousands marked. Only "1,200" and its like can
 * be read both ways; they mean what they mean in the language.
 */
export function parseAmount(typed: string, decimalSign = decimalSignOfLanguage()): number | undefined {
  const text = typed.replace(/\s/g, '');
  const [, mark] = /^[1-9]\d{0,2}([.,])\d{3}(?:\1\d{3})*(?:(?!\1)[.,]\d*)?$/.exec(text) ?? [];
  const hasThousands = mark && (mark !== decimalSign || parseDecimal(text) === undefined);
  const amount = parseDecimal(hasThousands ? text.replaceAll(mark, '') : text);
  return amount !== undefined && amount <= MAX_AMOUNT ? amount : undefined;
}

/** The cents of a price that was typed in euros or pounds. */
export function parseCents(typed: string): number | undefined {
  const price = parseDecimal(typed) ?? 0;
  return (price <= MAX_PRICE && toCents(price)) || undefined;
}

export const PRICE_PLACEHOLDER = toTyped(0.12);

/** What to tell of a typed text that gave no number. An empty field needs no words. */
export const amountProblem = (typed: string, amount: number | undefined): string =>
  typed && amount === undefined ? $localize`Enter a number, such as ${toTyped(1250.5)}:example:.` : '';

export const priceProblem = (typed: string): string =>
  typed && !parseCents(typed) ? $localize`Enter the price of one unit, such as ${PRICE_PLACEHOLDER}:example:.` : '';
