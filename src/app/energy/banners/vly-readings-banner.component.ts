import { Component, inject } from '@angular/core';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { VlyBannerComponent } from './vly-banner.component';

/** Asks for the latest meter reading or heating bill. */
@Component({
  selector: 'app-vly-readings-banner',
  imports: [VlyBannerComponent],
  template: `
    <app-vly-banner i18n (clicked)="openValtryReadings()" (closed)="hideBanner()">
      Add your latest data to get a better estimate
    </app-vly-banner>
  `,
})
export class VlyReadingsBannerComponent {
  private readonly api = inject(ValtryDataApiService);
  private readonly banners = inject(BannerService);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly paths = inject(NavigationHelper);
  private readonly webView = inject(WebViewService);
  private readonly analytics = analyticsScope('valtry');

  constructor() {
    this.analytics.shown('readingsBanner');
  }

  protected openValtryReadings(): void {
    this.analytics.clicked('readingsBannerOpened');
    // The backend is told first, because an old phone app closes the web view.
    this.tellBackend();
    if (this.stackRouter.active())
      void this.stackRouter.setSettingsStackAndNavigate(this.paths.valtrySettingsConsumptionInputStack());
    else if (this.webView.isWebView) this.webView.closeAndNavigate('VALTRY_READINGS');
    else void this.goTo.valtrySettings('consumption-input');
    this.banners.dismissBanner();
  }

  protected hideBanner(): void {
    this.analytics.clicked('readingsBannerClosed');
    this.tellBackend();
    this.banners.dismissBanner();
  }

  private tellBackend(): void {
    // A failure opens its dialog and changes nothing else.
    this.api.sendBannerDismissal().subscribe({ error: () => undefined });
  }
}
