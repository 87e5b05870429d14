import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Subject, catchError, exhaustMap } from 'rxjs';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { ValtryNavigationService } from '../valtry-navigation.service';
import { PROMOTION_BANNER } from './banner-names';
import { VlyBannerComponent } from './vly-banner.component';

/** Invites to Valtry at the start of the heating season. It stays until the backend has taken its dismissal. */
@Component({
  selector: 'app-vly-promotion-banner',
  imports: [VlyBannerComponent],
  template: `
    <app-vly-banner i18n (clicked)="openValtry()" (closed)="hideBanner()">
      Heating season is starting, check out Valtry to get insights into your energy consumption.
    </app-vly-banner>
  `,
})
export class VlyPromotionBannerComponent {
  private readonly publicValtryService = inject(ValtryNavigationService);
  private readonly analytics = analyticsScope('valtry');
  private readonly dismissals = new Subject<void>();

  constructor() {
    const api = inject(ValtryDataApiService);
    const banners = inject(BannerService);
    this.dismissals
      .pipe(
        exhaustMap(() => api.dismissBanner(PROMOTION_BANNER).pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe(() => banners.dismissBanner());
    this.analytics.shown('homeBannerPromotion');
  }

  protected openValtry(): void {
    this.analytics.clicked('homeBannerPromotion');
    this.publicValtryService.pushValtryRoute();
    this.dismissals.next();
  }

  protected hideBanner(): void {
    this.analytics.clicked('homeBannerPromotionDismissed');
    this.dismissals.next();
  }
}
