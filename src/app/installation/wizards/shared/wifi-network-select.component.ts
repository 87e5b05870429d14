import { Component, computed, input, model } from '@angular/core';
import type { WifiNetwork } from '../../../host/bridge/host-messages';
import { SelectFieldComponent } from './select-field.component';

/** The networks that a device has found. Their names tell where somebody lives, so recordings leave them out. */
@Component({
  selector: 'app-wifi-network-select',
  imports: [SelectFieldComponent],
  template: `
    <app-select-field
      data-dd-privacy="mask"
      i18n-label
      label="Network name"
      i18n-placeholder
      placeholder="Choose your network"
      [options]="options()"
      [disabled]="disabled()"
      [(value)]="value"
    />
  `,
})
export class WifiNetworkSelectComponent {
  readonly networks = input.required<readonly WifiNetwork[]>();
  readonly disabled = input(false);
  readonly value = model<WifiNetwork>();

  protected readonly options = computed(() => this.networks().map((value) => ({ value, label: value.ssid })));
}
