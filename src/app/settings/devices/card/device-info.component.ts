import { CdkCopyToClipboard } from '@angular/cdk/clipboard';
import { Component, computed, effect, input } from '@angular/core';
import { DeviceViewModel } from '../../../core/devices/device';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { copyOutcome } from '../copy-outcome';
import { deviceBlinker } from '../device-blinker';
import { DeviceNoticesComponent } from './device-notices.component';
import { DeviceStateComponent } from './device-state.component';

/** Which device this is, and how it is doing. */
@Component({
  selector: 'app-device-info',
  imports: [
    ButtonComponent,
    CdkCopyToClipboard,
    DeviceNoticesComponent,
    DeviceStateComponent,
    ExternalLinkDirective,
    IconButtonComponent,
    SvgSymbolDirective,
    ThemedImageDirective,
  ],
  templateUrl: './device-info.component.html',
  styleUrl: './device-info.component.css',
  host: { class: 'settings-form' },
})
export class DeviceInfoComponent {
  private readonly blinker = deviceBlinker();

  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly analytics = analyticsScope('deviceDetails');
  protected readonly copy = copyOutcome();
  protected readonly serialNumber = computed(() => this.deviceSetting().serialNumber);
  protected readonly isDeviceBlinkingDisplay = computed(() => this.blinker.blinking(this.serialNumber()));

  constructor() {
    effect(() => this.serialNumber() && this.copy.clear());
  }

  protected blinkDisplay(): void {
    if (this.blinker.blink(this.serialNumber()))
      this.analytics.clicked(this.serialNumber(), { event_label: 'blinkDisplay' });
  }
}
