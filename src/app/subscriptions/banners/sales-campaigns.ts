import { inject } from '@angular/core';
import { Observable, filter, map } from 'rxjs';
import { LocalKey, StoredItem, asText, storedItem } from '../../base/stored-item';
import { HomeFacade } from '../../core/home/home.facade';

export interface SalesCampaign {
  name: string;
  /** The feature of the home that switches the campaign on. */
  featureFlag: LocalKey;
  url(): string;
}

/** No campaign runs in this release. The first that a home has is shown. */
const possibleBanners: readonly SalesCampaign[] = [];

export const campaignDismissal = ({ featureFlag }: SalesCampaign): StoredItem<string> =>
  storedItem('local', featureFlag, asText);

export const activeCampaign$ = (): Observable<SalesCampaign | undefined> =>
  inject(HomeFacade).home$.pipe(
    filter((home) => !!home),
    map(({ enabledFeatures }) => enabledFeatures.filter((flag) => /^(BANNER|SALES)_/.test(flag))),
    map((flags) => possibleBanners.find(({ featureFlag }) => flags.includes(featureFlag))),
  );
