/*
 * Decides which plans a home is offered and turns a sale into a subscription record. The two
 * halves meet in the offer id: `offersFor` puts it on a free plan, and `soldPlan` looks up the
 * free days by it, so both must use the same ids.
 */
import { DAY, iso } from './local-time.ts';
import type { Home, Open } from './model.ts';
import { yearlySubscription } from './subscription.ts';

export const OFFER_TYPES = [
  'DEFAULT',
  'FREE_TRIAL',
  'DISCOUNT_50',
  'SINGLE_OFFER_FREE_TRIAL',
  'SINGLE_OFFER_FREE_TRIAL_PARTNER',
  'KALDERO',
];

const PARTNERS_WITH_FREE_YEAR = ['ZOLM', 'ZV_12M_SELVORA', 'ZV_12M_WEBSHOP'];
const FREE_DAYS: Record<string, number | undefined> = { 'free-week': 7, 'free-year': 365 };

/**
 * The first match wins: partners come before promotions, and a discount before a free year. A home
 * that already has SORVO entries gets no free trial.
 */
function usualType({ details, promotions, skills }: Home): string {
  const running = (id: string) => promotions.promotions.find((promotion) => promotion['id'] === id);
  if (details['partner'] === 'KALDERO') return 'KALDERO';
  if (PARTNERS_WITH_FREE_YEAR.includes(details['partner'] as string)) return 'SINGLE_OFFER_FREE_TRIAL_PARTNER';
  const discounted = running('zvLastResortDiscounted');
  if (discounted) return `DISCOUNT_${Number(discounted['discountPercentage'] ?? 50)}`;
  if (running('zvLastResort')) return 'SINGLE_OFFER_FREE_TRIAL';
  return skills['SORVO']?.length ? 'DEFAULT' : 'FREE_TRIAL';
}

/** The plans that the backend offers this home. */
export function offersFor(home: Home): Open {
  const type = home.offerType ?? usualType(home);
  const plan = (period: string, revision: number, price: number) => ({
    productId:
      type === 'KALDERO'
        ? `example.kaldero.skills.sorvo.${period}`
        : `example.kivo.skills.sorvo.${period}.rev${revision}`,
    basePlanId: period,
    price,
    priceWithoutDiscount: price,
    currency: 'EUR',
  });
  const monthlyOffer = plan('monthly', 5, 3.99);
  const yearlyOffer = plan('yearly', 6, 29.99);
  // Only `price` drops to 0; `priceWithoutDiscount` keeps the regular price.
  const free = (offer: Open, offerId: string) => ({ ...offer, offerId, price: 0 });

  if (type.startsWith('FREE_TRIAL'))
    return { type, monthlyOffer: free(monthlyOffer, 'free-week'), yearlyOffer: free(yearlyOffer, 'free-week') };
  if (type.startsWith('SINGLE_OFFER')) return { type, yearlyOffer: free(yearlyOffer, 'free-year') };
  if (!type.startsWith('DISCOUNT')) return { type, monthlyOffer, yearlyOffer };
  // Rounds down to whole cents: 50 % off 29.99 gives 14.99.
  const price = Math.floor(yearlyOffer.price * (100 - Number(/\d+/.exec(type)?.[0] ?? 0))) / 100;
  return { type, monthlyOffer, yearlyOffer: { ...yearlyOffer, offerId: 'first-year', price } };
}

/** The record of a plan that a store has just sold. */
export function soldPlan(now: number, { os = 'ANDROID', productId = '', offerId = '' }): Open {
  const isMonthly = productId.includes('monthly');
  // Undefined for an id without free days, such as 'first-year'; the plan then runs its full 30 or
  // 365 days. A yearly plan with a free week expires after 7 days but stays YEARLY.
  const freeDays = FREE_DAYS[offerId];
  return {
    ...yearlySubscription(now),
    freeTrial: { active: !!freeDays },
    expirationDate: iso(now + (freeDays ?? (isMonthly ? 30 : 365)) * DAY),
    store: os === 'IOS' ? 'apple' : 'google',
    billingPeriod: isMonthly ? 'MONTHLY' : 'YEARLY',
  };
}
