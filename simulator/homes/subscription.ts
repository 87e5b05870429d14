import { DAY, iso } from './local-time.ts';
import type { Open } from './model.ts';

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
