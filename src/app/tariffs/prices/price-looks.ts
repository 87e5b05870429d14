import { exactDecimals, formatFigure } from '../../base/format-number';
import { PriceCategory } from './data/prices';

/** A price without a category looks regular. The light colours are for prices that are only forecast. */
export const priceCategoryColor = (category: PriceCategory | undefined, isLight = false): string =>
  `var(--color-price-${category ?? 'regular'}${isLight ? '-light' : ''})`;

/** For a price written as text. A regular one keeps the colour of the text around it. */
export const priceFontColor = (category: PriceCategory | undefined): string | undefined =>
  category === 'cheap' || category === 'expensive' ? priceCategoryColor(category) : undefined;

/** Every price on tiles and charts: that of an hour with one decimal, that of a day without. */
export const priceText = (cents: number, decimals = 1): string => formatFigure(cents, exactDecimals(decimals));
