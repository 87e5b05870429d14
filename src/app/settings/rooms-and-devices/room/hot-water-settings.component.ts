/*
 * Lists the devices of a hot-water room, each with its outline, serial number and, where there is
 * one, a text about its role. The parent passes the room's devices, and the zone facade adds the
 * zones from which hotWaterDevices derives roles and order. A click on a row opens the settings of
 * that device.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DeviceViewModel } from '../../../core/devices/device';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { deviceOutline } from '../device-outline';
import { hotWaterDevices } from './hot-water-devices';

@Component({
  selector: 'app-hot-water-settings',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <h2 class="settings-header" i18n>Devices</h2>
    <div class="settings-form">
      @for (device of rows(); track device.serialNumber) {
        <div class="settings-section">
          <app-list>
            <app-list-item interactive arrow (click)="goToDeviceSettings(device.serialNumber)">
              <svg icon aria-hidden="true" appSvgSpriteFile="deviceIcons" [appSvgSymbol]="outline(device.type)"></svg>
              <span primary-text>{{ device.serialNumber }}</span>
            </app-list-item>
          </app-list>
          @if (device.description) {
            <p class="settings-hint">{{ device.description }}</p>
          }
        </div>
      }
    </div>
  `,
  styles: 'svg { flex: none; width: 40px; height: 40px; stroke-width: 1.1; }',
  host: { class: 'settings-section' },
})
export class HotWaterSettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  /**
   * The zone list must be available at once, or creating the component throws. In return, the rows
   * never have to deal with undefined zones.
   */
  private readonly zones = toSignal(inject(ZoneFacade).zones$, { requireSync: true });

  readonly devices = input.required<readonly DeviceViewModel[]>();

  /**
   * All zones are passed, not just this room's, because a device's duties may be recorded under
   * another zone. The rows are built again when the devices or the zones change.
   */
  protected readonly rows = computed(() => hotWaterDevices(this.devices(), this.zones()));
  /**
   * Templates reach only members of the class, so the imported function needs a field here.
   */
  protected readonly outline = deviceOutline;

  protected goToDeviceSettings(serialNumber: string): void {
    void this.stackRouter.pushRouteIfActive([this.paths.deviceSettingsPath(serialNumber)]);
  }
}
