import { Component, afterNextRender, inject, signal } from '@angular/core';
import { OFFLINE_WORKER } from '../../background/offline-worker/offline-worker';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { STORE_LISTINGS } from '../../core/http/store-listing';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

@Component({
  selector: 'app-not-found',
  imports: [ButtonComponent, ExternalLinkDirective, MessagePageComponent],
  templateUrl: './not-found.component.html',
})
export class NotFoundComponent {
  private readonly worker = inject(OFFLINE_WORKER);
  private readonly reporting = inject(KibanaReportingService);
  private readonly stackRouter = inject(StackRouter);
  private readonly helper = inject(NavigationHelper);
  private readonly goTo = inject(GoToNavigator);
  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly isRefreshing = signal(false);
  protected readonly listings = STORE_LISTINGS;

  constructor() {
    if (!this.isWebView) return;
    this.reporting.reportAsWarning('WebView: Not Found (404)');
    // This page stands outside the frame that tells the phone app when there is something to see.
    const webView = inject(WebViewService);
    afterNextRender(() => webView.triggerUiReady());
  }

  protected async refresh(): Promise<void> {
    this.isRefreshing.set(true);
    if (!this.worker.isEnabled) {
      this.reporting.reportAsWarning('WebView: Service Worker not enabled on 404 page');
      setTimeout(() => this.isRefreshing.set(false), 1000);
      return;
    }
    await this.worker.checkForUpdate().catch(() => false);
    await this.reporting.reportAsWarning('Reloading app due to 404 page error').waitForReportCompletion(500);
    ReloadService.reload('404_REFRESH');
  }

  protected goHome(): void {
    if (this.stackRouter.active()) void this.stackRouter.setHomeStackAndNavigate(this.helper.homeStack());
    else void this.goTo.home();
  }
}
