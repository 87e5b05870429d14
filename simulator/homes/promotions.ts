import type { Home, Open } from './model.ts';
import { setSubscription } from './subscription.ts';

const TRIAL_NOTICES = ['zvTrialIntroPopup', 'zvTrialIntroBanner', 'zvTrialKeepZVPopup', 'zvTrialKeepZVBanner'];

const isOver = (end: unknown, now: number): boolean => typeof end === 'string' && Date.parse(end) <= now;
const skillOf = (home: Home): Open | undefined => home.skills['SORVO']?.[0];

/** A home that pays is offered nothing, and offers end by themselves. */
export function currentPromotions(home: Home, now: number): Home['promotions'] {
  if (skillOf(home)?.['source'] === 'SUBSCRIPTION') return { promotions: [], notifications: [] };
  const { promotions, notifications } = home.promotions;
  return { promotions: promotions.filter(({ expiresAt }) => !isOver(expiresAt, now)), notifications };
}

/** When the free time is over, the home loses the subscription and is told so. */
export function endReverseTrial(home: Home, now: number): void {
  const skill = skillOf(home);
  if (skill?.['type'] !== 'TRIAL' || !isOver(skill['expirationDate'], now)) return;
  setSubscription(home, undefined);
  const others = home.promotions.notifications.filter(({ id }) => !TRIAL_NOTICES.includes(id as string));
  home.promotions.notifications = [...others, { id: 'zvTrialActivateZVPopup' }];
}
