/*
 * Announces the active campaign of the shop, opens its page on a click and remembers when it has
 * been closed. All handlers read the same campaign signal and do nothing while it is empty. Unlike
 * the banners for the subscription, this one does not go away when the home subscribes.
 */
import { Component, OnInit, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { WebViewService } from '../../host/bridge/web-view.service';
import { KivoIconDealGreenComponent } from '../../ui-kit/icons/inline/kivo-icon-deal-green.component';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { BANNER_PARTS } from './banner-parts';
import { activeCampaign$, campaignDismissal } from './sales-campaigns';

/** A campaign of the shop. */
@Component({
  selector: 'app-sales-banner',
  imports: [BANNER_PARTS, KivoIconDealGreenComponent],
  template: `
    <app-banner (clicked)="openSalesPage()" (closed)="closeBanner()">
      @if (activeBannerName() === 'BLACK_FRIDAY_2024') {
        <app-banner-header>
          <kivo-icon-deal-green banner-icon aria-hidden="true" />
          <ng-container i18n>Black Friday deals</ng-container>
        </app-banner-header>
        <app-banner-description i18n>Now is the time to expand your kivo° system!</app-banner-description>
      }
    </app-banner>
  `,
  styles: 'kivo-icon-deal-green { font-size: 20px; }',
})
export class SalesBannerComponent implements OnInit {
  private readonly webView = inject(WebViewService);
  private readonly banners = inject(BannerService);
  private readonly analytics = analyticsScope('discountBanner');
  private readonly activeBanner = toSignal(activeCampaign$());
  /**
   * The template chooses its words by this name, so a campaign needs a block of its own there to
   * have any content.
   */
  protected readonly activeBannerName = computed(() => this.activeBanner()?.name);

  ngOnInit(): void {
    this.track('shown');
  }

  protected openSalesPage(): void {
    const campaign = this.activeBanner();
    if (!campaign) return;
    this.track('clicked', 'proceed');
    // The address is asked for at the click. The banner stays, since opening the page does not
    // count as closing it.
    this.webView.openUrl(campaign.url());
  }

  protected closeBanner(): void {
    const campaign = this.activeBanner();
    if (!campaign) return;
    // canShowSalesBanner tests for exactly this value. It is stored for the one campaign, so the
    // answer for another is looked up separately.
    campaignDismissal(campaign).set('CLOSED');
    this.track('clicked', 'dismiss');
    this.banners.dismissBanner();
  }

  /**
   * Adds the campaign to each event, with its name in lower case: BLACK_FRIDAY_2024 is sent as
   * black_friday_2024. Without a campaign nothing is sent.
   */
  private track(action: string, value?: string): void {
    const campaign = this.activeBanner();
    if (campaign)
      this.analytics.track(action, value, { campaign: campaign.name.toLowerCase(), event_label: campaign.featureFlag });
  }
}
