/*
 * Renders the plans in four ways: plain, with a free first week, with a cheaper first year, and as
 * a single free trial. The three lists draw a card for each entry of the inherited `plans` and
 * hand a card's choice to `selectOffer`, which writes the `selectedOffer` that the checkmarks are
 * compared with. The single offer shows the yearly plan alone and binds no choice, so the one made
 * by the base class stands.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../../core/home/home.facade';
import { OFFER_CARD } from './offer-card.component';
import { OfferPricePipe } from './offer-price.pipe';
import { discountPercentageOf, yearlySavings } from './offer-rules';
import { OffersBaseComponent } from './offers-base.component';

/**
 * There is at most one plan of each period, so `isYearly` is a unique key and a card survives when
 * its offer is replaced. The checkmark compares objects by identity: `selectedOffer` must hold the
 * very object found in `offers`, not an equal copy.
 */
@Component({
  selector: 'app-assist-paywall-default-offers',
  imports: [...OFFER_CARD, OfferPricePipe],
  template: `
    <h2 i18n>Choose a plan</h2>
    @for (plan of plans(); track plan.isYearly) {
      @let offer = plan.offer;
      <app-assist-offer-card
        [offer]="offer"
        [offerDiscount]="plan.isYearly ? savings() : undefined"
        [disabled]="disabled()"
        [type]="type()"
        (onOfferSelected)="selectOffer($event)"
      >
        <app-assist-offer-card-checkmark [isSelected]="offer === selectedOffer()" />
        <app-assist-offer-card-title>{{ plan.title }}</app-assist-offer-card-title>
        <app-assist-offer-card-body>
          @if (plan.isYearly) {
            <ng-container i18n>{{ offer | price }} / year</ng-container>
          } @else {
            <ng-container i18n>{{ offer | price }} / month</ng-container>
          }
        </app-assist-offer-card-body>
      </app-assist-offer-card>
    }
  `,
  styleUrl: './offer-layouts.css',
})
export class DefaultOffersComponent extends OffersBaseComponent {
  /**
   * With 5 a month and 48 a year, 48 / 60 is 80 percent, which gives 20. It is undefined when
   * either plan is missing or the monthly price is 0, which could not serve as a divisor.
   */
  protected readonly savings = computed(() => yearlySavings(this.offers()));
}

/**
 * The subtitle asks the pipe for `full` because it names what is due after the free week. An offer
 * without `priceWithoutDiscount` falls back to its `price`.
 */
@Component({
  selector: 'app-assist-paywall-free-trial-offers',
  imports: [...OFFER_CARD, OfferPricePipe],
  template: `
    <h2 i18n>Try for free. Cancel anytime.</h2>
    @for (plan of plans(); track plan.isYearly) {
      @let offer = plan.offer;
      <app-assist-offer-card
        [offer]="offer"
        [offerDiscount]="plan.isYearly ? 37 : undefined"
        [disabled]="disabled()"
        [type]="type()"
        (onOfferSelected)="selectOffer($event)"
      >
        <app-assist-offer-card-checkmark [isSelected]="offer === selectedOffer()" />
        <app-assist-offer-card-title>{{ plan.title }}</app-assist-offer-card-title>
        <app-assist-offer-card-body i18n>First week free</app-assist-offer-card-body>
        <app-assist-offer-card-subtitle>
          @if (plan.isYearly) {
            <ng-container i18n>then {{ offer | price: 'full' }} / year</ng-container>
          } @else {
            <ng-container i18n>then {{ offer | price: 'full' }} / month</ng-container>
          }
        </app-assist-offer-card-subtitle>
      </app-assist-offer-card>
    }
  `,
  styleUrl: './offer-layouts.css',
})
export class FreeTrialOffersComponent extends OffersBaseComponent {}

/**
 * For a yearly offer with `price` 40 and `priceWithoutDiscount` 50, the card strikes out 50, shows
 * 40 beside it and says that 50 a year follows. The monthly plan shows its current price and gets
 * no subtitle.
 */
@Component({
  selector: 'app-assist-paywall-discounted-offers',
  imports: [...OFFER_CARD, OfferPricePipe],
  template: `
    <h2 i18n>Your first year costs less</h2>
    @for (plan of plans(); track plan.isYearly) {
      @let offer = plan.offer;
      <app-assist-offer-card
        [offer]="offer"
        [offerDiscount]="plan.isYearly ? discountPercentage() : undefined"
        [disabled]="disabled()"
        [type]="type()"
        (onOfferSelected)="selectOffer($event)"
      >
        <app-assist-offer-card-checkmark [isSelected]="offer === selectedOffer()" />
        <app-assist-offer-card-title>{{ plan.title }}</app-assist-offer-card-title>
        <app-assist-offer-card-body>
          @if (plan.isYearly) {
            <ng-container i18n
              >First year <s>{{ offer | price: 'full' }}</s> {{ offer | price }}</ng-container
            >
          } @else {
            <ng-container i18n>{{ offer | price }} / month</ng-container>
          }
        </app-assist-offer-card-body>
        @if (plan.isYearly) {
          <app-assist-offer-card-subtitle i18n>then {{ offer | price: 'full' }} / year</app-assist-offer-card-subtitle>
        }
      </app-assist-offer-card>
    }
  `,
  styleUrl: './offer-layouts.css',
})
export class DiscountedOffersComponent extends OffersBaseComponent {
  /**
   * Read from the offer's type, not worked out from the prices: the first run of digits counts, so
   * `DISCOUNT_20` gives 20, and a type without digits gives 0.
   */
  protected readonly discountPercentage = computed(() => discountPercentageOf(this.offers()));
}

/**
 * Without a yearly offer only the heading remains. A monthly offer is ignored here, which is why
 * `pricedOffers` does not let one alone count for this kind.
 */
@Component({
  selector: 'app-assist-paywall-single-offer-free-trial',
  imports: [...OFFER_CARD, OfferPricePipe],
  template: `
    <h2 i18n>Try for free. Cancel anytime.</h2>
    @if (yearlyOffer(); as offer) {
      <app-assist-offer-card [offer]="offer" [disabled]="disabled()" [type]="type()">
        @if (title()) {
          <app-assist-offer-card-title>{{ title() }}</app-assist-offer-card-title>
        }
        <app-assist-offer-card-subtitle>
          <b i18n>12 months free</b>&ngsp;<span i18n>then {{ offer | price: 'full' }} / year</span>
        </app-assist-offer-card-subtitle>
      </app-assist-offer-card>
    }
  `,
  styleUrl: './offer-layouts.css',
})
export class SingleOfferFreeTrialComponent extends OffersBaseComponent {
  /**
   * Undefined until the home has been emitted for the first time.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);

  /**
   * Computed, so that a partner's title can still appear when the home arrives after the offers.
   */
  protected readonly title = computed(() => {
    // This compares the whole type, while the choice of this layout looks only at how the type
    // begins. Any other ending therefore gets the general title.
    if (this.offers().type !== 'SINGLE_OFFER_FREE_TRIAL_PARTNER') return $localize`EXCLUSIVE OFFER`;
    const titles: Record<string, string | undefined> = {
      ZOLM: $localize`In partnership with ZOLM`,
      ZV_12M_SELVORA: $localize`In partnership with Selvora`,
      ZV_12M_WEBSHOP: $localize`Included in your Starter Kit`,
    };
    // A home not yet there, a home without a partner and a partner not in the table all end in
    // undefined, and the template then leaves the title out.
    return titles[this.home()?.partner ?? ''];
  });
}
