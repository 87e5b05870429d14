/*
 * Offers one button that picks up an unfinished installation, with the next step chosen by the
 * type of the device. An air-conditioning control goes straight to its installation page. A bridge
 * first needs a matching installation in the route's data, and then closes the web view with a
 * request to continue the replacement. Without a match the user gets an alert and the case is
 * reported.
 */
import { Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { DeviceListEntry } from '../../../core/devices/device';
import { isAirConditioningControl, isBridgeDevice } from '../../../core/devices/device-models';
import { Installation } from '../../../core/home/home';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { phoneAppOnly } from '../../../ui-kit/dialog/phone-app-only';

/** Takes up the replacement of a bridge, or the installation of an air-conditioning control. */
@Component({
  selector: 'app-continue-installation',
  imports: [ButtonComponent],
  template: `<button kivoButton="secondary" type="button" i18n (click)="continue()">Continue installation</button>`,
  styles: 'button { width: auto; min-height: 40px; padding-block: 8px; }',
})
export class ContinueInstallationComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly reporting = inject(KibanaReportingService);
  private readonly webView = inject(WebViewService);
  private readonly goTo = inject(GoToNavigator);
  /**
   * Both ways on are wrapped in `phoneAppOnly`, so `continue` only has to choose between them.
   */
  private readonly installControl = phoneAppOnly((serialNo: string) => this.goTo.frimInstallation(serialNo));
  private readonly replaceBridge = phoneAppOnly((deviceSerial: string) =>
    this.webView.closeAndNavigate('CONTINUE_BRIDGE_REPLACEMENT', { deviceSerial }),
  );

  readonly deviceListEntry = input.required<DeviceListEntry>();

  protected continue(): void {
    const { type, device, replacementProcess } = this.deviceListEntry();
    if (isAirConditioningControl(type)) return this.installControl(device.serialNo);
    // Other types have nothing to continue, so the click does nothing.
    if (!isBridgeDevice(type)) return;
    // Taken from the route's data at the time of the click. Without an entry the list is empty,
    // which leads to the alert.
    const installations: Installation[] = this.route.snapshot.data['installations'] ?? [];
    // The id is turned into a number because the comparison is strict: '12' matches a
    // discriminator of 12. Without a replacement process the right side is undefined, which no id
    // equals.
    if (installations.some(({ id }) => Number(id) === replacementProcess?.discriminator))
      return this.replaceBridge(device.serialNo);
    this.reporting.reportAsError(`No replacementBridgeInstallation found for ${device.serialNo}`);
    window.alert($localize`No installation found. Please reload or use mobile app.`);
  }
}
