/*
 * Wraps the UI kit's notification message for Equira's screens. The parent's content becomes the
 * subtitle, the inputs choose type, nesting and button text, and a click on the button leaves
 * through `act`, so the parent decides what happens.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** A sentence that cannot be closed, with one action at most. */
@Component({
  selector: 'app-equira-notice',
  imports: [NotificationMessageButtonTextComponent, NotificationMessageComponent, NotificationMessageSubtitleComponent],
  template: `
    <app-notification-message
      [type]="warning() ? types.Warning : types.Info"
      [isNested]="nested()"
      [showCloseButton]="false"
      (buttonClicked)="act.emit()"
    >
      <app-notification-message-subtitle><ng-content /></app-notification-message-subtitle>
      @if (actionText()) {
        <app-notification-message-button-text>{{ actionText() }}</app-notification-message-button-text>
      }
    </app-notification-message>
  `,
  styles: ':host { display: block; }',
})
export class EquiraNoticeComponent {
  /**
   * The transform lets a parent write the bare attribute, as in `<app-equira-notice warning
   * nested>`.
   */
  readonly warning = input(false, { transform: booleanAttribute });
  readonly nested = input(false, { transform: booleanAttribute });
  /**
   * While this is empty, no button text is handed to the message.
   */
  readonly actionText = input('');
  readonly act = output();

  /**
   * Templates reach only members of their class, so the imported types are exposed here.
   */
  protected readonly types = NotificationMessageType;
}
