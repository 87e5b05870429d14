import { Component } from '@angular/core';
import {
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** Stands in for the tiles between the installation and the heat pump's first report. */
@Component({
  selector: 'app-heat-pump-configuring-notification',
  imports: [NotificationMessageComponent, NotificationMessageSubtitleComponent, NotificationMessageTitleComponent],
  template: `
    <app-notification-message customIcon="heat-pump" [type]="type" [showCloseButton]="false">
      <app-notification-message-title i18n>Your heat pump is being set up</app-notification-message-title>
      <app-notification-message-subtitle i18n
        >This can take a while. Its controls appear here as soon as it is ready.</app-notification-message-subtitle
      >
    </app-notification-message>
  `,
})
export class HeatPumpConfiguringNotificationComponent {
  protected readonly type = NotificationMessageType.Info;
}
