/*
 * Keeps the offers and the progress of purchase and restore in the store. Each of the two has a
 * loading flag and a separate outcome: the trigger clears the outcome and sets the flag, and the
 * answer fills the outcome in. The pair tells an unanswered question from a finished one, which
 * matters when a new visit resets the state.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AssistPaywallOffers } from '../../../core/skills/skills';
import { AssistPaywallActions as Paywall } from './assist-paywall.actions';

/**
 * SUCCESS is 0 and therefore falsy. The state wraps the value in an object, so a check whether
 * there is an outcome also holds for a success.
 */
export enum PurchaseStateType {
  SUCCESS,
  FAILED,
  CANCELLED,
}

export interface AssistPaywallState {
  /**
   * Undefined until the first offers arrive. A new load keeps the old ones, so a page can show
   * them meanwhile.
   */
  paywallOffers: AssistPaywallOffers | undefined;
  paywallOffersLoadFailed: boolean;
  isLoading: boolean;
  /** Stays true after a success, so that nothing is bought twice while the paywall closes. So does the restore's flag. */
  isPurchaseLoading: boolean;
  isRestorePurchaseLoading: boolean;
  /**
   * Undefined before the first purchase and while one waits. A failure carries errorCode if the
   * store's reason was recognised.
   */
  purchaseState: { type: PurchaseStateType; errorCode?: string } | undefined;
  /**
   * Undefined means no answer yet, false a failed restore, true a successful one.
   */
  restorePurchaseSuccess: boolean | undefined;
}

const initialState: AssistPaywallState = {
  paywallOffers: undefined,
  paywallOffersLoadFailed: false,
  isLoading: false,
  isPurchaseLoading: false,
  isRestorePurchaseLoading: false,
  purchaseState: undefined,
  restorePurchaseSuccess: undefined,
};

/**
 * Builds a reducer for changes that depend neither on the action's payload nor on the earlier
 * state.
 */
const set =
  (change: Partial<AssistPaywallState>) =>
  (state: AssistPaywallState): AssistPaywallState => ({ ...state, ...change });

/**
 * On a new load, a purchase with its flag set and no purchaseState stays busy, since its answer is
 * outstanding. After a success the flag is set too, but purchaseState exists, so the flag falls
 * back to false and the paywall can be used again. After a silence the flags are down, and a late
 * success raises its flag once more.
 */
export const assistPaywallFeature = createFeature({
  name: 'assistPaywall',
  reducer: createReducer(
    initialState,
    // A new visit forgets the outcomes of the last one. What the store has not answered yet goes on waiting.
    on(Paywall.loadPaywallOffers, (state): AssistPaywallState => ({
      ...initialState,
      paywallOffers: state.paywallOffers,
      isLoading: true,
      isPurchaseLoading: state.isPurchaseLoading && !state.purchaseState,
      isRestorePurchaseLoading: state.isRestorePurchaseLoading && !state.restorePurchaseSuccess,
    })),
    on(Paywall.paywallOfferLoaded, (state, { paywallOffers }): AssistPaywallState => ({
      ...state,
      paywallOffers,
      paywallOffersLoadFailed: false,
      isLoading: false,
    })),
    on(Paywall.paywallOffersLoadFailed, set({ paywallOffersLoadFailed: true, isLoading: false })),

    on(Paywall.triggerPurchase, Paywall.listenPurchase, set({ isPurchaseLoading: true, purchaseState: undefined })),
    on(Paywall.purchaseSuccess, set({ isPurchaseLoading: true, purchaseState: { type: PurchaseStateType.SUCCESS } })),
    on(
      Paywall.purchaseCancelled,
      set({ isPurchaseLoading: false, purchaseState: { type: PurchaseStateType.CANCELLED } }),
    ),
    on(Paywall.purchaseFailed, (state, { errorCode }): AssistPaywallState => ({
      ...state,
      isPurchaseLoading: false,
      purchaseState: { type: PurchaseStateType.FAILED, errorCode },
    })),

    on(
      Paywall.triggerRestorePurchase,
      Paywall.listenRestorePurchase,
      set({ isRestorePurchaseLoading: true, restorePurchaseSuccess: undefined }),
    ),
    on(Paywall.restorePurchaseSuccess, set({ isRestorePurchaseLoading: true, restorePurchaseSuccess: true })),
    on(Paywall.restorePurchaseFailed, set({ isRestorePurchaseLoading: false, restorePurchaseSuccess: false })),

    // The user can go on. An answer that still comes counts all the same.
    on(Paywall.storeIsSilent, set({ isPurchaseLoading: false, isRestorePurchaseLoading: false })),
  ),
});
