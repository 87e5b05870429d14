/*
 * Decides what happens when the route delivers an installation. Each delivery first resets the
 * shared flow service, then takes one of four ways: close the panel, ask for the phone app, run
 * the steps in the web view or pass the serial number to the native screens. Only the last two
 * reach openOnce.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { FrimInstallation } from '../../../../core/devices/frim-installation';
import { WebViewService } from '../../../../host/bridge/web-view.service';
import { AppRequiredDialogComponent } from '../../../../ui-kit/dialog/app-required-dialog.component';
import { PanelLifecycleBase } from '../../../../ui-kit/panel/panel-lifecycle-base';
import { FrimDatadogRumService } from './frim-datadog-rum.service';
import { FrimInstallationFlowService } from './frim-installation-flow.service';

/** Starts the installation in its panel, or hands it over to a phone app that installs with screens of its own. */
@Component({
  selector: 'app-frim-installation-flow-lifecycle',
  imports: [AppRequiredDialogComponent, RouterOutlet],
  template: `
    <ng-template><router-outlet /></ng-template>
    @if (needsPhone()) {
      <app-required-dialog (closed)="onPanelCollapseRequest()" />
    }
  `,
})
export class FrimInstallationFlowLifecycleComponent extends PanelLifecycleBase {
  override readonly animateOnOpen = 'never';
  private readonly flow = inject(FrimInstallationFlowService);
  private readonly tracker = inject(FrimDatadogRumService);
  private readonly webView = inject(WebViewService);

  protected readonly needsPhone = signal(false);
  override closeOnBackdropClick = false;

  constructor() {
    super();
    // The flow service outlives this component, so its state has to be cleared here.
    inject(DestroyRef).onDestroy(() => this.flow.reset());
  }

  override ngAfterViewInit(): void {
    // Route data can emit again while the component lives, and each emission starts over.
    this.subscriptions['data'] = this.route.data.subscribe((data) => this.start(data['installation']));
  }

  override onPanelCollapseRequest(): void {
    this.flow.leaveToRoomsAndDevices();
  }

  private start(installation: FrimInstallation | null): void {
    // Comes before the early returns, so that an earlier installation is gone even if none
    // follows.
    this.flow.reset();
    // FrimInstallationResolver gives null for an unknown serial number and for a failed request
    // alike.
    if (!installation) return this.webView.closePanel();
    if (!this.webView.isWebView) return this.needsPhone.set(true);
    // Needs at least one device, as destructuring a missing entry throws.
    const [{ serialNo, deviceType }] = installation.devices;
    if (this.flow.supportsFrimWiFiSetupInWebView(deviceType)) {
      // The device is set first, because the next call publishes the installation, whose state is
      // then tracked as a step.
      this.tracker.initialize(serialNo);
      this.flow.initializeInstallation(installation);
    } else {
      this.flow.navigateToNativeInstallation(serialNo);
    }
    this.openOnce();
  }
}
