/*
 * Chooses one sentence for the offers by their kind and fills in the price. A branch also needs
 * its own offer, monthly or yearly; if that is absent, or the kind has no branch, nothing is
 * shown. The lengths of the free trials, 7 days and 12 months, are fixed in the template and not
 * read from the offer.
 */
import { Component, computed, input } from '@angular/core';
import { assistDisplayName } from '../../core/skills/home-skills';
import { AssistPaywallOffers } from '../../core/skills/skills';
import { OfferPricePipe } from '../paywall/offers/offer-price.pipe';
import { discountPercentageOf, offerKind } from '../paywall/offers/offer-rules';

/** The offer in one line. */
@Component({
  selector: 'app-assist-price-starting-from',
  imports: [OfferPricePipe],
  template: `
    @let monthly = offers()?.monthlyOffer;
    @let yearly = offers()?.yearlyOffer;
    @if (kind() === 'DEFAULT' && monthly) {
      <p i18n>Starting from only {{ monthly | price }}/month. Cancel anytime</p>
    } @else if (kind() === 'FREE_TRIAL' && monthly) {
      <p i18n>Try {{ 7 }} days for free. Then starting from only {{ monthly | price: 'full' }}/month. Cancel anytime</p>
    } @else if (kind() === 'SINGLE_OFFER_FREE_TRIAL' && yearly) {
      @if (zvLastResortActive()) {
        <p i18n>
          Special Offer! Enjoy {{ assistName() }} for FREE for an entire year. After that, just
          {{ yearly | price: 'full' }}/year. Cancel anytime.
        </p>
      } @else {
        <p i18n>
          Try {{ 12 }} months for free. Then starting from only {{ yearly | price: 'full' }}/year. Cancel anytime
        </p>
      }
    } @else if (kind() === 'DISCOUNT' && yearly) {
      <p i18n>
        Special Offer!! Enjoy {{ assistName() }} at {{ percentage() }}% OFF for an Entire Year! After that, just
        {{ yearly | price: 'full' }}/year. Cancel anytime within the 12-month period to avoid automatic renewal.
      </p>
    }
  `,
  styles: `
    p {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class PriceStartingFromComponent {
  /**
   * Must be bound, but may be undefined, in which case no sentence has an offer to show.
   */
  readonly offers = input.required<AssistPaywallOffers | undefined>();
  /**
   * Changes the wording only for SINGLE_OFFER_FREE_TRIAL; the other kinds ignore it.
   */
  readonly zvLastResortActive = input.required<boolean>();

  protected readonly assistName = assistDisplayName();
  protected readonly kind = computed(() => offerKind(this.offers()));
  /**
   * Only the DISCOUNT sentence reads this, and a computed runs when it is first read, so the other
   * kinds do not calculate it. The fallback with an empty type gives the function an object while
   * the offers are undefined.
   */
  protected readonly percentage = computed(() => discountPercentageOf(this.offers() ?? { type: '' }));
}
