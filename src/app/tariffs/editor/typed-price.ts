import { formatFigure } from '../../base/format-number';

/** Below 1000 and with at most three decimals, so that a comma or a point can only be the decimal sign. */
const PRICE = /^-?(\d{1,3}([.,]\d{0,3})?|[.,]\d{1,3})$/;

export function parsePrice(text: string): number | undefined {
  const typed = text.trim().replace('−', '-');
  // Adding zero turns "-0" into 0.
  return PRICE.test(typed) ? Number(typed.replace(',', '.')) + 0 : undefined;
}

export const priceAsTyped = (price: number | undefined): string =>
  price === undefined ? '' : formatFigure(price, { maximumFractionDigits: 3 });
