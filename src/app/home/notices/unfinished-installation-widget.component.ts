import { Component, inject } from '@angular/core';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

@Component({
  selector: 'app-unfinished-installation-widget',
  imports: [
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  template: `
    <app-notification-message
      customIcon="wrench"
      [type]="type"
      [showCloseButton]="false"
      (buttonClicked)="goToDevices()"
    >
      <app-notification-message-title i18n>Unfinished installation</app-notification-message-title>
      <app-notification-message-subtitle i18n>
        There is a device that is not fully installed.
      </app-notification-message-subtitle>
      <app-notification-message-button-text i18n>View devices</app-notification-message-button-text>
    </app-notification-message>
  `,
})
export class UnfinishedInstallationWidgetComponent {
  private readonly goTo = inject(GoToNavigator);
  protected readonly type = NotificationMessageType.Info;

  protected goToDevices(): void {
    void this.goTo.roomsAndDevices();
  }
}
