import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, distinctUntilChanged, filter, map } from 'rxjs';
import { TariffFeatures } from './tariff-features';
import { TariffFeaturesActions } from './tariff-features.actions';
import { selectTariffFeaturesState } from './tariff-features.slice';

/** What the account may see of the electricity tariff. Nothing before the first answer. */
@Injectable({ providedIn: 'root' })
export class TariffFeaturesFacade {
  private readonly store = inject(Store);
  private readonly state$ = this.store.select(selectTariffFeaturesState);

  readonly isAccountOwner$ = this.selectFeature('isAccountOwner');
  readonly isAccountLinkedToHome$ = this.selectFeature('isAccountLinkedToHome');
  readonly canAccessEnergyReadings$ = this.selectFeature('canAccessEnergyReadings');
  readonly canAccessElectricityPrices$ = this.selectFeature('canAccessEnergyPrices');
  readonly canAccessPushNotificationSettings$ = this.selectFeature('canAccessPushNotificationSettings');
  readonly featuresLoaded$ = this.state$.pipe(map(({ kind }) => kind === 'Features'));

  /** `otherwise` is the value while the backend does not answer. */
  selectFeature(name: keyof TariffFeatures, otherwise = false): Observable<boolean> {
    return this.state$.pipe(
      filter(({ kind }) => kind !== 'Init'),
      map((state) => (state.kind === 'Features' ? state.features[name] : otherwise)),
      distinctUntilChanged(),
    );
  }

  updateFeatures(): void {
    this.store.dispatch(TariffFeaturesActions.triggerUpdateOfFeatures());
  }

  // Nothing uses what follows. It completes what is offered here.

  resetFeatures(): void {
    this.store.dispatch(TariffFeaturesActions.resetTariffFeaturesState());
  }
}
