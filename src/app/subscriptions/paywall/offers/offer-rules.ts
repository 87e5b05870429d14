import { AssistPaywallOffer, AssistPaywallOffers } from '../../../core/skills/skills';

const KINDS = ['DEFAULT', 'FREE_TRIAL', 'DISCOUNT', 'SINGLE_OFFER_FREE_TRIAL'] as const;

/** An offer's type begins with its kind and may go on with details. */
export const offerKind = (offers: AssistPaywallOffers | undefined): (typeof KINDS)[number] | undefined =>
  offers?.type === 'KALDERO' ? 'DEFAULT' : KINDS.find((kind) => offers?.type.startsWith(kind));

export const discountPercentageOf = ({ type }: AssistPaywallOffers): number => Number(/\d+/.exec(type)?.[0] ?? 0);

/** How many percent a year costs less than twelve months. */
export const yearlySavings = ({ monthlyOffer, yearlyOffer }: AssistPaywallOffers): number | undefined =>
  monthlyOffer?.price && yearlyOffer
    ? 100 - Math.round((yearlyOffer.price / (12 * monthlyOffer.price)) * 100)
    : undefined;

/** What the plan costs once a trial or a discount has ended. */
export const fullPriceOf = (offer: AssistPaywallOffer): number => offer.priceWithoutDiscount ?? offer.price;

const hasPrice = (offer: AssistPaywallOffer | undefined): boolean =>
  !!offer && Number.isFinite(offer.price) && fullPriceOf(offer) > 0 && /^[a-z]{3}$/i.test(offer.currency ?? '');

/** Nobody is asked to buy a plan whose price cannot be named. Nothing is left when no plan on show has one. */
export function pricedOffers(offers: AssistPaywallOffers | null): AssistPaywallOffers | undefined {
  const priced: AssistPaywallOffers = {
    type: offers?.type ?? '',
    monthlyOffer: hasPrice(offers?.monthlyOffer) ? offers?.monthlyOffer : undefined,
    yearlyOffer: hasPrice(offers?.yearlyOffer) ? offers?.yearlyOffer : undefined,
  };
  const showsMonthly = priced.monthlyOffer && offerKind(priced) !== 'SINGLE_OFFER_FREE_TRIAL';
  return priced.yearlyOffer || showsMonthly ? priced : undefined;
}

/** Usage events take no more than 100 characters. */
export const offerText = (offer: AssistPaywallOffer): string => JSON.stringify(offer).slice(0, 100);
