import { Component, input } from '@angular/core';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { BatteryNotification, batteryNotificationParts } from './battery-notification';

@Component({
  selector: 'app-depleted-battery-notification',
  imports: [batteryNotificationParts],
  templateUrl: './battery-notification.html',
})
export class DepletedBatteryNotificationComponent extends BatteryNotification {
  readonly devicesWithDepletedBattery = input.required<readonly string[]>();
  protected readonly serialNumbers = this.devicesWithDepletedBattery;
  protected readonly category = 'depletedBatteryNotification';
  protected readonly look = { type: NotificationMessageType.Error, icon: 'battery-depleted' } as const;
  protected readonly wordings = {
    charge: {
      title: $localize`Empty battery detected`,
      subtitle: $localize`One of your devices needs to be charged.`,
    },
    replace: {
      title: $localize`Empty battery detected`,
      subtitle: $localize`One of your devices needs new batteries.`,
    },
    several: {
      title: $localize`Multiple empty batteries detected`,
      subtitle: $localize`Two or more of your devices require action for empty batteries.`,
    },
  };
}
