import { Injectable, inject } from '@angular/core';
import { ResolveFn } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { Store, createSelector, provideState } from '@ngrx/store';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { AssistPaywallOffer } from '../../../core/skills/skills';
import { joinStore } from '../../../core/store/join-store';
import { AssistPaywallActions } from './assist-paywall.actions';
import { AssistPaywallEffects } from './assist-paywall.effects';
import { assistPaywallFeature as feature } from './assist-paywall.slice';

const assistPaywallProviders = [provideState(feature), provideEffects(AssistPaywallEffects)];

const selectIsBusy = createSelector(
  feature.selectIsPurchaseLoading,
  feature.selectIsRestorePurchaseLoading,
  (isBuying, isRestoring) => isBuying || isRestoring,
);

/** The offers for this home, and their purchase in the phone's store. */
@Injectable({ providedIn: 'root' })
export class AssistPaywallFacade {
  private readonly store = inject(Store);

  readonly paywallOffers$ = this.store.select(feature.selectPaywallOffers);
  readonly offersLoading$ = this.store.select(feature.selectIsLoading);
  readonly offersLoadingFailed$ = this.store.select(feature.selectPaywallOffersLoadFailed);
  readonly purchaseState$ = this.store.select(feature.selectPurchaseState);
  readonly restorePurchaseSuccess$ = this.store.select(feature.selectRestorePurchaseSuccess);
  /** A purchase or a restore waits for the phone's store. */
  readonly isBusy = this.store.selectSignal(selectIsBusy);

  constructor() {
    joinStore(...assistPaywallProviders);
  }

  loadPaywallOffers(): void {
    this.store.dispatch(AssistPaywallActions.loadPaywallOffers());
  }

  triggerPurchase(offer: AssistPaywallOffer): void {
    this.store.dispatch(AssistPaywallActions.triggerPurchase({ offer }));
  }

  triggerRestorePurchase(): void {
    this.store.dispatch(AssistPaywallActions.triggerRestorePurchase());
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly purchaseLoading$ = this.store.select(feature.selectIsPurchaseLoading);
  readonly restorePurchaseLoading$ = this.store.select(feature.selectIsRestorePurchaseLoading);
}

/** The page opens without waiting for the offers. A browser has no store to ask. */
export const zvPaywallFeatureStoreResolver: ResolveFn<boolean> = () => {
  if (inject(IS_WEBVIEW)) inject(AssistPaywallFacade).loadPaywallOffers();
  return true;
};
