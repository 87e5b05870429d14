/*
 * Draws a row for each device with its picture, name, serial number and status icon, and opens the
 * device on a click. The parent supplies the devices as an input and may project rows of its own
 * above them. A `deviceImagePath` of `?` stands for a missing picture and gives the general
 * devices symbol. Rows are tracked by serial number, so it has to be unique within one list.
 */
import { Component, inject, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { DeviceStatusIconComponent } from './device-status-icon.component';

/** One list of devices, below the row that is given as its content. */
@Component({
  selector: 'app-device-list',
  imports: [DeviceStatusIconComponent, ListComponent, ListItemComponent, SvgSymbolDirective, ThemedImageDirective],
  template: `
    <app-list>
      <ng-content />
      @for (device of devices(); track device.serialNumber) {
        <app-list-item interactive arrow (click)="goToDevice(device.serialNumber)">
          <span icon class="picture">
            @if (device.deviceImagePath === '?') {
              <svg appSvgSymbol="devices" aria-hidden="true"></svg>
            } @else {
              <img appThemedImage alt="" width="40" height="40" [src]="device.deviceImagePath" />
            }
          </span>
          <span primary-text>{{ device.name }}</span>
          <span secondary-text class="serial">
            @for (group of inGroups(device.serialNumber); track $index) {
              <span>{{ group }}<wbr /></span>
            }
          </span>
          <app-device-status-icon custom-content [device]="device" />
        </app-list-item>
      }
    </app-list>
  `,
  styles: `
    :host {
      display: block;
    }
    .picture {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
    }
    img {
      object-fit: contain;
    }
    /* Gaps instead of spaces, so that the page can be searched for the number as the device bears it. */
    .serial span:not(:last-child) {
      margin-inline-end: 0.25em;
    }
  `,
})
export class DeviceListComponent {
  private readonly goTo = inject(GoToNavigator);

  readonly devices = input.required<readonly DeviceViewModel[]>();

  /**
   * The template tracks the groups by index because two of them can be equal, as in
   * `AB1234567567`. Each group is followed by a `<wbr>`, where a long number may wrap.
   */
  protected inGroups(serialNumber: string): string[] {
    // Two non-digits and ten digits are split 2-4-3-3: `AB1234567890` becomes `AB`, `1234`, `567`,
    // `890`. `slice(1)` drops the whole match that `exec` puts first. A number of another form
    // stays in one piece.
    return /^(\D\D)(\d{4})(\d{3})(\d{3})$/.exec(serialNumber)?.slice(1) ?? [serialNumber];
  }

  protected goToDevice(serialNumber: string): void {
    // `void` marks the result as deliberately not awaited.
    void this.goTo.device(serialNumber);
  }
}
