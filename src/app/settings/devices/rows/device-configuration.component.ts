/*
 * Offers a row for the orientation and one for the temperature offset, and hides the whole section
 * when the device has neither. Both conditions are computed from the device input and shared by
 * the template and the host binding, so rows, hint and section change together. A press on a row
 * hands the name of a page to ShownDevice.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { exactDegreesText } from '../offset/exact-degrees-text';
import { ShownDevice } from '../page/shown-device.service';

/** Orientation and temperature offset, where the device has them. */
@Component({
  selector: 'app-device-configuration',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      @if (showDeviceOrientation()) {
        <app-list-item interactive arrow (click)="shown.open('orientation')">
          <svg icon appSvgSymbol="orientation" aria-hidden="true"></svg>
          <span primary-text i18n>Orientation</span>
          <span item-data>{{ orientationLabel() }}</span>
        </app-list-item>
      }
      @if (showTemperatureOffset()) {
        <app-list-item interactive arrow (click)="shown.open('temperature-offset-selection')">
          <svg icon appSvgSymbol="temperature" aria-hidden="true"></svg>
          <span primary-text i18n>Temperature Offset</span>
          <span item-data>{{ exactDegreesText(deviceSetting().temperatureOffset) }}</span>
        </app-list-item>
      }
    </app-list>
    @if (showDeviceOrientation()) {
      <p class="settings-hint" i18n>Select the mounting orientation.</p>
    }
  `,
  host: {
    class: 'settings-section',
    '[style.display]': "showDeviceOrientation() || showTemperatureOffset() ? null : 'none'",
  },
})
export class DeviceConfigurationComponent {
  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly shown = inject(ShownDevice);
  protected readonly exactDegreesText = exactDegreesText;
  /**
   * An absent, null or empty orientation gives false, which also keeps the label below off the
   * page.
   */
  protected readonly showDeviceOrientation = computed(() => !!this.deviceSetting().orientation);
  /**
   * The test asks for the type and not for truth, because 0 is a valid number here: a device with
   * an offset of 0 keeps its row, while null or undefined hides it.
   */
  protected readonly showTemperatureOffset = computed(() => typeof this.deviceSetting().temperatureOffset === 'number');
  /**
   * Whatever is not 'HORIZONTAL' reads as vertical, even undefined, so the label means something
   * only where showDeviceOrientation is true.
   */
  protected readonly orientationLabel = computed(() =>
    this.deviceSetting().orientation === 'HORIZONTAL' ? $localize`Horizontal` : $localize`Vertical`,
  );
}
