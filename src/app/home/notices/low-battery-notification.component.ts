import { Component, input } from '@angular/core';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { BatteryNotification, batteryNotificationParts } from './battery-notification';

@Component({
  selector: 'app-low-battery-notification',
  imports: [batteryNotificationParts],
  templateUrl: './battery-notification.html',
})
export class LowBatteryNotificationComponent extends BatteryNotification {
  readonly devicesWithLowBattery = input.required<readonly string[]>();
  protected readonly serialNumbers = this.devicesWithLowBattery;
  protected readonly category = 'lowBatteryNotification';
  protected readonly look = { type: NotificationMessageType.Warning, icon: 'battery-low' } as const;
  protected readonly wordings = {
    charge: {
      title: $localize`Low battery detected`,
      subtitle: $localize`One of your devices soon needs to be charged.`,
    },
    replace: {
      title: $localize`Low battery detected`,
      subtitle: $localize`One of your devices soon needs new batteries.`,
    },
    several: {
      title: $localize`Multiple low batteries detected`,
      subtitle: $localize`Some of your devices soon need to be charged or need new batteries.`,
    },
  };
}
