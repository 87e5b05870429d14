/*
 * Tables of typed texts, days and periods are run through the pure functions behind the entry
 * forms and lists, and each row names the result it expects. The readings and periods are fixed
 * samples and today is passed in as a text, so the results do not hang on the real date.
 */
import { collidingPeriod, firstFreeDay, periodText, priceText, readingProblem, sortTariffs } from './entry-rules';
import { toTyped } from '../../../base/format-number';
import { parseAmount, parseCents } from './typed-number';

// "1,200" fits the pattern for marked thousands, so the decimal sign decides: 1200 with "." and
// 1.2 with ",". "1,200,300.25" is read with its commas as thousands even where the comma is the
// decimal sign, since it is no decimal otherwise. "0,125" and "1150,125" do not fit the pattern,
// so their mark is a decimal sign. The last text is one above the highest amount.
test.each<readonly [string, string, number | undefined]>([
  ['1150,5', '.', 1150.5],
  ['1150.5', ',', 1150.5],
  ['1,200', '.', 1200],
  ['1,200', ',', 1.2],
  ['1.200', ',', 1200],
  ['0,125', '.', 0.125],
  ['1150,125', '.', 1150.125],
  ['1.200,5', '.', 1200.5],
  ['1,200,300.25', ',', 1200300.25],
  ['1 200,5', ',', 1200.5],
  ['00120', '.', 120],
  ['0', '.', 0],
  ...['', '-5', '1e3', '1,2,3', '12 m', '100000000'].map((text) => [text, '.', undefined] as const),
])('the amount "%s" where the decimal sign is "%s": %s', (text, sign, amount) => {
  expect(parseAmount(text, sign)).toBe(amount);
});

test.each([
  ['0,07', 7],
  ['1,125', 112.5],
  ['0.12345', 12.345],
  ['0', undefined],
  ['1001', undefined],
])('the price "%s" is %s cents', (text, cents) => {
  expect(parseCents(text)).toBe(cents);
  // What an edit form shows for a stored price has to parse back to the same cents, or saving it
  // untouched would change the price.
  if (cents) expect(parseCents(toTyped(cents / 100))).toBe(cents);
});

test.each([
  ['2025-02-15', 1050, 'lessThanPrevious 1100.5'],
  ['2025-02-15', 1100.5, undefined],
  ['2025-02-15', 1200, undefined],
  ['2025-01-20', 1150, 'higherThanFollowing 1100.5'],
  ['2025-01-01', 0, undefined],
])('a reading on %s of %d: %s', (date, reading, text) => {
  // The days are out of order on purpose, so the neighbours are found only if the rule sorts
  // first. For 2025-02-15 they are 1100.5 and 1200, and both limits themselves are allowed.
  const stored = Object.entries({ '2025-01-10': 1000, '2025-03-01': 1200, '2025-02-01': 1100.5 });
  const others = stored.map(([day, value]) => ({ id: day, date: day, reading: value }));
  const problem = readingProblem(date, reading, others);
  expect(problem && `${problem.kind} ${problem.neighbour.reading}`).toBe(text);
});

describe('periods', () => {
  const spring = { startDate: '2024-01-01', endDate: '2024-03-31' };
  const running = { startDate: '2024-06-01' };
  const autumn = { startDate: '2023-10-01', endDate: '2023-12-31' };

  test.each([
    ['2024-04-01', '2024-05-31', undefined],
    ['2024-03-31', '2024-05-31', spring],
    ['2023-12-01', '2024-01-01', spring],
    ['2023-01-01', '2024-04-30', spring],
    ['2024-04-01', undefined, running],
    ['2030-01-01', '2030-01-02', running],
  ])('%s to %s collides with %j', (startDate, endDate, other) => {
    // toBe compares by identity, so the very object that was passed in has to come back, not a
    // copy.
    expect(collidingPeriod({ startDate, endDate }, [spring, running])).toBe(other);
  });

  test('the running tariff leads the list', () => {
    expect(sortTariffs([spring, running, autumn]).map(periodText)).toEqual([
      '01.06.24 - Present',
      '01.01.24 - 31.03.24',
      '01.10.23 - 31.12.23',
    ]);
    expect([priceText(3150, '€', 'm3'), priceText(12.345, '£', 'unit')]).toEqual(['31.50€/m³', '0.12345£/Unit']);
  });

  test('a new one starts after the last, unless that still runs', () => {
    // The last end, 2024-03-31, gives the next day. A running period ends at "9999", which is not
    // before today, and no periods have no end at all, so both give an empty text.
    const starts = [[spring, autumn], [spring, running], []].map((periods) => firstFreeDay(periods, '2025-03-15'));
    expect(starts).toEqual(['2024-04-01', '', '']);
  });
});
