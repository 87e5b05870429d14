/*
 * Tells the user that a bridge is needed and lets them add one or go on without it. The base class
 * picks the picture, tracks both choices and sends the user who adds a bridge to the scanner. Its
 * subclasses share one template and differ in what skipping does: one continues the installation,
 * the other first has to register the device with its stored code.
 */
import { Component, inject } from '@angular/core';
import { AppLogger } from '../../../../base/diagnostics/app-logger';
import { isMatterDevice } from '../../../../core/devices/device-models';
import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import {
  AddDeviceProcessingService,
  AddDeviceService,
  DEVICE_STEP,
  RegistrationInfoStorageService,
} from '../../../registration';
import { LumoStep, PICTURES } from '../lumo-step';

abstract class BridgeNeededStep extends LumoStep {
  /**
   * Runs while the instance is being built, after the fields of LumoStep, so the prefix is set by
   * then.
   */
  protected readonly image = this.chooseImage();

  protected addBridge(): void {
    this.tracker.trackClickTbrNeededAdd();
    this.scanAgain();
  }

  protected skip(): void {
    this.tracker.trackClickTbrNeededSkip();
    this.continueWithoutBridge();
  }

  protected abstract continueWithoutBridge(): void;

  /**
   * Two pictures cover three prefixes: qnl has its own, while bz and nym both get
   * bridge-lumo-needed-bz.png. A device that is no Matter device gets no picture, and its type is
   * logged.
   */
  private chooseImage(): string | undefined {
    if (isMatterDevice(this.deviceType))
      return `${PICTURES}/bridge-lumo-needed/bridge-lumo-needed-${this.prefix === 'qnl' ? 'qnl' : 'bz'}.png`;
    // log() returns a function, and the call at the end is what runs it.
    AppLogger.log('BridgeLumoNeededComponent', `Unsupported Line Lumo device: ${this.deviceType}`)();
    return undefined;
  }
}

/** For a device that is in the home already. */
@Component({
  selector: 'app-bridge-lumo-needed',
  imports: [DEVICE_STEP, ExternalLinkDirective],
  templateUrl: './bridge-lumo-needed.html',
})
export class BridgeLumoNeededComponent extends BridgeNeededStep {
  private readonly addDeviceService = inject(AddDeviceService);

  /**
   * Nothing is submitted here, but the template shared with the other component needs the same
   * callable member.
   */
  protected readonly isSubmitting = () => false;

  protected continueWithoutBridge(): void {
    this.addDeviceService.continueToLineLumoInstallation(this.serialNumber, this.deviceType, false);
  }
}

/** For a device that only joins the home if the user goes on without a bridge. */
@Component({
  selector: 'app-bridge-lumo-needed-v2',
  imports: [DEVICE_STEP, ExternalLinkDirective],
  providers: [AddDeviceProcessingService],
  templateUrl: './bridge-lumo-needed.html',
})
export class BridgeLumoNeededV2Component extends BridgeNeededStep {
  /**
   * Comes from the providers of this component, so its submitting state belongs to this step
   * alone.
   */
  private readonly processing = inject(AddDeviceProcessingService);
  private readonly code = inject(RegistrationInfoStorageService).loadCode(this.serialNumber);

  protected readonly isSubmitting = this.processing.isSubmitting;

  constructor() {
    super();
    // The callback goes through continueWithoutBridge() again, so another try passes the same
    // checks as the first.
    this.processing.showFailures(() => this.continueWithoutBridge());
  }

  protected continueWithoutBridge(): void {
    // Without a stored code there is nothing to register with, so the user has to scan again. A
    // second call during a running submission does nothing.
    if (!this.code) this.scanAgain();
    else if (!this.isSubmitting()) this.processing.registerLumo({ ...this.device, code: this.code });
  }
}
