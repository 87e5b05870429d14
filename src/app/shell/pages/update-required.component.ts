import { Component, inject } from '@angular/core';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { StoreListing } from '../../core/http/store-listing';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

/** The phone app around us is too old for these pages. */
@Component({
  selector: 'app-update-required',
  imports: [ButtonComponent, MessagePageComponent],
  templateUrl: './update-required.component.html',
})
export class UpdateRequiredComponent {
  private readonly webView = inject(WebViewService);
  private readonly listing = inject(StoreListing);
  protected readonly isWebView = inject(IS_WEBVIEW);

  constructor() {
    const reporting = inject(KibanaReportingService);
    const { os, appVersionString } = inject(AppVersionOsAndBundleService);
    if (this.isWebView)
      reporting.reportAsInfo(`WebView: App Update Required! Current ${os} app version: ${appVersionString}`);
    else reporting.reportAsWarning("WebApp: 'App Update Required' screen displayed not in the WebView environment!");
  }

  protected close(): void {
    void this.webView.closeAndNavigate('LANDING');
  }

  protected update(): void {
    const address = this.listing.address;
    if (address) this.webView.openUrl(address);
  }
}
