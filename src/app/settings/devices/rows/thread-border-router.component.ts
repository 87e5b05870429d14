/*
 * Leads to the Thread set-up of the device and marks the row as an error while that set-up is
 * known to be unfinished. The mark comes from a shared configuration looked up by serial number,
 * the hint below from the device type. Both are computed, so they follow a new device input as
 * well as a new configuration.
 */
import { Component, computed, inject, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { isHeatPumpOptimiserDevice, isLumoReceiverDevice } from '../../../core/devices/device-models';
import { TbrConfigurationService } from '../../../core/devices/tbr-configuration.service';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';

/** The way to the Thread set-up of a device that carries the home's network. */
@Component({
  selector: 'app-thread-border-router',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      <app-list-item
        interactive
        arrow
        [error]="isIncomplete()"
        (click)="goTo.configureThreadBorderRouter(deviceSetting())"
      >
        <svg icon appSvgSymbol="devices" aria-hidden="true"></svg>
        <span primary-text i18n>Thread border router</span>
        @if (isIncomplete()) {
          <span secondary-text i18n>Setup is not finished</span>
        }
        @if (isIncomplete()) {
          <svg item-data appSvgSymbol="error-icon" aria-hidden="true"></svg>
        }
      </app-list-item>
    </app-list>
    <p class="settings-hint">{{ explanation() }}</p>
  `,
  host: { class: 'settings-section' },
})
export class ThreadBorderRouterComponent {
  /**
   * A record from serial number to a flag that tells whether the set-up is done. It belongs to the
   * service and is only read here.
   */
  private readonly configuration = inject(TbrConfigurationService).configuration;

  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly goTo = inject(GoToNavigator);
  /**
   * The comparison with false is strict on purpose of meaning: a serial number without an entry
   * gives undefined, which is not reported as an error. With a plain negation, a device whose
   * state is unknown would show one.
   */
  protected readonly isIncomplete = computed(() => this.configuration()[this.deviceSetting().serialNumber] === false);
  protected readonly explanation = computed(() => {
    const { type } = this.deviceSetting();
    // The first match wins: the heat pump text, then the receiver text, and the Bridge text for
    // whatever type remains.
    if (isHeatPumpOptimiserDevice(type))
      return $localize`Besides controlling your heat pump, this device can connect your thermostats and sensors to the Internet through Thread.`;
    return isLumoReceiverDevice(type)
      ? $localize`Besides switching your heating, this device can connect your thermostats and sensors to the Internet through Thread.`
      : $localize`Your thermostats and sensors reach the Bridge through Thread. Set the network up again if they cannot connect.`;
  });
}
