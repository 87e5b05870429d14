/*
 * Picks at most one reverse trial banner from the notifications of the promotions and supplies the
 * numbers for its text. The id it finds is reported as shown, and hideBanner takes an id to
 * dismiss the matching notification together with the banner. The two other actions open a help
 * page or lead to the assistant's route, and leave the banner in place.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { quietly } from '../../base/quietly';
import { assistDisplayName } from '../../core/skills/home-skills';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { WebViewService } from '../../host/bridge/web-view.service';
import { HelpCenterArticleLinks } from '../../ui-kit/behaviours/help-center-article-links';
import { KivoIconSorvoOfferingIconComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo-offering-icon.component';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { notificationIds, reverseTrialDays } from '../promotions';
import { REVERSE_TRIAL_BANNERS } from './banner-checks';
import { BANNER_PARTS, isDismissalPrevented } from './banner-parts';

/** Tells that a reverse trial has begun, or that it is running out. */
@Component({
  selector: 'app-zv-reverse-trial-banner',
  imports: [BANNER_PARTS, KivoIconSorvoOfferingIconComponent],
  templateUrl: './zv-reverse-trial-banner.component.html',
  styleUrl: './banner.css',
})
export class ZvReverseTrialBannerComponent {
  private readonly promotions = inject(PromotionStateService);
  private readonly skills = inject(SkillsFacade);
  private readonly banners = inject(BannerService);
  private readonly sorvo = inject(PublicSorvoService);
  private readonly webView = inject(WebViewService);
  private readonly analytics = analyticsScope('zvReverseTrial');

  private readonly promotionData = toSignal(this.promotions.promotions$);
  /**
   * The order of REVERSE_TRIAL_BANNERS decides, not that of the notifications: if two of its ids
   * are present, the earlier one in that list wins. Without a match the result is undefined.
   */
  protected readonly activeBanner = computed(() =>
    REVERSE_TRIAL_BANNERS.find((id) => notificationIds(this.promotionData()).includes(id)),
  );
  /**
   * Stands at 0 until the first value arrives, so a 0 does not prove that the count is known.
   */
  protected readonly daysLeft = toSignal(this.skills.sorvoDaysLeft$, { initialValue: 0 });
  protected readonly remainingPromotionDays = reverseTrialDays();
  protected readonly assistName = assistDisplayName();
  protected readonly preventDismissal = isDismissalPrevented();

  constructor() {
    // Read once, outside the effect: it loads only if this banner is already active at
    // construction.
    if (this.activeBanner() === 'zvTrialKeepZVBanner') quietly(() => this.skills.load());
    // Runs again when another id becomes active, so each gets its own impression. Signals read by
    // the reporting itself are kept out by untracked.
    effect(() => {
      const id = this.activeBanner();
      if (id) untracked(() => this.analytics.shown(id));
    });
  }

  protected hideBanner(id: string): void {
    this.analytics.closed(id);
    this.promotions.dismissNotification(id);
    this.banners.dismissBanner();
  }

  protected openLearnMore(): void {
    this.analytics.clicked('zvTrialIntroBanner');
    this.webView.openUrl(HelpCenterArticleLinks.whatIsSorvo.defaultLink);
  }

  protected keepAssist(): void {
    this.analytics.clicked('zvTrialKeepZVBanner');
    void this.sorvo.gotoAssistRoute();
  }
}
