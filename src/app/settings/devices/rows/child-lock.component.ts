/*
 * Shows the child lock of a device as a switch and sends a change to the facade.
 * `childLockEnabled` joins the two directions: the template reads `shown()` for both the switch
 * and the lock icon, so they cannot disagree, and hands the user's choice to `choose`.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../base/server-value';
import { DeviceViewModel } from '../../../core/devices/device';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListComponent } from '../../../ui-kit/lists/list.component';

@Component({
  selector: 'app-child-lock',
  imports: [ListComponent, SvgSymbolDirective, SwitchRowComponent],
  template: `
    <app-list>
      <app-switch-row
        i18n-label
        label="Child Lock"
        [isOn]="childLockEnabled.shown()"
        [disabled]="isUpdating()"
        (isOnChange)="childLockEnabled.choose($event)"
        ><svg icon aria-hidden="true" [appSvgSymbol]="childLockEnabled.shown() ? 'lock-closed' : 'lock-opened'"></svg
      ></app-switch-row>
    </app-list>
    <p class="settings-hint" i18n>Child Lock disables manual control using the device.</p>
  `,
  host: { class: 'settings-section' },
})
export class ChildLockComponent {
  private readonly facade = inject(RoomsAndDevicesFacade);

  readonly device = input.required<DeviceViewModel>();

  /**
   * Comes from the facade, not from this row's own request. The switch can be used until the
   * stream gives its first value.
   */
  protected readonly isUpdating = toSignal(this.facade.isUpdating$, { initialValue: false });
  /**
   * The first function reads the state from the device, where a missing value counts as off. The
   * second sends a choice, and reads the serial number at that moment.
   */
  protected readonly childLockEnabled = serverValue(
    () => !!this.device().childLockEnabled,
    (isEnabled) => this.facade.updateChildLock(this.device().serialNumber, isEnabled),
  );
}
