/*
 * Shows a product name above the serial number it belongs to.
 */
import { Component, input } from '@angular/core';
import { ProductNamePipe } from '../../../ui-kit/temperature/product-name.pipe';

/** The name and the serial number of a device, below its picture. */
@Component({
  selector: 'app-device-label',
  imports: [ProductNamePipe],
  template: `<b>{{ serialNumber() | productName }}</b> <span>{{ serialNumber() }}</span>`,
  styles: `
    :host {
      display: grid;
      margin-top: 8px;
      text-align: center;
      overflow-wrap: anywhere;
    }
    b {
      font: var(--kvd-text-headline);
    }
    span {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class DeviceLabelComponent {
  /**
   * The pipe derives the product name from this same number, so the parent needs to pass neither a
   * name nor a device type.
   */
  readonly serialNumber = input.required<string>();
}
