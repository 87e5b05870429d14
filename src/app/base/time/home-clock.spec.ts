/*
 * Checks that the home's day runs between its own midnights, even when it has 23 or 25 hours.
 */
import { setDefaultTimeZone } from './date-settings';
import { HOUR_MS, endOfHomeDay, startOfHomeDay } from './home-clock';

beforeEach(() => setDefaultTimeZone('Europe/Berlin'));
afterEach(() => setDefaultTimeZone(undefined));

it.each([
  ['2025-03-15', 24],
  ['2025-03-30', 23],
  ['2025-10-26', 25],
])('the home’s %s has %i hours', (day, hours) => {
  // In Berlin this is 22:30 or 23:30 of the same day.
  const evening = new Date(`${day}T21:30Z`);
  const start = startOfHomeDay(evening);
  expect((endOfHomeDay(evening) - start) / HOUR_MS).toBe(hours);
  expect(endOfHomeDay(start - 1)).toBe(start);
});
