/*
 * Takes the user's yes or no to usage data, has it stored by the consent service and then leaves
 * the page. Leaving starts once storing has succeeded, and the way out depends on the stacks, a
 * `redirect` query parameter and the home setup, tried in that order.
 */
import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { DATA_PROTECTION_POLICY } from '../../../base/legal-pages';
import { currentAppPath, ownRoute } from '../../../base/paths';
import { injectLeaveToHome } from '../../../host/navigation/leave-to-home';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { QueryParamService } from '../../../host/navigation/query-param.service';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { AnalyticsConsentService } from '../analytics-consent.service';

/** Asks whether usage data may be collected: as a page of the home setup, or in a panel over the home screen. */
@Component({
  selector: 'app-analytics-consent',
  imports: [ButtonComponent, ExternalLinkDirective, MessagePageComponent],
  templateUrl: './analytics-consent.component.html',
})
export class AnalyticsConsentComponent {
  private readonly consent = inject(AnalyticsConsentService);
  private readonly stackRouter = inject(StackRouter);
  private readonly router = inject(Router);
  private readonly goTo = inject(GoToNavigator);
  private readonly query = inject(QueryParamService);
  private readonly leaveToHome = injectLeaveToHome();

  protected readonly policy = DATA_PROTECTION_POLICY;
  /**
   * Read once at creation, so the address at that moment counts. It travels with the answer and
   * later helps to pick the way out.
   */
  protected readonly isOnHomeSetup = currentAppPath().includes(inject(NavigationHelper).homeSetupPath());
  protected readonly isSaving = signal(false);

  protected async decide(isGranted: boolean): Promise<void> {
    this.isSaving.set(true);
    // `finally` clears the flag after success and failure alike but passes a rejection on, so a
    // failed save skips the navigation below.
    await this.consent.setAnalyticsConsent(isGranted, this.isOnHomeSetup).finally(() => this.isSaving.set(false));
    const redirect = ownRoute(this.query.get('redirect'));
    // Active stacks win even over a redirect, and a redirect wins over the home setup.
    // `replaceUrl` keeps Back from returning to this question.
    if (this.stackRouter.active()) this.leaveToHome();
    else if (redirect) await this.router.navigateByUrl(redirect, { replaceUrl: true });
    else if (this.isOnHomeSetup) await this.goTo.homeSetup({ replaceUrl: true });
    else this.leaveToHome();
  }
}
