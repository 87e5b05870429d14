import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DeviceViewModel } from '../../../core/devices/device';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { HelpCenterArticleKey } from '../../../ui-kit/behaviours/help-center-article-links';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../../ui-kit/notices/notification-message-slots';
import { NotificationMessageComponent } from '../../../ui-kit/notices/notification-message.component';
import { helpAddress } from '../help-address';
import { deviceNotices } from './device-notices';

@Component({
  selector: 'app-device-notices',
  imports: [
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
  ],
  template: `
    @for (notice of notices(); track notice.icon) {
      <app-notification-message
        [type]="notice.type"
        [customIcon]="notice.icon"
        [showCloseButton]="false"
        (buttonClicked)="openArticle(notice.article)"
      >
        <app-notification-message-title>{{ notice.title }}</app-notification-message-title>
        <app-notification-message-subtitle>{{ notice.subtitle }}</app-notification-message-subtitle>
        <app-notification-message-button-text>{{ notice.button }}</app-notification-message-button-text>
      </app-notification-message>
    }
  `,
  styles: ':host { display: contents; }',
})
export class DeviceNoticesComponent {
  private readonly webView = inject(WebViewService);
  private readonly isLineLumo = toSignal(inject(IS_LINE_LUMO), { initialValue: false });

  readonly deviceSetting = input.required<DeviceViewModel>();

  protected readonly notices = computed(() => deviceNotices(this.deviceSetting(), this.isLineLumo()));

  protected openArticle(article: HelpCenterArticleKey): void {
    this.webView.openUrl(helpAddress(article, this.isLineLumo()));
  }
}
