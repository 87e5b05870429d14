/*
 * Shows a banner for the electricity tariff that can be closed, and reports what the user does
 * with it. A tap opens the offer page and stores nothing, while closing stores the dismissal and
 * then takes the banner away. The stored item is the one that isDue in cross-selling-check.ts
 * reads, so both sides have to agree on its key and value.
 */
import { Component, inject } from '@angular/core';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { WebViewService } from '../../host/bridge/web-view.service';
import { KivoIconDealGreenComponent } from '../../ui-kit/icons/inline/kivo-icon-deal-green.component';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../ui-kit/notices/banner.component';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { TARIFF_OFFER_PAGE } from '../tariff-links';
import { CROSS_SELLING_DISMISSED_KEY } from './dismissal';

@Component({
  selector: 'app-tariff-cross-selling-banner',
  imports: [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent, KivoIconDealGreenComponent],
  template: `
    <app-banner showCloseButton (clicked)="openOffer()" (closed)="hideBanner()">
      <app-banner-header>
        <kivo-icon-deal-green banner-icon aria-hidden="true" />
        <ng-container i18n>kivo&#x2060;° Home electricity tariffs</ng-container>
      </app-banner-header>
      <app-banner-description i18n>Save 6 months on the kivo&#x2060;° basic fee now</app-banner-description>
    </app-banner>
  `,
  styles: 'kivo-icon-deal-green { font-size: 20px; }',
})
export class TariffCrossSellingBannerComponent {
  private readonly webView = inject(WebViewService);
  private readonly storage = inject(PersistedStorageService);
  private readonly banners = inject(BannerService);
  private readonly analytics = analyticsScope('tariffCrossSellingBanner');

  constructor() {
    // Runs once for each instance, so a banner that is created again is reported as shown again.
    this.analytics.shown();
  }

  protected openOffer(): void {
    this.analytics.clicked('tariffCrossSellingBannerOpened');
    this.webView.openUrl(TARIFF_OFFER_PAGE);
  }

  protected hideBanner(): void {
    this.analytics.clicked('hideBanner');
    // isDue compares with the exact string "true", so another value would let the banner return.
    // The banner goes without waiting for a result of this call.
    this.storage.setItem(CROSS_SELLING_DISMISSED_KEY, 'true');
    this.banners.dismissBanner();
  }
}
