/*
 * Shows a device as its icon and product name, followed by the short serial number in brackets
 * unless displaySerialNumber is switched off. A device without a short serial number gets two
 * dashes in the brackets.
 */
import { Component, input } from '@angular/core';
import { Device } from '../../core/devices/device';
import { ProductNamePipe } from '../../ui-kit/temperature/product-name.pipe';
import { KivoDeviceIconComponent } from './kivo-device-icon.component';

@Component({
  selector: 'app-kivo-device',
  imports: [KivoDeviceIconComponent, ProductNamePipe],
  template: `
    <app-kivo-device-icon [deviceType]="device().deviceType" />
    {{ device().deviceType | productName }}
    @if (displaySerialNumber()) {
      ({{ device().shortSerialNo ?? '--' }})
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      gap: 6px;
      align-items: center;
    }
  `,
})
export class KivoDeviceComponent {
  readonly device = input.required<Device>();
  readonly displaySerialNumber = input(true);
}
