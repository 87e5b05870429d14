/*
 * Checks the rules around the paywall in tables: the texts that two components render for each
 * type of offer, which plans survive the check for a price, and how the messages to and from the
 * phone's stores are read. The component tests go through textOf, which renders with stubbed
 * services and returns plain text. The other tests call pure functions directly and need no test
 * bed.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { AssistPaywallOffer, AssistPaywallOffers } from '../../core/skills/skills';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { PriceStartingFromComponent } from '../landing/price-starting-from.component';
import { pricedOffers } from './offers/offer-rules';
import { PaywallOffersComponent } from './offers/paywall-offers.component';
import { errorCodeOf, isCancellation, startPayload } from './store/store-messages';

/**
 * Prices with and without discount differ, so that a test shows which of the two a type of offer
 * uses. The expected "Save 17%" fits the discounted ones: twelve months at 4.99 cost 59.88, and
 * 49.99 is 16.5% less.
 */
const monthlyOffer = { productId: 'm', basePlanId: 'pm', price: 4.99, priceWithoutDiscount: 5.99, currency: 'EUR' };
const yearlyOffer = { productId: 'y', basePlanId: 'py', price: 49.99, priceWithoutDiscount: 59.99, currency: 'EUR' };
const offersOf = (type: string): AssistPaywallOffers => ({ type, monthlyOffer, yearlyOffer });

/**
 * Renders a component and returns its visible text on one line. The partner becomes part of the
 * stubbed home, which is how the partner rows get their different wording.
 */
async function textOf(component: Type<unknown>, inputs: object, partner?: string): Promise<string> {
  TestBed.configureTestingModule({
    providers: [
      { provide: VELINO_AVAILABLE, useValue: of(false) },
      { provide: HomeFacade, useValue: { home$: of({ partner }) } },
      { provide: AnalyticsService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first wait for stability, so the first rendering already has
  // them.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  // Each tag becomes a space, because textContent would run the texts of neighbouring elements
  // together. The second step then shrinks the gaps to single spaces.
  return (fixture.nativeElement as HTMLElement).innerHTML
    .replace(/<[^>]*>/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();
}

// The texts are compared with toContain, so a row may start in the middle of the page, as those
// with "anytime." do.
it.each([
  ['KALDERO', undefined, 'Choose a plan Yearly plan €49.99 / year Save 17% Monthly plan €4.99 / month'],
  [
    'FREE_TRIAL_B',
    undefined,
    'First week free then €59.99 / year Save 37% Monthly plan First week free then €5.99 / month',
  ],
  ['DISCOUNT_40_V2', undefined, 'First year €59.99 €49.99 then €59.99 / year Save 40% Monthly plan €4.99 / month'],
  ['SINGLE_OFFER_FREE_TRIAL', 'ZV_12M_WEBSHOP', 'anytime. EXCLUSIVE OFFER 12 months free then €59.99 / year'],
  ['SINGLE_OFFER_FREE_TRIAL_PARTNER', 'ZV_12M_WEBSHOP', 'anytime. Included in your Starter Kit 12 months free'],
  ['SINGLE_OFFER_FREE_TRIAL_PARTNER', 'FIXORA', 'anytime. 12 months free'],
])('lays out the plans of %s (partner %s)', async (type, partner, text) => {
  expect(await textOf(PaywallOffersComponent, { offers: offersOf(type) }, partner)).toContain(text);
});

// The last row demands an empty text for a type that the component does not know.
it.each([
  ['KALDERO', false, /^Starting from only €4.99\/month/],
  ['FREE_TRIAL', false, /^Try 7 days for free. Then starting from only €5.99\/month/],
  ['SINGLE_OFFER_FREE_TRIAL_PARTNER', false, /^Try 12 months for free. Then starting from only €59.99\/year/],
  ['SINGLE_OFFER_FREE_TRIAL', true, /Sorvo for FREE for an entire year. After that, just €59.99\/year/],
  ['DISCOUNT', false, /Sorvo at 0% OFF .* just €59.99\/year/],
  ['SOMETHING_NEW', false, /^$/],
])('names the price of %s (last offer: %s)', async (type, zvLastResortActive, text) => {
  expect(await textOf(PriceStartingFromComponent, { offers: offersOf(type), zvLastResortActive })).toMatch(text);
});

// The change applies to the yearly plan alone. A free trial with price 0 keeps that plan thanks to
// its price without discount, and loses it when that is missing too. A single offer without a
// price leaves nothing to sell, hence undefined and not an empty list.
it.each<[string, Partial<AssistPaywallOffer>, string[] | undefined]>([
  ['FREE_TRIAL', { price: 0 }, ['y', 'm']],
  ['FREE_TRIAL', { price: 0, priceWithoutDiscount: undefined }, ['m']],
  ['DEFAULT', { price: undefined }, ['m']],
  ['DEFAULT', { currency: '' }, ['m']],
  ['SINGLE_OFFER_FREE_TRIAL', { price: undefined }, undefined],
])('offers only plans with a price: %s with a yearly plan of %o', (type, change, products) => {
  const priced = pricedOffers({ type, monthlyOffer, yearlyOffer: { ...yearlyOffer, ...change } });
  // A plan that was dropped yields an empty array, which flatMap removes, so the list holds the
  // remaining products with the yearly one first.
  expect(priced && [priced.yearlyOffer, priced.monthlyOffer].flatMap((offer) => offer?.productId ?? [])).toEqual(
    products,
  );
});

// toStrictEqual also fails on a key that is present but undefined, so the iOS row proves that
// offerId is left out altogether.
it.each([
  ['IOS', undefined, { id: 'y', productId: 'y' }],
  ['ANDROID', 'week', { productId: 'y', planId: 'py', offerId: 'week' }],
  ['WEB', 'week', undefined],
] as const)('names the product as the store of %s needs it', (os, offerId, payload) => {
  expect(startPayload(os, { ...yearlyOffer, offerId })).toStrictEqual(payload);
});

it.each([
  ['IOS', 'paymentCancelled', 'cancelled'],
  ['ANDROID', 1, 'cancelled'],
  ['ANDROID', 3, 'BILLING_UNAVAILABLE'],
  ['ANDROID', 9, undefined],
  ['IOS', 'purchaseDisabled', 'purchaseDisabled'],
  ['IOS', 'no luck', undefined],
] as const)('reads the reason that the store of %s gives: %s', (os, reason, outcome) => {
  // Asks in the same order as the effects do: cancellation first, then the name of the error.
  expect(isCancellation(reason) ? 'cancelled' : errorCodeOf(os, reason)).toBe(outcome);
});
