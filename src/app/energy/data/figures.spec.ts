import { Language } from '../../base/languages';
import { currencyOf, formatCurrency, formatUnitLabel } from './figures';

it.each([
  ['JEY', Language.en, 12.5, {}, '£12.50', true],
  ['IRL', Language.fr, 12.5, {}, '12,50\u00a0€', false],
  ['NLD', Language.nl, 1234.5, { maximumSignificantDigits: 3 }, '€\u00a01.230', true],
  [undefined, Language.de, -0.001, {}, '0,00\u00a0€', false],
])('writes money of a home in %s in %s', (country, language, amount, digits, text, isLeading) => {
  const currency = currencyOf(country, language);
  expect([formatCurrency(amount, currency, digits), currency.isLeading]).toEqual([text, isLeading]);
});

it.each([
  ['kwh', {}, 'kWh'],
  ['m3', {}, 'm³'],
  ['unit', {}, 'Units'],
  [undefined, { singularUnit: true }, 'Unit'],
  ['kWh', { applySpacingIfNecessary: true }, ' kWh'],
])('labels the unit %s with %o', (unit, options, label) => expect(formatUnitLabel(unit, options)).toBe(label));
