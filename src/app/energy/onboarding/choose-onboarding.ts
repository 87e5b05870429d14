import { differenceInHours } from 'date-fns';
import { DateTime, toDateTime } from '../../base/time/date-time';

export type OnboardingKind = 'primary' | 'complementary';

/** What the storage holds; the dates are those of closing. */
export interface SeenOnboardings {
  /** Earlier versions kept a flag in place of the primary date. */
  legacy?: string;
  primary?: string;
  complementary?: string;
}

/** Homes created since then have never known Valtry without what the complementary series presents. */
const COMPLEMENTARY_RELEASE = '2024-12-18';
const HOURS_BETWEEN_SERIES = 48;

export function chooseOnboarding(
  seen: SeenOnboardings,
  home: { dateCreated?: string; hasDomesticHotWater?: boolean },
  now: DateTime,
): OnboardingKind | undefined {
  if (seen.primary === undefined && seen.legacy === undefined) return 'primary';
  const isDue = seen.legacy !== undefined || differenceInHours(now, toDateTime(seen.primary)) >= HOURS_BETWEEN_SERIES;
  const isOlderHome = toDateTime(home.dateCreated) < toDateTime(COMPLEMENTARY_RELEASE);
  const isNew = seen.complementary === undefined;
  return isDue && isOlderHome && isNew && home.hasDomesticHotWater !== undefined ? 'complementary' : undefined;
}
