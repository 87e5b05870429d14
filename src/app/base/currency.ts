export interface HomeCurrency {
  id: 'EUR' | 'GBP';
  sign: '€' | '£';
  /** The hundredth part, in which energy prices are given. */
  decimal: { short: 'ct' | 'p'; full: string };
}

const POUND_COUNTRIES = ['GBR', 'JEY', 'GGY'];

/** The money of a home, by the three-letter code of its country. */
export const homeCurrency = (country: string | null | undefined): HomeCurrency =>
  POUND_COUNTRIES.includes(country ?? '')
    ? { id: 'GBP', sign: '£', decimal: { short: 'p', full: $localize`Pence` } }
    : { id: 'EUR', sign: '€', decimal: { short: 'ct', full: $localize`Cents` } };
