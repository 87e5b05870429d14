/*
 * Turns an offer into a price text in the app's locale and the offer's own currency.
 */
import { LOCALE_ID, Pipe, PipeTransform, inject } from '@angular/core';
import { AssistPaywallOffer } from '../../../core/skills/skills';
import { fullPriceOf } from './offer-rules';

@Pipe({ name: 'price' })
export class OfferPricePipe implements PipeTransform {
  private readonly language = inject(LOCALE_ID);

  transform(offer: AssistPaywallOffer, which?: 'full'): string {
    // `Intl.NumberFormat` throws on a malformed currency code; `pricedOffers` keeps such offers
    // out by asking for three letters.
    const format = new Intl.NumberFormat(this.language, { style: 'currency', currency: offer.currency });
    return format.format(which === 'full' ? fullPriceOf(offer) : offer.price);
  }
}
