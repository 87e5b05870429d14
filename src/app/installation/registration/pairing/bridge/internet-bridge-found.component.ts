/*
 * Shows the bridge whose code was accepted and adds it to the home. The code comes from storage
 * under nvSerialNumber; on success the flow goes on to activation, with the waiting device still
 * in the parameters.
 */
import { Component, inject } from '@angular/core';
import { DeviceType } from '../../../../core/devices/device';
import { addDeviceProductImagePath } from '../../../../core/devices/add-device-images';
import { RegistrationInfoStorageService } from '../../codes/registration-info-storage.service';
import { AddDeviceProcessingService } from '../../found/add-device-processing.service';
import { DEVICE_STEP } from '../device-step.component';
import { BridgeStep } from './bridge-step';

@Component({
  selector: 'app-internet-bridge-found',
  imports: [DEVICE_STEP],
  providers: [AddDeviceProcessingService],
  template: `
    <app-device-step
      i18n-titleText
      titleText="Device found"
      [heading]="name"
      [image]="image"
      [isLoading]="processing.isSubmitting()"
      [close]="null"
    >
      <p>{{ nvSerialNumber }}</p>
      <p i18n>This device is ready to join your home.</p>
      <button kivoButton type="button" i18n [disabled]="processing.isSubmitting()" (click)="add()">Add to home</button>
    </app-device-step>
  `,
})
export class InternetBridgeFoundComponent extends BridgeStep {
  private readonly code = inject(RegistrationInfoStorageService).loadCode(this.nvSerialNumber);

  protected readonly processing = inject(AddDeviceProcessingService);
  protected readonly image = addDeviceProductImagePath(DeviceType.Nv71);

  constructor() {
    super();
    // The callback runs add() again, with the same code and serial number.
    this.processing.showFailures(() => this.add());
    // A missing serial number is already handled by the BridgeStep constructor. Checking for it
    // here keeps a second redirect from being scheduled.
    if (this.nvSerialNumber && !this.code) this.giveWayTo('connect-device');
  }

  protected add(): void {
    // Without a code the step is about to be replaced, and during a submission a second click must
    // not add the bridge twice.
    if (!this.code || this.processing.isSubmitting()) return;
    this.processing.addDeviceToHome({
      deviceType: DeviceType.Nv71,
      serialNumber: this.nvSerialNumber,
      code: this.code,
      // Runs later, as a callback of the service, so it is an arrow function that keeps this.
      nextStep: () => this.next('activate-internet-bridge'),
    });
  }
}
