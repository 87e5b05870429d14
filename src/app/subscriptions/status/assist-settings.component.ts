/*
 * Shows what the home has and decides which actions it may offer. The constructor starts a load,
 * and the facade's record, loading and failure streams become signals from which the conditions
 * for the template are computed. They keep three situations apart: a record is there, there is
 * surely none, or nobody knows yet. Subscribing opens a paywall page here or closes the web view
 * in favour of the phone app's own screen.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { assistBrand } from '../../core/skills/assist-brand';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { phoneAppOnly } from '../../ui-kit/dialog/phone-app-only';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { AssistMarkComponent } from '../branding/assist-mark.component';
import { BenefitListComponent } from '../upselling/benefit-list.component';
import { homeBenefits } from '../upselling/benefit-texts';
import { ActiveDetailsComponent, isSoldElsewhere } from './active-details.component';
import { AssistUiStateService } from './assist-ui-state';
import { AverageSavingsComponent } from './average-savings.component';
import { SorvoPaywallHelperService } from './sorvo-paywall-helper.service';
import { isSwitchedOffByPartner } from './switched-off';

/** The settings page of both brands: what the home has, and the way to subscribe or to unsubscribe. */
@Component({
  selector: 'app-assist-settings',
  imports: [
    ActiveDetailsComponent,
    AssistMarkComponent,
    AverageSavingsComponent,
    BenefitListComponent,
    ButtonComponent,
    RouterOutlet,
    SettingsPageComponent,
  ],
  providers: [AssistUiStateService],
  templateUrl: './assist-settings.component.html',
  styleUrl: './status.css',
})
export class AssistSettingsComponent {
  protected readonly skills = inject(SkillsFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly webView = inject(WebViewService);
  private readonly paywallHelper = inject(SorvoPaywallHelperService);

  protected readonly brand = assistBrand();
  protected readonly benefits = homeBenefits();
  protected readonly isSwitchedOff = isSwitchedOffByPartner();
  /**
   * The stream drops empty states, so this signal keeps its last value when the record goes away.
   * That is why canUnsubscribe needs the details as well as the state.
   */
  protected readonly zvUiState = toSignal(inject(AssistUiStateService).zvUiState$);
  /** Older phone apps sell the subscription on a screen of their own. */
  protected readonly hostHasOwnPaywall =
    this.webView.isWebView && !inject(CompatibilityService).supportsSorvoMigratedPaywall();

  private readonly record = toSignal(this.skills.sorvoDetails$);
  private readonly loading = toSignal(this.skills.loading$);
  private readonly loadingFailed = toSignal(this.skills.loadingFailed$);
  /**
   * Goes from false to true and never back, so a later reload or failure doesn't make a known
   * absence unknown again.
   */
  private readonly hasLoaded = signal(false);
  /**
   * A grant that the partner has switched off counts as no subscription here, which makes
   * canSubscribe true. isUnknown looks at the record itself, because such a home is not an unknown
   * one.
   */
  protected readonly details = computed(() => (this.isSwitchedOff() ? undefined : this.record()));
  /** Without a record, only a load that has succeeded shows that there is no subscription. */
  protected readonly isUnknown = computed(() => !this.record() && !this.hasLoaded());
  /**
   * A failed reload doesn't count while a record is held or after an earlier load has succeeded.
   */
  protected readonly hasFailed = computed(() => this.isUnknown() && !!this.loadingFailed());

  /**
   * Also true while the record is still unknown, so it is no proof that the home has no
   * subscription. The reverse trial is the one state with details in which subscribing is
   * possible.
   */
  protected readonly canSubscribe = computed(() => !this.details() || this.zvUiState() === 'GRANT_OWNER_REVERSE_TRIAL');
  /** The store of the other system cannot end the subscription. A browser says where to go on. */
  protected readonly canUnsubscribe = computed(() => {
    const details = this.details();
    // Only the owner of a plan that would renew qualifies. A cancelled plan has nothing left to
    // end, and a member can't end somebody else's.
    const renews = ['SUBSCRIPTION_OWNER_ACTIVE', 'SUBSCRIPTION_OWNER_FREE_TRIAL'].includes(this.zvUiState() ?? '');
    // Inside the Android app a plan from 'apple' gives false. In a browser the store is not
    // considered, and the same plan gives true.
    return !!details && renews && !(this.webView.isWebView && isSoldElsewhere(details, this.webView));
  });

  protected readonly subscribe = phoneAppOnly(() => {
    if (!this.hostHasOwnPaywall) return this.open('paywall', { animate: true });
    // The flag is set before the web view closes, so it already stands when the user returns and
    // the skills can be loaded again.
    this.paywallHelper.triggerZvRefreshAfterPaywallClosed(true);
    this.webView.closeAndNavigate('SORVO_UPSELLING');
  });

  constructor() {
    this.skills.load();
    // Effects don't run at the moment they are created, so the first check comes after load() has
    // been called. An idle state from before the load would otherwise pass for a finished one.
    effect(() => {
      if (!this.loading() && !this.loadingFailed()) this.hasLoaded.set(true);
    });
  }

  protected open(page: string, queryParams = {}): void {
    void this.stackRouter.pushRouteIfActive([`${this.brand()?.settingsPath}/${page}`], { queryParams });
  }
}
