import { Injectable, inject } from '@angular/core';
import { Home } from '../home/home';
import { TariffFeaturesFacade } from './tariff-features.facade';

const TARIFF_COUNTRIES = ['DEU', 'AUT'];

/** What other features need to know of electricity tariffs. */
@Injectable({ providedIn: 'root' })
export class PublicTariffAPI {
  private readonly facade = inject(TariffFeaturesFacade);

  readonly canAccessElectricityPrices$ = this.facade.canAccessElectricityPrices$;
  readonly canAccessEnergyReadings$ = this.facade.canAccessEnergyReadings$;
  readonly isAccountLinkedToHome$ = this.facade.isAccountLinkedToHome$;
  readonly featuresLoaded$ = this.facade.featuresLoaded$;

  static isTariffAvailableInHomeCountry(home: Pick<Home, 'address'> | null | undefined): boolean {
    return TARIFF_COUNTRIES.includes(home?.address?.country ?? '');
  }

  // Nothing uses what follows. It completes what is offered here.

  updateFeatures(): void {
    this.facade.updateFeatures();
  }
}
