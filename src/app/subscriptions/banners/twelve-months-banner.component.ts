/*
 * Offers twelve months of the assistant for free in a banner that is rendered only once a brand is
 * known. The brand signal feeds the template and the category, and through the category the
 * analytics scope, so wording, logo and reporting follow one value. Opening and closing both end
 * in hideBanner, which does nothing while dismissal is prevented.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { assistBrand } from '../../core/skills/assist-brand';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { TextAiDirective } from '../../ui-kit/behaviours/text-ai.directive';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { KivoIconSorvoOfferingIconComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo-offering-icon.component';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { BANNER_PARTS, dismissWhenSubscribed, isDismissalPrevented } from './banner-parts';

@Component({
  selector: 'app-zv-twelve-months-free-trial-banner',
  imports: [BANNER_PARTS, KivoIconSorvoOfferingIconComponent, TextAiDirective, VelinoLogoComponent],
  template: `
    @if (brand(); as brand) {
      <app-banner [showCloseButton]="!preventDismissal()" (clicked)="openUpselling()" (closed)="hideBanner()">
        <app-banner-header>
          @if (brand.ai) {
            <app-velino-logo banner-icon size="44" />
          } @else {
            <kivo-icon-sorvo-offering-icon banner-icon aria-hidden="true" />
          }
          <ng-container i18n
            >Get <span [kivoTextAi]="brand.ai">{{ brand.name }}</span> for 12 months for free</ng-container
          >
        </app-banner-header>
        <app-banner-description>
          <ng-container i18n>
            Enjoy full home automation, more comfort and details about your energy consumption and the costs.
          </ng-container>
          <span class="link" i18n>Activate now!</span>
        </app-banner-description>
      </app-banner>
    }
  `,
  styleUrl: './banner.css',
})
export class TwelveMonthsBannerComponent {
  private readonly promotions = inject(PromotionStateService);
  private readonly banners = inject(BannerService);
  private readonly sorvo = inject(PublicSorvoService);
  protected readonly brand = assistBrand();
  protected readonly preventDismissal = isDismissalPrevented();
  private readonly category = computed(() => this.brand()?.type);
  private readonly analytics = analyticsScope(this.category);

  constructor() {
    dismissWhenSubscribed();
    // Reports an impression once a category exists, and again only if it changes to another one.
    // Without untracked, signals read during the reporting would become dependencies too and could
    // count the same banner twice.
    effect(() => {
      if (this.category()) untracked(() => this.analytics.shown('12MonthsFreeTrialBanner'));
    });
  }

  protected openUpselling(): void {
    this.analytics.clicked('12MonthsFreeTrialBannerOpened');
    // Opening also uses the banner up: with dismissal allowed, one click reports the opened and
    // the closed event. With dismissal prevented it reports only the opened one, the banner stays,
    // and the navigation still happens.
    this.hideBanner();
    void this.sorvo.gotoAssistRoute();
  }

  protected hideBanner(): void {
    // The template already hides the close button in this case, but openUpselling comes through
    // here as well.
    if (this.preventDismissal()) return;
    this.analytics.clicked('12MonthsFreeTrialBannerClosed');
    this.promotions.dismissNotification('zvOneYearFree');
    this.banners.dismissBanner();
  }
}
