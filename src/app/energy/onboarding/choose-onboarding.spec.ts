/*
 * Runs chooseOnboarding against a fixed present, one row for each situation. A row gives the
 * stored dates and whatever differs from an older home without hot water.
 */
import { toDateTime } from '../../base/time/date-time';
import { SeenOnboardings, chooseOnboarding } from './choose-onboarding';

const NOW = toDateTime('2025-03-15T09:20:00Z');
const OLDER_HOME = { dateCreated: '2023-05-01T10:00:00Z', hasDomesticHotWater: false };
/**
 * Exactly 48 hours before NOW, the earliest moment at which the second series is due. The row with
 * 09:21 is one minute short, which counts as 47 full hours.
 */
const primary = '2025-03-13T09:20:00Z';

it.each<[string, SeenOnboardings, object, string | undefined]>([
  ['the first visit', {}, { hasDomesticHotWater: undefined }, 'primary'],
  ['a visit within 48 hours', { primary: '2025-03-13T09:21:00Z' }, {}, undefined],
  ['a visit after 48 hours', { primary }, {}, 'complementary'],
  ['a user of an earlier version', { legacy: '' }, {}, 'complementary'],
  ['a newer home', { primary }, { dateCreated: '2024-12-18T12:00:00Z' }, undefined],
  ['a panel without its overview', { primary }, { hasDomesticHotWater: undefined }, undefined],
  ['a date that cannot be read', { primary: 'soon' }, {}, undefined],
  ['someone who has seen both', { primary, complementary: primary }, {}, undefined],
])('chooses the onboarding for %s', (_, seen, home, kind) => {
  expect(chooseOnboarding(seen, { ...OLDER_HOME, ...home }, NOW)).toBe(kind);
});
