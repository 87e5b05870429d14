import { DAY, iso } from './local-time.ts';
import type { Home, Open, User } from './model.ts';

/** A year of the automation subscription, bought in the phone's store. */
export const yearlySubscription = (start: number): Open => ({
  source: 'SUBSCRIPTION',
  status: 'ACTIVE',
  freeTrial: { active: false },
  fromRequestingUser: true,
  startDate: iso(start),
  expirationDate: iso(start + 365 * DAY),
  store: 'google',
  billingPeriod: 'YEARLY',
});

const boughtBefore = (change: Open) => (now: number) => ({ ...yearlySubscription(now - 300 * DAY), ...change });

/** The ways in which a home can hold the subscription, each with its record. */
export const HOLDINGS = {
  None: () => undefined,
  'Bought on Android': boughtBefore({}),
  'Bought on iOS': boughtBefore({ store: 'apple' }),
  Cancelled: boughtBefore({ status: 'CANCELLED' }),
  'Bought by another member': boughtBefore({ fromRequestingUser: false }),
  'Free access for a while': (now: number) => ({
    source: 'KIVO_MANAGED',
    type: 'TRIAL',
    startDate: iso(now - 10 * DAY),
    expirationDate: iso(now + 20 * DAY),
  }),
  'In the Starter Kit': () => ({ source: 'KIVO_MANAGED', type: 'PRE_TAVRA_DEVICE' }),
  'From the partner': () => ({ source: 'PARTNER' }),
} satisfies Record<string, (now: number) => Open | undefined>;

/** A record that names its subscriber belongs to that resident only. */
export const skillsFor = ({ skills }: Home, { email }: User): Home['skills'] => ({
  ...skills,
  SORVO: (skills['SORVO'] ?? []).map(({ subscriber, ...record }) =>
    subscriber ? { ...record, fromRequestingUser: subscriber === email } : record,
  ),
});

/** The record and the home's own list of skills change together. */
export function setSubscription(home: Home, record: Open | undefined): void {
  const others = (home.details['skills'] as string[]).filter((skill) => skill !== 'SORVO');
  home.skills['SORVO'] = record ? [record] : [];
  home.details['skills'] = record ? [...others, 'SORVO'] : others;
}
