/*
 * Shows one screen whose text and picture depend on whether the device is a Lumo, and whose button
 * hands over to AddDeviceService. A Lumo goes to the line Lumo installation directly. Another
 * device takes the other route, which is also given the home's bridge.
 */
import { Component, inject } from '@angular/core';
import { addDeviceProductImagePath, connectDeviceImagePath } from '../../../core/devices/add-device-images';
import { isLumoDevice } from '../../../core/devices/device-models';
import { AddDeviceStep } from '../frame/add-device-step';
import { AddDeviceService } from '../frame/add-device.service';
import { injectHomeBridge } from '../frame/home-bridge';
import { DEVICE_STEP } from '../pairing/device-step.component';

/** Takes up the installation of a device that is in the home already, but not connected yet. */
@Component({
  selector: 'app-connect-device',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step i18n-heading heading="Connect your device" [image]="image">
      @if (isLumo) {
        <p i18n>
          Your phone brings the device into your home’s network. Keep the two close together for the next steps.
        </p>
      } @else {
        <p i18n>The device reaches the Internet through your Bridge. Keep the two close together for the next steps.</p>
      }
      <button kivoButton type="button" i18n (click)="continue()">Continue</button>
    </app-device-step>
  `,
})
export class ConnectDeviceComponent extends AddDeviceStep {
  private readonly addDeviceService = inject(AddDeviceService);
  private readonly bridge = injectHomeBridge();

  protected readonly isLumo = isLumoDevice(this.deviceType);
  /**
   * A Lumo makes the left side false and so gets the product image. Another device gets its
   * connect image, or the product image when there is no path for one.
   */
  protected readonly image =
    (!this.isLumo && connectDeviceImagePath(this.deviceType)) || addDeviceProductImagePath(this.deviceType);

  protected continue(): void {
    // The two calls take the serial number and the device type in opposite order. The bridge is
    // read at the click, so its value at that moment counts.
    const { addDeviceService, serialNumber, deviceType } = this;
    if (this.isLumo) addDeviceService.continueToLineLumoInstallation(serialNumber, deviceType, false);
    else addDeviceService.continuePreLineLumoInstallation(deviceType, serialNumber, this.bridge());
  }
}
