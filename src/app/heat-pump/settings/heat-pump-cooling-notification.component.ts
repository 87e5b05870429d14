import { Component } from '@angular/core';
import { NotificationMessageSubtitleComponent } from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** Tells on a page about heating why its controls rest. */
@Component({
  selector: 'app-heat-pump-cooling-notification',
  imports: [NotificationMessageComponent, NotificationMessageSubtitleComponent],
  template: `
    <app-notification-message [type]="type" isNested [showCloseButton]="false">
      <app-notification-message-subtitle i18n
        >Heating features are disabled because your heat pump is in cooling mode. When you switch your heat pump back to
        heating mode, kivo⁠° will enable these features again.</app-notification-message-subtitle
      >
    </app-notification-message>
  `,
  styles: ':host { display: block; }',
})
export class HeatPumpCoolingNotificationComponent {
  protected readonly type = NotificationMessageType.Info;
}
