import { Directive, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { assistDisplayName, homeHasSorvoSignal } from '../../core/skills/home-skills';
import { PromotionStateService } from '../../core/skills/promotion-state.service';
import { isReverseTrial } from '../../core/skills/skills';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { AnalyticsScope } from '../../host/analytics/analytics-scope';
import { WebViewService } from '../../host/bridge/web-view.service';
import { CanGoBackService } from '../../host/navigation/can-go-back.service';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { phoneAppOnly } from '../../ui-kit/dialog/phone-app-only';
import { offerKind } from '../paywall/offers/offer-rules';
import { AssistPaywallFacade } from '../paywall/store/assist-paywall.facade';
import { heldOrLoadedSkill } from '../promotions';

/** The address of the page that a route shows, without the pages that lie over it. */
const pathOf = ({ snapshot }: ActivatedRoute): string =>
  `/${snapshot.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path)).join('/')}`;

/** A page that presents the subscription and leads to its paywall: over the home screen, or at level 0 in the settings. */
@Directive()
export abstract class LandingBase {
  protected abstract readonly analytics: AnalyticsScope;

  protected readonly route = inject(ActivatedRoute);
  private readonly stackRouter = inject(StackRouter);
  private readonly webView = inject(WebViewService);
  private readonly leave = injectLeave();
  private readonly paths = inject(NavigationHelper);
  private readonly skills = inject(SkillsFacade);
  private readonly homeHasSorvo = homeHasSorvoSignal();

  protected readonly isLevel0Panel = !!this.route.snapshot.data['isLevel0Panel'];
  private readonly goesBack = this.isLevel0Panel || String(this.route.snapshot.queryParams['goBackOnClose']) === 'true';
  protected readonly closeButtonIcon = this.goesBack ? 'BACK' : 'CLOSE';
  /** A panel over the home screen can always be closed. */
  protected readonly canGoBack = this.isLevel0Panel ? inject(CanGoBackService).createCanGoBackSignal() : () => true;
  protected readonly isScrolled = signal(false);
  protected readonly headerButtonVisible = signal(true);

  protected readonly assistName = assistDisplayName();
  protected readonly offers = toSignal(inject(AssistPaywallFacade).paywallOffers$);
  protected readonly zvLastResortActive = toSignal(
    inject(PromotionStateService).getOngoingPromotion$('zvLastResort').pipe(map(Boolean)),
    { initialValue: false },
  );
  protected readonly callToAction = computed(() =>
    offerKind(this.offers())?.endsWith('FREE_TRIAL') ? $localize`Start free trial` : $localize`Subscribe now`,
  );

  private readonly openPaywall = phoneAppOnly(async () => {
    if (this.homeHasSorvo() && !(await this.willEnd()))
      return this.stackRouter.setSettingsStackAndNavigate(
        this.assistName() === 'Velino' ? this.paths.velinoSettingsStack() : this.paths.sorvoSettingsStack(),
      );
    // The way back from the paywall shows this page at once.
    this.stackRouter.silentRemoveQueryParam('animate');
    const extras = this.isLevel0Panel ? { queryParams: { animate: true } } : {};
    return this.stackRouter.pushRouteIfActive([`${pathOf(this.route)}/paywall`], extras);
  });

  constructor() {
    // In the settings' web view nothing else asks for the promotions.
    inject(PromotionStateService).load();
  }

  /** Links lead here from subscribed homes too. Only a trial or a cancelled subscription leaves something to buy. */
  private async willEnd(): Promise<boolean> {
    const skill = await heldOrLoadedSkill(this.skills);
    return isReverseTrial(skill) || skill?.status === 'CANCELLED';
  }

  protected onScroll({ target }: Event): void {
    this.isScrolled.set((target as HTMLElement).scrollTop > 30);
  }

  protected back(): void {
    this.analytics.clicked('back');
    if (this.goesBack) this.leave();
    else this.webView.closePanel();
  }

  protected goToUpselling(): void {
    this.analytics.clicked('ctaButton');
    this.openPaywall();
  }
}
