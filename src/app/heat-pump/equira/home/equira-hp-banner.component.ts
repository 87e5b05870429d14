/*
 * Offers the free trial in a banner. A click opens the upselling screen and the close button just
 * dismisses the offer, but both end in the same dismissal of the notification and the banner.
 */
import { Component, inject } from '@angular/core';
import { PublicEquiraApi } from '../../../core/equira/public-equira-api.service';
import { PromotionStateService } from '../../../core/skills/promotion-state.service';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../../ui-kit/notices/banner.component';
import { BannerService } from '../../../ui-kit/notices/banner.service';
import { FREE_TRIAL_NOTIFICATION } from './free-trial';

@Component({
  selector: 'app-equira-hp-banner',
  imports: [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent],
  template: `
    <app-banner (clicked)="openUpselling()" (closed)="hideBanner()">
      <app-banner-header>
        <img
          banner-icon
          width="32"
          height="32"
          src="assets/images/equira-hp/free-trail-banner-icon.svg"
          i18n-alt
          alt="Equira for Heat Pump offer"
        />
        <ng-container i18n>Activate your free 3 months of Equira</ng-container>
      </app-banner-header>
      <app-banner-description i18n>
        Start saving money through automated steering of your heat pump in response to fluctuating electricity prices.
      </app-banner-description>
    </app-banner>
  `,
  styles: ':host { display: block; }',
})
export class EquiraHpBannerComponent {
  private readonly publicEquiraAPI = inject(PublicEquiraApi);
  private readonly promotions = inject(PromotionStateService);
  private readonly banners = inject(BannerService);

  protected openUpselling(): void {
    this.publicEquiraAPI.navigateToUpsellingScreen('equira-hp-free-trial-popup');
    // Opening the offer counts as an answer to it, just as closing does.
    this.hideBanner();
  }

  protected hideBanner(): void {
    // `offersFreeTrial` looks for this same id among the loaded notifications, so the two must not
    // drift apart.
    this.promotions.dismissNotification(FREE_TRIAL_NOTIFICATION);
    // That check answers once and does not watch the notifications, so the banner service is told
    // separately.
    this.banners.dismissBanner();
  }
}
