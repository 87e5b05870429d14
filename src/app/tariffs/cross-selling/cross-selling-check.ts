import { inject } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeBanner } from '../../core/home-slots/home-slots';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { CROSS_SELLING_DISMISSED_KEY } from './dismissal';

/** The banner outranks all others, so it is kept for the homes that it concerns: those that heat with electricity. */
async function isDue(
  homes = inject(HomeFacade),
  tariff = inject(PublicTariffAPI),
  storage = inject(PersistedStorageService),
): Promise<boolean> {
  const home = await firstValueFrom(homes.home$.pipe(filter((known) => !!known)));
  if (!home.isHeatPumpInstalled || !PublicTariffAPI.isTariffAvailableInHomeCountry(home)) return false;
  if (await firstValueFrom(tariff.isAccountLinkedToHome$)) return false;
  // While the tariff backend does not answer, a customer looks like anybody else.
  if (!(await firstValueFrom(tariff.featuresLoaded$))) return false;
  return (await storage.getItem(CROSS_SELLING_DISMISSED_KEY)) !== 'true';
}

export const crossSellingBanner: HomeBanner = {
  id: 'TARIFF_CROSS_SELLING',
  shouldBeShownFn: isDue,
  load: async () => (await import('./tariff-cross-selling-banner.component')).TariffCrossSellingBannerComponent,
};
