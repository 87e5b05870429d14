import { formatFigure, parseDecimal } from '../../base/format-number';

/** Below 1000 and with at most three decimals, so that a comma or a point can only be the decimal sign. */
const PRICE = /^([-−]?)(\d{0,3}([.,]\d{0,3})?)$/;

export function parsePrice(text: string): number | undefined {
  const [, minus, digits = ''] = PRICE.exec(text.trim()) ?? [];
  const price = parseDecimal(digits);
  return price && minus ? -price : price;
}

export const priceAsTyped = (price: number | undefined): string =>
  price === undefined ? '' : formatFigure(price, { maximumFractionDigits: 3 });
