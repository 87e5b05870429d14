/*
 * Wraps the general notification message for use inside wizard steps, with the projected content
 * as its text. The type sets both the look and the host's role: an error becomes an `alert`, which
 * screen readers announce at once, and every other type a `status`, which waits its turn.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import {
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../../ui-kit/notices/notification-message.component';

/** A notice in a step of a wizard. It cannot be closed. */
@Component({
  selector: 'app-step-notice',
  imports: [
    LoadingSpinnerComponent,
    NotificationMessageComponent,
    NotificationMessageIconComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  template: `
    <app-notification-message [type]="kind()" [showCloseButton]="false">
      @if (busy()) {
        <app-notification-message-icon><app-loading-spinner /></app-notification-message-icon>
      }
      @if (titleText()) {
        <app-notification-message-title>{{ titleText() }}</app-notification-message-title>
      }
      <app-notification-message-subtitle><ng-content /></app-notification-message-subtitle>
    </app-notification-message>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 16px;
    }
    app-notification-message-icon {
      --color: var(--color-text-secondary);
      --size: 20px;
      --thickness: 2px;

      width: 36px;
      height: 36px;
      margin-right: 12px;
    }
  `,
  host: { '[attr.role]': "type() === 'error' ? 'alert' : 'status'" },
})
export class StepNoticeComponent {
  /**
   * Accepts the enum's values as plain strings, so a parent can write `type="error"` in its
   * template without importing the enum.
   */
  readonly type = input<`${NotificationMessageType}`>('info');
  /**
   * When empty, the title slot is left out altogether.
   */
  readonly titleText = input('');
  /** A spinner takes the place of the icon. */
  readonly busy = input(false, { transform: booleanAttribute });

  /**
   * TypeScript does not accept a string literal where a string enum is expected, so the cast
   * bridges the two. The value itself stays the same.
   */
  protected readonly kind = computed(() => this.type() as NotificationMessageType);
}
