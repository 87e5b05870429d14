import { LANGUAGE_LOCALES, languageFromPath } from './languages';

export type Digits = Pick<
  Intl.NumberFormatOptions,
  | 'minimumIntegerDigits'
  | 'minimumFractionDigits'
  | 'maximumFractionDigits'
  | 'minimumSignificantDigits'
  | 'maximumSignificantDigits'
>;

export const exactDecimals = (count: number): Digits => ({
  minimumFractionDigits: count,
  maximumFractionDigits: count,
});

const formats = new Map<string, Intl.NumberFormat>();

/** The number as the locale writes it. What rounds to zero has no minus sign, and what is no number is empty. */
export function formatToAvoidMinusZero(value: number, locale: string, options: Intl.NumberFormatOptions = {}): string {
  if (!Number.isFinite(value)) return '';
  // Making a format costs far more than using one, and a tooltip asks for one at every move of the finger.
  const key = JSON.stringify([locale, options]);
  const numbers = formats.get(key) ?? new Intl.NumberFormat(locale, options);
  formats.set(key, numbers);
  const text = numbers.format(value);
  return /[1-9]/.test(text) ? text : numbers.format(0);
}

/** A number as the interface language writes it, by default with up to two decimals. */
export const formatFigure = (value: number, digits: Digits = { maximumFractionDigits: 2 }): string =>
  formatToAvoidMinusZero(value, LANGUAGE_LOCALES[languageFromPath()], digits);

/** A value in percent with its sign, which some languages set apart: "12.5%", "12,5 %". */
export const formatPercent = (percent: number, maximumFractionDigits = 1): string =>
  formatToAvoidMinusZero(percent / 100, LANGUAGE_LOCALES[languageFromPath()], {
    style: 'percent',
    maximumFractionDigits,
  });

export const decimalSignOfLanguage = (): string => formatFigure(1.5)[1];

/** The number as it is put into a field: with the language's decimal sign and without thousands. */
export const toTyped = (value: number): string =>
  String(Number(value.toFixed(5))).replace('.', decimalSignOfLanguage());

/** A typed number without a sign. A keyboard offers the comma or the point, whatever the language, so both count. */
export const parseDecimal = (text: string): number | undefined =>
  /^(\d+[.,]?\d*|[.,]\d+)$/.test(text.trim()) ? Number(text.replace(',', '.')) : undefined;
