/*
 * Tells the user that the Bluetooth scan found no device and offers a factory reset. The wording
 * depends on whether a reset was already done, which the prevStep query parameter tells. Both
 * components share the template and the logic, and differ in class and selector alone.
 */
import { Component } from '@angular/core';
import { DEVICE_STEP } from '../../../registration';
import { LumoStep } from '../lumo-step';

abstract class NotFoundStep extends LumoStep {
  /**
   * Must stay above texts, whose initializer reads it. The value 'factory-reset' is what the
   * factory reset steps pass on as prevStep.
   */
  private readonly factoryResetAlreadyPerformed = this.query.get('prevStep') === 'factory-reset';

  protected readonly texts = this.factoryResetAlreadyPerformed
    ? {
        heading: $localize`We still couldn’t find a Bluetooth signal from your kivo\u2060° device`,
        text: $localize`Let’s try the Factory Reset one more time to restart the connection process.`,
        button: $localize`Retry Factory Reset`,
      }
    : {
        heading: $localize`We couldn’t find a Bluetooth signal from your kivo\u2060° device`,
        text: $localize`Your device didn’t respond as expected. Don’t worry, a quick factory reset will help restart the connection process.`,
        button: $localize`Initiate Factory Reset`,
      };

  protected reset(): void {
    // The prefix leads to the device's own route, for example nym-lumo-factory-reset, although bz
    // and nym share one component there.
    this.navigation.navigateToNextStep(`${this.prefix}-lumo-factory-reset`);
  }
}

@Component({
  selector: 'app-qnl-lumo-bluetooth-device-not-found',
  imports: [DEVICE_STEP],
  templateUrl: './not-found.html',
})
export class QnlLumoBluetoothDeviceNotFoundComponent extends NotFoundStep {}

@Component({
  selector: 'app-bz-nym-lumo-bluetooth-device-not-found',
  imports: [DEVICE_STEP],
  templateUrl: './not-found.html',
})
export class BzNymLumoBluetoothDeviceNotFoundComponent extends NotFoundStep {}
