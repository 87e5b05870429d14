import { Component, inject } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { AddDeviceService, AddDeviceStep } from '../../registration';
import { DeviceLabelComponent } from './device-label.component';

/** A receiver that is wired already can skip its instructions. */
@Component({
  selector: 'app-uj-lumo-shortcut-option',
  imports: [ButtonComponent, DeviceLabelComponent, MessagePageComponent],
  template: `
    <app-message-page
      i18n-titleText
      titleText="Add device"
      i18n-heading
      heading="How would you like to proceed?"
      rightButton="CLOSE"
      (rightBtnClick)="close()"
    >
      <img src="assets/images/add-device/products/jt.png" width="136" height="136" [alt]="product" />
      <app-device-label picture [serialNumber]="serialNumber" />
      <p i18n>To configure the Wi-&#x2060;Fi, this device must be connected to mains power.</p>
      <button kivoButton type="button" (click)="goToInstallationInstructions()" i18n>Installation Instructions</button>
      <button kivoButton type="button" (click)="goToWiFiConfiguration()" i18n>Configure Wi-&#x2060;Fi</button>
    </app-message-page>
  `,
})
export class UjLumoShortcutOptionComponent extends AddDeviceStep {
  private readonly addDeviceService = inject(AddDeviceService);
  protected readonly product = 'Relvin';

  protected goToInstallationInstructions(): void {
    this.tracker.trackContinue('installation-instructions');
    this.addDeviceService.continueToLineLumoInstallationInstructions(this.serialNumber);
  }

  protected goToWiFiConfiguration(): void {
    this.tracker.trackContinue('wifi-configuration');
    this.addDeviceService.navigateToLineLumoInstallation('uj-lumo-installation');
  }
}
