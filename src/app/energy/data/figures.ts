import { HomeCurrency, homeCurrency } from '../../base/currency';
import { Digits, formatFigure, formatToAvoidMinusZero } from '../../base/format-number';
import { LANGUAGE_LOCALES, Language, languageFromPath } from '../../base/languages';
import { celsiusToFahrenheit, homeTemperatureUnit } from '../../base/temperature/temperature';
import { EnergyUnit } from '../../core/energy/consumption';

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

/** What has no sign is only counted. */
const UNIT_SIGNS: Record<EnergyUnit | 'kwh', string | undefined> = {
  kWh: 'kWh',
  kwh: 'kWh',
  m3: 'm³',
  unit: undefined,
  other: undefined,
};

export function formatUnitLabel(unit: string | null | undefined, options: UnitLabelOptions = {}): string {
  const space = options.applySpacingIfNecessary ? ' ' : '';
  const counted = options.singularUnit ? $localize`:Of consumption|:Unit` : $localize`:Of consumption|:Units`;
  return space + (UNIT_SIGNS[unit as EnergyUnit] ?? counted);
}

/** "120.5 kWh", "1 Unit". */
export const formatConsumption = (amount: number, unit: string | undefined): string =>
  `${formatFigure(amount)} ${formatUnitLabel(unit, { singularUnit: Math.abs(amount) === 1 })}`;

export const inHomeUnit = (celsius: number): number =>
  homeTemperatureUnit() === 'fahrenheit' ? celsiusToFahrenheit(celsius) : celsius;
