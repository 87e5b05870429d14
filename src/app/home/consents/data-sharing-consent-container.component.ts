/*
 * Shows the data sharing consent for the partner that `consentPartner` finds in the current home,
 * and decides where the user goes after continuing. Nothing is rendered until the home has arrived
 * and yields a partner. Continuing then leads either to the services consent or back to the home.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DataSharingConsentComponent } from '../../background/consent/data-sharing-consent/data-sharing-consent.component';
import { consentPartner, isRemoteMonitoringConsentMissing } from '../../core/home/consents';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLeaveToHome } from '../../host/navigation/leave-to-home';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

@Component({
  selector: 'app-data-sharing-consent-container',
  imports: [DataSharingConsentComponent],
  template: `
    @if (partner(); as partner) {
      <app-data-sharing-consent [partnerName]="partner" [isCloseable]="false" (continued)="goOn()" />
    }
  `,
})
export class DataSharingConsentContainerComponent {
  private readonly homes = inject(HomeFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly leaveToHome = injectLeaveToHome();
  private readonly home = toSignal(this.homes.home$);
  protected readonly partner = computed(() => consentPartner(this.home()));

  /**
   * The home is read when the event comes in, not at construction. Without a home the second
   * consent is skipped and the panel closes.
   */
  protected goOn(): void {
    const home = this.home();
    // The query parameters are kept because the services consent container reads `fullScreen` from
    // its route.
    if (home && isRemoteMonitoringConsentMissing(home))
      void this.stackRouter.pushRouteIfActive([this.paths.consentsPath('services')], {
        queryParamsHandling: 'preserve',
      });
    else this.leaveToHome({ closesPanel: true });
  }
}
