/*
 * Guides the user from powering a classic device to its connection, and on to the installation
 * instructions. The thermostat goes from activation to pairing, the radiator thermostat from
 * opening through power to pairing. Each Continue button names the next step, and next() passes
 * the waiting device along unchanged. PairingStep also picks the pictures and videos that match
 * the edition of the device.
 */
import { Component, inject } from '@angular/core';
import { readyToInstallImagePath } from '../../../core/devices/add-device-images';
import { deviceFamily, isBlackEdition, isBoilerExtension, isEcoEdition } from '../../../core/devices/device-models';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { productName } from '../../../ui-kit/temperature/product-name';
import { AddDeviceStep } from '../frame/add-device-step';
import { AddDeviceStepName } from '../frame/add-device-steps';
import { ConnectionPanelComponent } from './connection-panel.component';
import { DEVICE_STEP } from './device-step.component';
import { StepVideoComponent } from './step-video.component';

/**
 * Subclasses call media() in their field initialisers. That works because the fields of this
 * class, isEco among them, are set before those of a subclass.
 */
abstract class PairingStep extends AddDeviceStep {
  protected readonly isEco = isEcoEdition(this.deviceType);

  /** The black and the eco edition have files of their own. */
  protected media(name: string, ending = 'png'): string {
    // Black is tested first and wins over eco. For bz-pairing this gives bz-pairing.black.png,
    // bz-pairing.eco.png or, for other devices, plain bz-pairing.png. A new name passed to media()
    // therefore needs a file for each edition that can reach the step.
    const edition = isBlackEdition(this.deviceType) ? '.black' : this.isEco ? '.eco' : '';
    return `assets/images/add-device/pair/${name}${edition}.${ending}`;
  }

  protected next(step: AddDeviceStepName): void {
    this.navigation.forward(step, { only: this.device });
  }
}

/**
 * The video follows the same naming by edition, with mp4 as its ending.
 */
@Component({
  selector: 'app-activate-smart-thermostat',
  imports: [DEVICE_STEP, StepVideoComponent],
  template: `
    <app-device-step i18n-heading heading="Power your device" [close]="null">
      <app-step-video picture [src]="media('bz-ye-activating-device', 'mp4')" />
      <p i18n>
        To open the backplate, grip the central hole and swing the bottom edge up and outwards. Remove the blue battery
        strip to activate the device.
      </p>
      <button kivoButton type="button" i18n (click)="next('pair-smart-thermostat')">Continue</button>
    </app-device-step>
  `,
})
export class ActivateSmartThermostatComponent extends PairingStep {}

/**
 * Shares its template file with the pairing step of the radiator thermostat. A change there
 * affects both, and a member that it uses has to exist in both classes.
 */
@Component({
  selector: 'app-pair-smart-thermostat',
  imports: [DEVICE_STEP, ConnectionPanelComponent, ExternalLinkDirective],
  templateUrl: './pair-device.html',
})
export class PairSmartThermostatComponent extends PairingStep {
  /**
   * A fixed field is enough, since the device type does not change while the step is open.
   */
  protected readonly image = this.media('bz-pairing');
}

@Component({
  selector: 'app-open-smart-radiator-thermostat',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      i18n-heading
      heading="Open the Quonel."
      i18n-alt
      alt="Open the Quonel"
      [image]="media('qnl-opening')"
      [back]="goBack"
      [close]="null"
    >
      <p i18n>Pull outwards to remove the mounting bracket.</p>
      <button kivoButton type="button" i18n (click)="next('power-smart-radiator-thermostat')">Continue</button>
    </app-device-step>
  `,
})
export class OpenSmartRadiatorThermostatComponent extends PairingStep {
  private readonly webView = inject(WebViewService);

  /**
   * Replaces the default back action of the header, going back through the web view instead of the
   * navigation service. It is an arrow function because the header receives it as a value and
   * calls it without this component.
   */
  protected readonly goBack = (): void => {
    this.tracker.trackBack();
    this.webView.goBack();
  };
}

/**
 * The picture is the same for all editions, so it does not go through media(). Only the text
 * differs: the eco edition does not mention a blue strip.
 */
@Component({
  selector: 'app-power-smart-radiator-thermostat',
  imports: [DEVICE_STEP],
  template: `
    <app-device-step
      i18n-heading
      heading="Power your device"
      image="assets/images/add-device/pair/qnl-powering.png"
      i18n-alt
      alt="Power your device"
      [close]="null"
    >
      @if (isEco) {
        <p i18n>Remove the battery strip.</p>
      } @else {
        <p i18n>Remove the blue battery strip.</p>
      }
      <button kivoButton type="button" i18n (click)="next('pair-smart-radiator-thermostat')">Continue</button>
    </app-device-step>
  `,
})
export class PowerSmartRadiatorThermostatComponent extends PairingStep {}

@Component({
  selector: 'app-pair-smart-radiator-thermostat',
  imports: [DEVICE_STEP, ConnectionPanelComponent, ExternalLinkDirective],
  templateUrl: './pair-device.html',
})
export class PairSmartRadiatorThermostatComponent extends PairingStep {
  protected readonly image = this.media('qnl-pairing');
}

/**
 * Ends the flow either with the installation instructions or, through the close button, with the
 * rooms. Unlike the steps before, it passes a function for close, so the header shows that button.
 */
@Component({
  selector: 'app-device-ready-to-install',
  imports: [DEVICE_STEP, InfoBoxComponent],
  template: `
    <app-device-step [heading]="heading" [image]="image" [close]="finish">
      <p i18n>Continue to view your step-by-step installation instructions.</p>
      @if (isWired) {
        <app-info-box i18n>This device will be paired and powered during the installation.</app-info-box>
      }
      <button kivoButton type="button" i18n (click)="navigation.navigateToDeviceDetails(serialNumber)">
        View installation instructions
      </button>
    </app-device-step>
  `,
  styles: 'app-info-box { margin-top: 16px; }',
})
export class DeviceReadyToInstallComponent extends AddDeviceStep {
  /** The two classic receivers, HN and LQ, go by the shorter name of HN here. */
  private readonly product = productName(deviceFamily(this.deviceType) === 'LQ' ? 'HN' : this.deviceType);

  /**
   * Has to stand before heading, which reads it while the fields are being set.
   */
  protected readonly isWired = isBoilerExtension(this.deviceType);
  protected readonly image = readyToInstallImagePath(this.deviceType);
  /**
   * A wired device is paired only during the installation, so its heading must not claim a
   * connection. An LQ receiver takes the product name of HN in both texts. The :product: part
   * names the placeholder for translators and is not shown.
   */
  protected readonly heading = this.isWired
    ? $localize`Your ${this.product}:product: is ready to be installed`
    : $localize`Your ${this.product}:product: is connected`;

  /**
   * Handed to the header as a value, hence the arrow function. It replaces the default close
   * action, so it has to do the tracking itself.
   */
  protected readonly finish = (): void => {
    this.tracker.trackClose();
    this.navigation.navigateToRoomsAndDevices();
  };
}
