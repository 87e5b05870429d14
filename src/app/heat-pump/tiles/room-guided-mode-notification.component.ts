import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { HeatPumpApiService } from '../../core/heat-pump/heat-pump-api.service';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { roomGuidedModeArticle } from '../../ui-kit/behaviours/help-center-article-links';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import {
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** Tells once that the rooms now drive the heat pump. */
@Component({
  selector: 'app-vlm-room-guided-mode-notification',
  imports: [
    ExternalLinkDirective,
    NotificationMessageComponent,
    NotificationMessageIconComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './room-guided-mode-notification.component.html',
  styles: `
    app-notification-message-icon {
      align-self: center;
    }
    a,
    b {
      font-weight: 600;
      color: inherit;
    }
  `,
})
export class RoomGuidedModeNotificationComponent {
  private readonly api = inject(HeatPumpApiService);
  private readonly facade = inject(HeatPumpFacade);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly type = NotificationMessageType.Info;
  protected readonly article = roomGuidedModeArticle();
  protected readonly isNevariaSync = toSignal(this.facade.isRoomFeedbackModeNevariaSync$);
  protected readonly isVisible = signal(true);

  protected close(): void {
    this.isVisible.set(false);
    this.api
      .acknowledgeRoomGuidedModeNotification()
      .pipe(takeUntilDestroyed(this.destroyRef))
      // The client has opened the error dialog, and the notice is back at the next visit.
      .subscribe({ next: () => this.facade.loadHeatPump(), error: () => undefined });
  }
}
