import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IS_WEBVIEW } from '../../../base/is-webview';
import { AddDeviceDatadogRumService } from './add-device-datadog-rum.service';
import { AddDeviceNavigationService, FROM_SCANNER } from './add-device-navigation.service';

/** Base of the routed steps: the device that the address names, and the ways on. */
export abstract class AddDeviceStep {
  protected readonly navigation = inject(AddDeviceNavigationService);
  protected readonly tracker = inject(AddDeviceDatadogRumService);
  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly serialNumber = this.query.get('serialNumber') ?? '';
  protected readonly deviceType = this.query.get('deviceType') ?? '';
  /** The query that names the device and nothing else. */
  protected readonly device = { serialNumber: this.serialNumber, deviceType: this.deviceType };

  protected readonly isFromScanner = this.isWebView && this.query.get('from') === FROM_SCANNER;

  protected back(): void {
    this.navigation.navigateBack();
  }

  /** The step before may have been the phone app's scanner. */
  protected backOrToScanner(): void {
    if (!this.isFromScanner) return this.back();
    this.tracker.trackBack();
    this.navigation.handBackToScanner();
  }

  protected close(): void {
    this.navigation.close();
  }
}
