import { Component, computed, inject, input, output, signal } from '@angular/core';
import { MountingErrorEntry } from '../../core/devices/device-problem.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

const UNKNOWN_ERROR = 'V4_E';

@Component({
  selector: 'app-mounting-error-code-widget',
  imports: [NotificationMessageButtonTextComponent, NotificationMessageComponent, NotificationMessageTitleComponent],
  template: `
    <app-notification-message
      customIcon="wrench"
      [type]="type"
      [buttonDisabled]="isNavigating()"
      (buttonClicked)="goToDevice()"
      (closed)="closeWidget()"
    >
      @if (isGeneric()) {
        <app-notification-message-title i18n>A device has a mounting error</app-notification-message-title>
      } @else {
        <app-notification-message-title i18n>
          A device has an {{ serialNoToErrorCode().mountingErrorCode }} mounting error
        </app-notification-message-title>
      }
      <app-notification-message-button-text i18n>View device</app-notification-message-button-text>
    </app-notification-message>
  `,
})
export class MountingErrorCodeWidgetComponent {
  private readonly goTo = inject(GoToNavigator);

  readonly serialNoToErrorCode = input.required<MountingErrorEntry>();
  // eslint-disable-next-line @angular-eslint/no-output-native -- nothing below it reports a native "close"
  readonly close = output();

  protected readonly type = NotificationMessageType.Error;
  protected readonly isNavigating = signal(false);
  protected readonly isGeneric = computed(() => this.serialNoToErrorCode().mountingErrorCode === UNKNOWN_ERROR);

  protected goToDevice(): void {
    this.isNavigating.set(true);
    void this.goTo.device(this.serialNoToErrorCode().serialNo).finally(() => this.isNavigating.set(false));
  }

  protected closeWidget(): void {
    this.close.emit();
  }
}
