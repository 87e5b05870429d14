import { Injectable, inject } from '@angular/core';
import { Observable, catchError, filter, firstValueFrom, of, timeout } from 'rxjs';
import { startQuietly } from '../../base/quietly';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { HomeBanner } from '../../core/home-slots/home-slots';
import { HomeFacade } from '../../core/home/home.facade';
import { ValtryService } from '../data/valtry.service';
import { PROMOTION_BANNER, READINGS_BANNER } from './banner-names';

/** The banners of lower priority wait for these checks. */
const PATIENCE_MS = 5000;

/** Asks the backend which banners are due. Without an answer none is, and the next banner gets its turn. */
@Injectable({ providedIn: 'root' })
class ValtryBannerChecks {
  private readonly home$ = inject(HomeFacade).home$.pipe(filter(Boolean));
  private readonly api = inject(ValtryDataApiService);
  private readonly valtry = inject(ValtryService);
  /** Two banners read this list, and a banner is chosen once in the life of the page. */
  private listed?: Promise<string[] | undefined>;

  async isListed(name: string): Promise<boolean> {
    this.listed ??= this.ask(this.api.getBannersToShow());
    return !!(await this.listed)?.includes(name);
  }

  async hasSavingsAdvice(): Promise<boolean> {
    return !!(await this.ask(this.valtry.fetchSavingsAdvice({ quiet: true })))?.owd;
  }

  private async ask<T>(request$: Observable<T>): Promise<T | undefined> {
    if (!(await firstValueFrom(this.home$)).isValtryEligible) return undefined;
    return firstValueFrom(
      startQuietly(() => request$).pipe(
        timeout(PATIENCE_MS),
        catchError(() => of(undefined)),
      ),
    );
  }
}

export const valtryBanners: HomeBanner[] = [
  {
    id: 'VLY_PROMOTION',
    shouldBeShownFn: () => inject(ValtryBannerChecks).isListed(PROMOTION_BANNER),
    load: async () => (await import('./vly-promotion-banner.component')).VlyPromotionBannerComponent,
  },
  {
    id: 'VLY_OWD_SAVINGS',
    shouldBeShownFn: () => inject(ValtryBannerChecks).hasSavingsAdvice(),
    load: async () => (await import('./vly-owd-savings-banner.component')).VlyOwdSavingsBannerComponent,
  },
  {
    id: 'VLY_READINGS',
    shouldBeShownFn: () => inject(ValtryBannerChecks).isListed(READINGS_BANNER),
    load: async () => (await import('./vly-readings-banner.component')).VlyReadingsBannerComponent,
  },
];
