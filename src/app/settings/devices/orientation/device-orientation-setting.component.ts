/*
 * Lets the user choose between two orientations and sends the choice to the server for the shown
 * device. The list shows the value held by serverValue, while the picture follows the stored one.
 * During an update the list is disabled and the page shows that it is loading. Devices without an
 * orientation are led back to their own page.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../base/server-value';
import { DeviceOrientation } from '../../../core/devices/device';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { onlyForDevices } from '../page/only-for-devices';
import { ShownDevice } from '../page/shown-device.service';

/** How a radiator thermostat sits on its valve, so that its display reads the right way up. */
@Component({
  selector: 'app-device-orientation-setting',
  imports: [ChoiceListComponent, SettingsPageComponent, ThemedImageDirective],
  template: `
    <app-settings-page i18n-titleText titleText="Orientation" [loading]="isUpdating()">
      <img appThemedImage width="251" height="250" [src]="picture().src" [alt]="picture().alt" />
      <app-choice-list
        i18n-label
        label="Orientation"
        [options]="options"
        [selected]="orientation.shown()"
        [disabled]="isUpdating()"
        (choose)="orientation.choose($event)"
      />
    </app-settings-page>
  `,
  styles: `
    img {
      border-radius: 50%;
      background: var(--color-background-secondary-lvl-0);
      align-self: center;
    }
    app-choice-list ::ng-deep app-list-item:last-child [icon] {
      transform: rotate(-90deg);
    }
  `,
  host: { class: 'page-frame' },
})
export class DeviceOrientationSettingComponent {
  private readonly device = inject(ShownDevice).device;
  private readonly devices = inject(DeviceFacade);

  /**
   * The order matters: both choices use the same icon, and the style above turns the one in the
   * last row by 90 degrees. Vertical therefore has to stay last.
   */
  protected readonly options: Choice<DeviceOrientation>[] = [
    { value: 'HORIZONTAL', label: $localize`Horizontal`, icon: 'qnl-outline', sprite: 'deviceIcons' },
    { value: 'VERTICAL', label: $localize`Vertical`, icon: 'qnl-outline', sprite: 'deviceIcons' },
  ];
  /**
   * With requireSync the stream must give a value at the moment of subscription, or creating the
   * component throws. In return the signal is never undefined.
   */
  protected readonly isUpdating = toSignal(this.devices.isUpdatingDeviceSettings$, { requireSync: true });
  protected readonly stored = computed(() => this.device()?.orientation);
  /**
   * The device is read when a choice is sent, not when the page is created, so the serial number
   * is that of the device shown at that time.
   */
  protected readonly orientation = serverValue(this.stored, (orientation) =>
    this.devices.updateOrientation(this.device()!.serialNumber, orientation!),
  );
  /**
   * Built from the stored value, so it changes once the device data has changed and not at the
   * tap. Anything but HORIZONTAL, including a device not yet loaded, gives the vertical picture.
   */
  protected readonly picture = computed(() =>
    this.stored() === 'HORIZONTAL'
      ? {
          src: 'assets/images/settings/qnl-orientation-horizontal.png',
          alt: $localize`Orientation of the radiator thermostat: horizontal`,
        }
      : {
          src: 'assets/images/settings/qnl-orientation-vertical.png',
          alt: $localize`Orientation of the radiator thermostat: vertical`,
        },
  );

  constructor() {
    onlyForDevices(({ orientation }) => !!orientation);
  }
}
