import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_WEBVIEW } from '../../base/is-webview';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { HomeFacade } from '../../core/home/home.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { ValtryService } from '../data/valtry.service';
import { VlyBannerComponent } from './vly-banner.component';

/** What open-window detection would save. Homes with an even id get other words than those with an odd one. */
@Component({
  selector: 'app-vly-owd-savings-banner',
  imports: [VlyBannerComponent],
  template: `
    <app-vly-banner [titleText]="words().title" (clicked)="openOwdSettings()" (closed)="hideSavingsBanner()">
      {{ words().text }}
    </app-vly-banner>
  `,
})
export class VlyOwdSavingsBannerComponent {
  private readonly api = inject(ValtryDataApiService);
  private readonly banners = inject(BannerService);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly paths = inject(NavigationHelper);
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly analytics = analyticsScope('valtry');
  private readonly home = toSignal(inject(HomeFacade).home$);
  private readonly advice = toSignal(inject(ValtryService).vlySavingsAdvice$);

  protected readonly words = computed(() => {
    const owd = this.advice()?.owd;
    const savings = owd ? `${Math.round(owd.savingsInCents / 100)}\u00a0${owd.currencySign}` : '';
    return (this.home()?.id ?? 1) % 2
      ? {
          title: $localize`Valtry - Savings Advice`,
          text: $localize`Valtry estimated ${savings}:savings: savings potential by activating Open Window Detection`,
        }
      : {
          title: $localize`Save now!`,
          text: $localize`You pay ~${savings}:savings: more by having the Open Window Detection disabled.`,
        };
  });

  constructor() {
    this.analytics.shown('owdSavingsBanner');
  }

  protected openOwdSettings(): void {
    this.analytics.clicked('owdSavingsBannerOpened');
    if (this.stackRouter.active())
      void this.stackRouter.setSettingsStackAndNavigate(this.paths.openWindowDetectionSettingsStack());
    else void this.goTo.owdSettings(this.isWebView ? { queryParams: { fullScreen: 1 } } : undefined);
    this.dismiss();
  }

  protected hideSavingsBanner(): void {
    this.analytics.clicked('owdSavingsBannerClosed');
    this.dismiss();
  }

  private dismiss(): void {
    this.banners.dismissBanner();
    // A failure opens its dialog and changes nothing else.
    this.api.dismissSavingsAdviceBanner().subscribe({ error: () => undefined });
  }
}
