import { languageFromPath } from '../../base/languages';

const withQuery = (address: string, query: Record<string, string>): string =>
  `${address}?${new URLSearchParams(query).toString()}`;

/** Pages outside the application that the home screen leads to. */
export const shopUrl = (): string =>
  withQuery('https://www.kivo.example/shop', {
    utm_source: 'kivoApp',
    utm_medium: '001',
    utm_campaign: 'hs_btn_get_kivo',
    utm_term: languageFromPath(),
  });

export const KALDERO_CUSTOMER_SERVICE = withQuery('https://www.kaldero.example/kundendienst', {
  utm_source: 'kivo_app',
  utm_medium: 'referral',
});

export const TORVELLA_HEAT_PUMPS = 'https://www.torvella.example/nevaria';
