import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { DeviceType } from '../../../../core/devices/device';
import { deviceDisplayName } from '../../../../core/devices/device-models';
import { AddDeviceStep } from '../../frame/add-device-step';
import { AddDeviceStepName } from '../../frame/add-device-steps';

/** Base of the steps about one bridge. `serialNumber` stays that of the device which waits for it. */
export abstract class BridgeStep extends AddDeviceStep {
  protected readonly nvSerialNumber = this.query.get('nvSerialNumber') ?? '';
  protected readonly name = deviceDisplayName(DeviceType.Nv71);

  constructor() {
    super();
    if (!this.nvSerialNumber) this.giveWayTo('connect-device');
  }

  protected next(step: AddDeviceStepName): void {
    this.navigation.forward(step, { only: { ...this.device, nvSerialNumber: this.nvSerialNumber } });
  }

  /** For a step that lacks what it needs. The navigation that opens it has to end first. */
  protected giveWayTo(step: AddDeviceStepName): void {
    timer(0)
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.navigation.open(step, { only: this.device, replace: true }));
  }
}
