import { Component, computed, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { isRadiatorThermostat } from '../../../core/devices/device-models';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import type { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';

interface State {
  icon: SymbolName;
  text: string;
  isFault?: boolean;
}

const ONLINE: State = { icon: 'wifi', text: $localize`:A device is online:Connected` };
const OFFLINE: State = { icon: 'offline', text: $localize`Offline`, isFault: true };
const UNFINISHED: State = { icon: 'pause', text: $localize`:An installation:Not finished`, isFault: true };
const BATTERY: Partial<Record<string, State>> = {
  NORMAL: { icon: 'battery-normal', text: $localize`:Battery level|:Good` },
  LOW: { icon: 'battery-low', text: $localize`:Battery level|:Low` },
  DEPLETED: { icon: 'battery-depleted', text: $localize`:Battery level|:Empty`, isFault: true },
};
const MOUNTING: Partial<Record<string, State>> = {
  UNMOUNTED: { icon: 'wrench', text: $localize`Not mounted`, isFault: true },
  CALIBRATION_FAILED: { icon: 'wrench', text: $localize`Calibration failed`, isFault: true },
};

/** Connection and battery, and mounting or installation where they are not done. */
@Component({
  selector: 'app-device-state',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list>
      @for (row of rows(); track row.label) {
        <app-list-item [role]="null">
          <svg icon aria-hidden="true" [class.is-fault]="row.isFault" [appSvgSymbol]="row.icon"></svg>
          <span primary-text class="line">
            <span>{{ row.label }}</span>
            <span class="value" [class.is-fault]="row.isFault">{{ row.text }}</span>
          </span>
        </app-list-item>
      }
    </app-list>
  `,
  styles: `
    /* A long value takes a line of its own before any of its words breaks. */
    .line {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      column-gap: 12px;
    }
    .value {
      color: var(--color-text-secondary);
    }
    .is-fault {
      color: var(--color-error);
    }
  `,
})
export class DeviceStateComponent {
  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly rows = computed(() => {
    const { type, connection, batteryState = '', mountingState = '', isUnfinishedSetup } = this.deviceSetting();
    const states: [label: string, State | undefined][] = [
      [$localize`Connection`, connection.state === 'CONNECTED' ? ONLINE : OFFLINE],
      [$localize`Battery`, BATTERY[batteryState]],
      [$localize`Mounting`, isRadiatorThermostat(type) ? MOUNTING[mountingState] : undefined],
      [$localize`Installation`, isUnfinishedSetup ? UNFINISHED : undefined],
    ];
    return states.flatMap(([label, state]) => (state ? { label, ...state } : []));
  });
}
