/*
 * Shows the services consent for the partner found in the current home, and settles whether and
 * how the user may leave it without continuing. Whether it can be closed is fixed once at
 * creation, from the web view and the `fullScreen` query parameter. Continuing always leaves to
 * the home.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ServicesConsentComponent } from '../../background/consent/services-consent/services-consent.component';
import { consentPartner } from '../../core/home/consents';
import { HomeFacade } from '../../core/home/home.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { injectLeaveToHome } from '../../host/navigation/leave-to-home';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';

@Component({
  selector: 'app-services-consent-container',
  imports: [ServicesConsentComponent],
  template: `
    @if (partner(); as partner) {
      <app-services-consent
        [partnerName]="partner"
        [isCloseable]="isCloseable"
        (continued)="leaveToHome({ closesPanel: true })"
        (closed)="close()"
      />
    }
  `,
})
export class ServicesConsentContainerComponent {
  private readonly webView = inject(WebViewService);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  protected readonly leaveToHome = injectLeaveToHome();
  private readonly home = toSignal(inject(HomeFacade).home$);
  protected readonly partner = computed(() => consentPartner(this.home()));

  private readonly fullScreen = inject(ActivatedRoute).snapshot.queryParamMap.get('fullScreen');
  /**
   * Only a missing parameter counts as 'true'. In a web view, no `fullScreen` or `TRUE` makes the
   * consent closeable, while `false` or an empty value does not. In a browser it is never
   * closeable.
   */
  protected readonly isCloseable = this.webView.isWebView && (this.fullScreen ?? 'true').toLowerCase() === 'true';

  protected close(): void {
    // Without an active stack and without a close button, only the home web view navigates home.
    // Elsewhere the event has no effect.
    if (this.stackRouter.active() || this.isCloseable) this.leaveToHome({ closesPanel: true });
    else if (this.webView.isHomeWebView) void this.goTo.home();
  }
}
