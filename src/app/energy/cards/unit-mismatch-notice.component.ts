import { Component, inject, input } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { VlyPanelUnitMismatchNotificationService } from './unit-mismatch-notification.service';

/** Says why the month's figures are not in the unit that the user has chosen. */
@Component({
  selector: 'app-unit-mismatch-notice',
  imports: [
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  providers: [VlyPanelUnitMismatchNotificationService],
  template: `
    @if (notice.shouldShowMessage(isInPreferredUnit())) {
      <app-notification-message
        [type]="type"
        (closed)="notice.hideMessageForOneMonth()"
        (buttonClicked)="openConsumptionInput()"
      >
        <app-notification-message-title i18n>Shown in another unit</app-notification-message-title>
        <app-notification-message-subtitle i18n>
          Valtry needs recent meter readings or heating bills to show this month in the unit that you have chosen.
        </app-notification-message-subtitle>
        <app-notification-message-button-text i18n>Add consumption data</app-notification-message-button-text>
      </app-notification-message>
    }
  `,
  styles: ':host { display: contents; }',
})
export class UnitMismatchNoticeComponent {
  readonly isInPreferredUnit = input.required<boolean>();

  private readonly analytics = analyticsScope('valtrySettings');
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  protected readonly notice = inject(VlyPanelUnitMismatchNotificationService);
  protected readonly type = NotificationMessageType.Info;

  protected openConsumptionInput(): void {
    this.analytics.clicked();
    void this.stackRouter.pushRouteIfActive([this.paths.valtryMainConsumptionInputPath()]);
  }
}
