/*
 * Keeps the choice of plan for the layouts that extend it. `offers` feeds `plans`, from which
 * subclasses draw their cards, and a choice comes back through `selectOffer` into the
 * `selectedOffer` model, which passes it to the parent.
 */
import { Component, computed, effect, input, model, untracked } from '@angular/core';
import { AssistPaywallOffer, AssistPaywallOffers } from '../../../core/skills/skills';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { offerText } from './offer-rules';

/** What the layouts of the offers share: two plans, of which the yearly one is chosen at first. */
@Component({ selector: 'app-assist-paywall-offers-base', template: '' })
export class OffersBaseComponent {
  readonly offers = input.required<AssistPaywallOffers>();
  readonly disabled = input.required<boolean>();
  readonly type = input('sorvo');
  readonly selectedOffer = model<AssistPaywallOffer | null>(null);

  protected readonly yearlyOffer = computed(() => this.offers().yearlyOffer);
  /**
   * The yearly plan comes first, and a missing plan is left out.
   */
  protected readonly plans = computed(() => {
    const { yearlyOffer, monthlyOffer } = this.offers();
    return [
      ...(yearlyOffer ? [{ offer: yearlyOffer, isYearly: true, title: $localize`Yearly plan` }] : []),
      ...(monthlyOffer ? [{ offer: monthlyOffer, isYearly: false, title: $localize`Monthly plan` }] : []),
    ];
  });

  private readonly analytics = analyticsScope('zvPaywall');

  constructor() {
    // Each new `offers` object resets the choice, to null if there is no yearly plan. A parent
    // must therefore not pass equal copies, or the user's choice is lost.
    effect(() => {
      const { yearlyOffer = null } = this.offers();
      // Setting a model notifies its listeners at once; `untracked` keeps signals they read from
      // becoming dependencies of this effect.
      untracked(() => this.selectedOffer.set(yearlyOffer));
    });
  }

  protected selectOffer(offer: AssistPaywallOffer): void {
    this.selectedOffer.set(offer);
    this.analytics.clicked(offerText(offer));
  }
}
