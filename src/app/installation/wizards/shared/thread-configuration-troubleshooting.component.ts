/*
 * Lists what to check after a border router failed to get online, under a title that fits the
 * device and the failure. The issue decides the check shown, and the device type decides the
 * product name and the help article. The title also guards the input: a device that is no border
 * router makes it throw.
 */
import { Component, computed, input } from '@angular/core';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import {
  isHeatPumpOptimiserDevice,
  isInternetBridge,
  isThreadBorderRouterDevice,
} from '../../../core/devices/device-models';
import { productName } from '../../../ui-kit/temperature/product-name';
import { EnsureListComponent } from './ensure-list.component';
import { HelpCenterLineComponent } from './help-center-line.component';

export enum ThreadTroubleshootingIssue {
  ThreadConfigurationFailed = 'ThreadConfigurationFailed',
  DeviceJoinedWifiFailed = 'DeviceJoinedWifiFailed',
}

/**
 * The `:product:` part names the placeholder for translators and does not appear in the text.
 */
export const unverifiedConnectionText = (deviceType: string): string =>
  $localize`Unable to verify the connection of your ${productName(deviceType)}:product:`;

/** What to check when a border router has not joined the Wi-Fi, or the Thread network. */
@Component({
  selector: 'app-thread-configuration-troubleshooting',
  imports: [EnsureListComponent, HelpCenterLineComponent],
  template: `
    <app-ensure-list [titleText]="title()">
      @if (issueType() === 'ThreadConfigurationFailed') {
        <li i18n>you have given kivo&#x2060;° access to your home network when prompted</li>
      } @else if (issueType()) {
        <li i18n>
          your phone is connected to the Wi-&#x2060;Fi network <b data-dd-privacy="mask">{{ wifiSsid() }}</b>
        </li>
      }
      <app-help-center-line [article]="article()" trackedAs="thread-configuration-troubleshooting" />
    </app-ensure-list>
  `,
})
export class ThreadConfigurationTroubleshootingComponent {
  readonly deviceType = input.required<string>();
  /**
   * Shown only in the check for an issue other than `ThreadConfigurationFailed`.
   */
  readonly wifiSsid = input<string>();
  /**
   * Without an issue there is no check in the list, and the title says that the device could not
   * be configured.
   */
  readonly issueType = input<`${ThreadTroubleshootingIssue}`>();

  /**
   * The check sits in a computed because a required input cannot be read while the component is
   * being constructed. The error surfaces when the template reads the title.
   */
  protected readonly title = computed(() => {
    const type = this.deviceType();
    if (!isThreadBorderRouterDevice(type)) {
      const problem = `Provided device is not a TBR: ${type}`;
      // `log` returns a function, and the second pair of parentheses calls it.
      AppLogger.log('ThreadConfigurationTroubleshooting', problem)();
      throw new Error(problem);
    }
    return this.issueType() === ThreadTroubleshootingIssue.DeviceJoinedWifiFailed
      ? unverifiedConnectionText(type)
      : $localize`Unable to configure your ${productName(type)}:product:`;
  });

  /**
   * Whatever is neither a heat pump optimiser nor an internet bridge gets the last article.
   */
  protected readonly article = computed(() => {
    if (isHeatPumpOptimiserDevice(this.deviceType())) return 'threadTroubleshootingVlm';
    return isInternetBridge(this.deviceType()) ? 'threadTroubleshootingBridgeLumo' : 'threadTroubleshootingUjLumo';
  });
}
