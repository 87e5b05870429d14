/*
 * Names the events that the paywall's effects and reducer exchange. Offers have one request and
 * two results, while a purchase and a restore each run from trigger over listen to an outcome.
 */
import { createAction, props } from '@ngrx/store';
import { AssistPaywallOffer, AssistPaywallOffers } from '../../../core/skills/skills';

/**
 * The purchase actions carry their offer through each step, so that the outcome can be reported
 * with it, as the host's answer is not read for a product. storeIsSilent has no payload, since it
 * ends the waiting of a purchase and of a restore alike.
 */
export const AssistPaywallActions = {
  loadPaywallOffers: createAction('[AssistPaywall] Load Paywall Offers'),
  paywallOfferLoaded: createAction(
    '[AssistPaywall] Paywall Offers Loaded',
    props<{ paywallOffers: AssistPaywallOffers }>(),
  ),
  paywallOffersLoadFailed: createAction(
    '[AssistPaywall] Paywall Offers Load failed',
    props<{ errorMsg: string | undefined }>(),
  ),

  triggerPurchase: createAction('[AssistPaywall] Trigger Purchase', props<{ offer: AssistPaywallOffer }>()),
  listenPurchase: createAction('[AssistPaywall] Listen Purchase', props<{ offer: AssistPaywallOffer }>()),
  purchaseSuccess: createAction('[AssistPaywall] Purchase Success', props<{ offer: AssistPaywallOffer }>()),
  purchaseCancelled: createAction('[AssistPaywall] Purchase Cancelled', props<{ offer: AssistPaywallOffer }>()),
  purchaseFailed: createAction(
    '[AssistPaywall] Purchase Failed',
    props<{ offer: AssistPaywallOffer; errorMsg: string; errorCode?: string }>(),
  ),

  triggerRestorePurchase: createAction('[AssistPaywall] Trigger Restore Purchase'),
  listenRestorePurchase: createAction('[AssistPaywall] Listen Restore Purchase'),
  restorePurchaseSuccess: createAction('[AssistPaywall] Restore Purchase Success'),
  restorePurchaseFailed: createAction(
    '[AssistPaywall] Restore Purchase Failed',
    props<{ errorMsg: string | undefined }>(),
  ),

  storeIsSilent: createAction('[AssistPaywall] Store Is Silent'),
};
