import { HomeCurrency, homeCurrency } from '../../base/currency';
import { LANGUAGE_LOCALES, Language, languageFromPath } from '../../base/languages';

export interface Currency extends Pick<HomeCurrency, 'id' | 'sign'> {
  /** The sign stands before the amount. */
  isLeading: boolean;
  locale: string;
}

export type Digits = Pick<
  Intl.NumberFormatOptions,
  | 'minimumIntegerDigits'
  | 'minimumFractionDigits'
  | 'maximumFractionDigits'
  | 'minimumSignificantDigits'
  | 'maximumSignificantDigits'
>;

export const TWO_DECIMALS: Digits = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

export function currencyOf(country: string | null | undefined, language = languageFromPath()): Currency {
  const { id, sign } = homeCurrency(country);
  const isLeading = language === Language.en || language === Language.nl;
  return { id, sign, isLeading, locale: LANGUAGE_LOCALES[language] };
}

const formats = new Map<string, Intl.NumberFormat>();

function format(value: number, locale: string, options: Intl.NumberFormatOptions): string {
  if (!Number.isFinite(value)) return '';
  // Making a format costs far more than using one, and a tooltip asks for one at every move of the finger.
  const key = JSON.stringify([locale, options]);
  const numbers = formats.get(key) ?? new Intl.NumberFormat(locale, options);
  formats.set(key, numbers);
  const text = numbers.format(value);
  // What rounds to zero has no minus sign.
  return /[1-9]/.test(text) ? text : numbers.format(0);
}

/** A number as the interface language writes it, by default with up to two decimals. */
export const formatFigure = (value: number, digits: Digits = { maximumFractionDigits: 2 }): string =>
  format(value, LANGUAGE_LOCALES[languageFromPath()], digits);

/** An amount in euros or pounds, not in cents: "€12.50", "12,50 €". */
export const formatCurrency = (amount: number, { id, locale }: Currency, digits: Digits = {}): string =>
  format(amount, locale, { style: 'currency', currency: id, ...digits });

export interface UnitLabelOptions {
  singularUnit?: boolean;
  applySpacingIfNecessary?: boolean;
}

export function formatUnitLabel(unit: string | null | undefined, options: UnitLabelOptions = {}): string {
  const space = options.applySpacingIfNecessary ? ' ' : '';
  if (unit === 'kwh' || unit === 'kWh') return `${space}kWh`;
  if (unit === 'm3') return `${space}m³`;
  return space + (options.singularUnit ? $localize`:Of consumption|:Unit` : $localize`:Of consumption|:Units`);
}
