import { Component, inject } from '@angular/core';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { ReloadService } from '../../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { AppVersionOsAndBundleService } from '../../../host/bridge/app-version-os-and-bundle.service';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { PanelBodyComponent } from '../../../ui-kit/panel/panel-body.component';
import { PanelFooterComponent } from '../../../ui-kit/panel/panel-footer.component';
import { PanelHeaderComponent } from '../../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../../ui-kit/panel/panel.component';
import { StoreListing } from '../store-listing';

/** The backend no longer serves this version. There is no way past this dialog. */
@Component({
  selector: 'app-update-required-dialog',
  imports: [ButtonComponent, PanelBodyComponent, PanelComponent, PanelFooterComponent, PanelHeaderComponent],
  template: `
    <kivo-panel>
      <app-panel-header i18n-titleText titleText="Update kivo⁠° App" />
      <kivo-panel-body>
        <img src="assets/images/common/something-went-wrong.svg" alt="" width="142" height="160" />
        <p i18n>A new kivo⁠° app version is waiting for you!</p>
      </kivo-panel-body>
      <app-panel-footer>
        <button kivoButton type="button" i18n (click)="update()">Update</button>
      </app-panel-footer>
    </kivo-panel>
  `,
  styles: `
    /* The picture's rings are white, as a dialog is, so this one is a panel to its edges. */
    :host {
      display: block;
      margin: -24px -20px -20px;
    }
    /* As high as its content: a dialog has no height to share. */
    kivo-panel-body {
      flex: none;
      text-align: center;
    }
    img {
      display: block;
      margin: 16px auto;
    }
  `,
})
export class UpdateRequiredDialogComponent {
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly webView = inject(WebViewService);
  private readonly listing = inject(StoreListing);

  constructor() {
    const reporting = inject(KibanaReportingService);
    const { os, appVersionString } = inject(AppVersionOsAndBundleService);
    if (this.isWebView)
      reporting.reportAsInfo(`WebView: App Update Required Dialog! Current ${os} app version: ${appVersionString}`);
    else
      reporting.reportAsError("WebApp: 'App Update Required Dialog' screen displayed in Desktop Browser environment!");
  }

  protected update(): void {
    const address = this.listing.address;
    if (!this.isWebView) ReloadService.reload('UPDATE_REQUIRED');
    else if (address) this.webView.openUrl(address);
  }
}
