/*
 * Checks the price levels, the step from a stored tariff to an edited one, and the reading of
 * typed prices.
 */
import { defaultTimeOfUseSchedule, flatSchedule, toEditedTariff, toPriceUiSchedule } from './price-schedule';
import { parsePrice } from './typed-price';

// The values lie on both sides of each limit, which itself belongs to the higher level.
it.each([
  [-2, 'PRICE_LOW'],
  [19.99, 'PRICE_LOW'],
  [20, 'PRICE_MEDIUM'],
  [39.99, 'PRICE_MEDIUM'],
  [40, 'PRICE_HIGH'],
])('shows %d ct as %s', (value, type) => {
  expect(toPriceUiSchedule(flatSchedule(value)).sunday).toMatchObject([{ id: '0', content: { type, value } }]);
});

it('keeps the price of a flat tariff, and the week of any other', () => {
  const schedule = flatSchedule(28);
  expect(toEditedTariff({ type: 'FLAT', schedule })).toMatchObject({
    flatPrice: '28',
    schedule: defaultTimeOfUseSchedule,
  });
  expect(toEditedTariff({ type: 'DYNAMIC', schedule })).toMatchObject({ type: 'DYNAMIC', schedule });
});

// Comma and point both mark decimals, so "1.000,5" is no price. As toBe tells -0 from 0, "-0" has
// to come back as plain 0.
it.each([
  ['28,5', 28.5],
  [' 28.125 ', 28.125],
  ['28,', 28],
  [',5', 0.5],
  ['−3,2', -3.2],
  ['-0', 0],
  ...['', '-', '1e2', '1.000,5', '1000', '28 ct'].map((text): [string, undefined] => [text, undefined]),
])('reads "%s" as %s', (text, price) => expect(parsePrice(text)).toBe(price));
