import { Home } from '../core/home/home';

export const TARIFF_OFFER_PAGE = 'https://www.kivo.example/electricity-tariffs';

/** What the shown price includes: our help centre explains it for Germany, the supplier for other countries. */
export const supportLinkForHome = ({ address }: Home): string =>
  address?.country === 'DEU'
    ? 'https://help.kivo.example/articles/electricity-price'
    : 'https://help.kelbrix.example/articles/price-display';
