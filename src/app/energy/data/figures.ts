import { HomeCurrency, homeCurrency } from '../../base/currency';
import { Digits, formatFigure, formatToAvoidMinusZero } from '../../base/format-number';
import { LANGUAGE_LOCALES, Language, languageFromPath } from '../../base/languages';
import { celsiusToFahrenheit, homeTemperatureUnit } from '../../base/temperature/temperature';

export interface Currency extends Pick<HomeCurrency, 'id' | 'sign'> {
  /** The sign stands before the amount. */
  isLeading: boolean;
  locale: string;
}

export function currencyOf(country: string | null | undefined, language = languageFromPath()): Currency {
  const { id, sign } = homeCurrency(country);
  const isLeading = language === Language.en || language === Language.nl;
  return { id, sign, isLeading, locale: LANGUAGE_LOCALES[language] };
}

/** An amount in euros or pounds, not in cents: "€12.50", "12,50 €". */
export const formatCurrency = (amount: number, { id, locale }: Currency, digits: Digits = {}): string =>
  formatToAvoidMinusZero(amount, locale, { style: 'currency', currency: id, ...digits });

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

/** "120.5 kWh", "1 Unit". */
export const formatConsumption = (amount: number, unit: string | undefined): string =>
  `${formatFigure(amount)} ${formatUnitLabel(unit, { singularUnit: Math.abs(amount) === 1 })}`;

export const inHomeUnit = (celsius: number): number =>
  homeTemperatureUnit() === 'fahrenheit' ? celsiusToFahrenheit(celsius) : celsius;
