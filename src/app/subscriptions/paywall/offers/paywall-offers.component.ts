/*
 * Picks the layout that fits the type of the offers, or a skeleton while they load. Loading takes
 * precedence over the kind. Whichever layout is on show gets the same inputs and writes the choice
 * into `selectedOffer`, which relays it to the parent.
 */
import { Component, computed, input, model } from '@angular/core';
import { AssistPaywallOffer, AssistPaywallOffers } from '../../../core/skills/skills';
import { SkeletonBoneContainerComponent } from '../../../ui-kit/buttons/skeleton-bone-container.component';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';
import {
  DefaultOffersComponent,
  DiscountedOffersComponent,
  FreeTrialOffersComponent,
  SingleOfferFreeTrialComponent,
} from './offer-layouts';
import { offerKind } from './offer-rules';

/**
 * The numbers serve only as keys for two placeholder cards.
 */
@Component({
  selector: 'app-assist-paywall-loading-skeleton-offers',
  imports: [SkeletonBoneComponent, SkeletonBoneContainerComponent],
  template: `
    <app-skeleton-bone height="22px" width="40%" />
    @for (plan of [1, 2]; track plan) {
      <app-skeleton-bone-container>
        <app-skeleton-bone height="13px" width="40%" />
        <app-skeleton-bone height="22px" width="60%" />
      </app-skeleton-bone-container>
    }
  `,
  styles: ':host { display: flex; flex-direction: column; gap: 16px; align-items: center; }',
})
export class LoadingSkeletonOffersComponent {}

/** The plans, in the layout of their kind of offer. */
@Component({
  selector: 'app-assist-paywall-offers',
  imports: [
    DefaultOffersComponent,
    DiscountedOffersComponent,
    FreeTrialOffersComponent,
    LoadingSkeletonOffersComponent,
    SingleOfferFreeTrialComponent,
  ],
  template: `
    @switch (isLoading() ? 'LOADING' : kind()) {
      @case ('LOADING') {
        <app-assist-paywall-loading-skeleton-offers />
      }
      @case ('FREE_TRIAL') {
        <app-assist-paywall-free-trial-offers
          [offers]="shown()"
          [disabled]="disabled()"
          [type]="type()"
          [(selectedOffer)]="selectedOffer"
        />
      }
      @case ('DISCOUNT') {
        <app-assist-paywall-discounted-offers
          [offers]="shown()"
          [disabled]="disabled()"
          [type]="type()"
          [(selectedOffer)]="selectedOffer"
        />
      }
      @case ('SINGLE_OFFER_FREE_TRIAL') {
        <app-assist-paywall-single-offer-free-trial
          [offers]="shown()"
          [disabled]="disabled()"
          [type]="type()"
          [(selectedOffer)]="selectedOffer"
        />
      }
      @default {
        <app-assist-paywall-default-offers
          [offers]="shown()"
          [disabled]="disabled()"
          [type]="type()"
          [(selectedOffer)]="selectedOffer"
        />
      }
    }
  `,
})
export class PaywallOffersComponent {
  /**
   * Required yet possibly undefined: the parent has to bind it even while it has no offers.
   */
  readonly offers = input.required<AssistPaywallOffers | undefined>();
  readonly disabled = input(false);
  readonly isLoading = input(false);
  readonly type = input('sorvo');
  /**
   * A newly created layout sets this to its yearly offer or to null. The skeleton does not touch
   * it, so during a reload the earlier choice stays until a layout is back.
   */
  readonly selectedOffer = model<AssistPaywallOffer | null>(null);

  /**
   * The layouts require offers, so a missing value becomes an object without plans: the default
   * layout then shows its heading and no cards.
   */
  protected readonly shown = computed(() => this.offers() ?? { type: 'DEFAULT' });
  /**
   * `DISCOUNT_20` gives `DISCOUNT`. An unknown type or missing offers give undefined, which ends
   * in the default layout just as `DEFAULT` does. No kind is the beginning of another, so their
   * order does not affect the match.
   */
  protected readonly kind = computed(() => offerKind(this.offers()));
}
