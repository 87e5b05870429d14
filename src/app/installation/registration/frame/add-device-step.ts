import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AddDeviceDatadogRumService } from './add-device-datadog-rum.service';
import { AddDeviceNavigationService } from './add-device-navigation.service';

/** Base of the routed steps: the device that the address names, and the ways on. */
export abstract class AddDeviceStep {
  protected readonly navigation = inject(AddDeviceNavigationService);
  protected readonly tracker = inject(AddDeviceDatadogRumService);
  protected readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly serialNumber = this.query.get('serialNumber') ?? '';
  protected readonly deviceType = this.query.get('deviceType') ?? '';
  /** The query that names the device and nothing else. */
  protected readonly device = { serialNumber: this.serialNumber, deviceType: this.deviceType };

  protected back(): void {
    this.navigation.navigateBack();
  }

  protected close(): void {
    this.navigation.close();
  }
}
