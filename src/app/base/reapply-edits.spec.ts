/*
 * Lays edits of a tariff over a stored one, with price and unit as one group.
 */
import { reapplyEdits } from './reapply-edits';

const tariff = (price: number, unit: string, end = 'June') => ({ price, unit, end });
const known = tariff(12, 'kWh');

it.each([
  ['keeps what somebody else has changed', tariff(13, 'kWh'), tariff(12, 'kWh', 'May'), tariff(13, 'kWh', 'May')],
  ['takes fields that belong together as one', tariff(13, 'kWh'), tariff(121, 'm3', 'May'), tariff(13, 'kWh', 'May')],
  ['takes back what an attempt has stored', tariff(12, 'kWh', 'July'), tariff(15, 'kWh'), tariff(12, 'kWh', 'July')],
  ['takes back nothing else', tariff(12, 'kWh', 'July'), tariff(14, 'kWh', 'May'), tariff(14, 'kWh', 'July')],
])('%s', (_, edited, stored, expected) => {
  // A save of price 15 seemed to fail. Where 15 is stored, the user's 12 replaces it although it
  // equals the known price; a stored 14 matches no attempt and stays.
  const attempts = [tariff(15, 'kWh')];
  expect(reapplyEdits(edited, known, stored, { together: [['price', 'unit']], attempts })).toEqual(expected);
});
