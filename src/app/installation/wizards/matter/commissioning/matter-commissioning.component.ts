/*
 * Hosts the commissioning of a device and the dialog for its failure. currentState holds the
 * progress and decides between the two headings, while showsError keeps the dialog apart from it,
 * so closing the dialog does not alter the state. From here the user goes on to the device details
 * or back to scanning a code.
 */
import { Component, computed, signal } from '@angular/core';
import { addDeviceProductImagePath } from '../../../../core/devices/add-device-images';
import { DIALOG_V2_SLOTS } from '../../../../ui-kit/dialog/dialog-v2-slots';
import { DialogV2Component } from '../../../../ui-kit/dialog/dialog-v2.component';
import { productName } from '../../../../ui-kit/temperature/product-name';
import { DEVICE_STEP } from '../../../registration';
import { LumoStep } from '../lumo-step';
import { JoinState } from '../matter-thread.service';
import { MatterCommissioningStepsComponent } from './matter-commissioning-steps.component';
import { MatterCommissioningTroubleshootingComponent } from './matter-commissioning-troubleshooting.component';

/** The last step of every thermostat and sensor, on old and on new phone apps. */
@Component({
  selector: 'app-matter-commissioning',
  imports: [
    DEVICE_STEP,
    DIALOG_V2_SLOTS,
    DialogV2Component,
    MatterCommissioningStepsComponent,
    MatterCommissioningTroubleshootingComponent,
  ],
  templateUrl: './matter-commissioning.component.html',
})
export class MatterCommissioningComponent extends LumoStep {
  /**
   * Declared before heading, which puts it into both texts. The name is looked up from the serial
   * number, not from the device type.
   */
  private readonly product = productName(this.serialNumber);

  protected readonly image = addDeviceProductImagePath(this.deviceType);
  protected readonly currentState = signal<JoinState>('Connecting');
  protected readonly isConnected = computed(() => this.currentState() === 'Connected');
  protected readonly showsError = signal(false);
  /**
   * The :product: after the expression names the placeholder for translators and does not show up
   * in the text.
   */
  protected readonly heading = computed(() =>
    this.isConnected()
      ? $localize`Your ${this.product}:product: is connected`
      : $localize`Connecting your ${this.product}:product:`,
  );

  protected openErrorDialog(): void {
    this.showsError.set(true);
  }

  protected continue(): void {
    this.navigation.navigateToDeviceDetails(this.serialNumber);
  }

  /**
   * Counts as a retry of adding the device. The dialog is closed before scanAgain(), which hands
   * back to the phone app's scanner in a web view and otherwise opens the device-scan step.
   */
  protected goToQrCodeScan(): void {
    this.tracker.trackRetry('add-device');
    this.showsError.set(false);
    this.scanAgain();
  }
}
