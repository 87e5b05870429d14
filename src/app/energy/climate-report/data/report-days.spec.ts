/*
 * Pins down how far back earliestDay lets a home page, with today held at 2026-03-20. The default
 * time zone is set before each case and reset after it, because the calendar day of a room's
 * creation depends on the zone.
 */
import { setDefaultTimeZone } from '../../../base/time/date-settings';
import { earliestDay } from './report-days';

beforeEach(() => setDefaultTimeZone('Europe/Berlin'));
afterEach(() => setDefaultTimeZone(undefined));

// 2025-12-31T23:30Z is already 1 January in Berlin, so that room's first whole day is 2 January.
it.each([
  { skills: '', created: '2026-03-19T12:00Z', earliest: '2026-03-13' },
  { skills: 'sorvo', sorvoStart: '2026-03-10T12:00Z', created: '2026-01-01T12:00Z', earliest: '2026-03-03' },
  { skills: 'sorvo', sorvoStart: '2026-03-10T12:00Z', created: '2026-03-05T12:00Z', earliest: '2026-03-06' },
  { skills: 'sorvo', created: '2025-12-31T23:30Z', earliest: '2026-01-02' },
  { skills: 'sorvo', created: '2026-03-20T08:00Z', earliest: '2026-03-20' },
  { skills: 'free sorvo', sorvoStart: '2026-03-10T12:00Z', created: '2023-03-20T12:00Z', earliest: '2025-02-20' },
  { skills: 'free', created: '2025-06-01T12:00Z', earliest: '2025-06-02' },
])('with "$skills" a room of $created goes back to $earliest', ({ skills, sorvoStart, created, earliest }) => {
  const entitlement = { hasSorvo: skills.includes('sorvo'), hasFreeFeatures: skills.includes('free'), sorvoStart };
  expect(earliestDay('2026-03-20', created, entitlement)).toBe(earliest);
});
