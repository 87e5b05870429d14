import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnergyInsightsApiService } from '../../core/energy/energy-insights-api.service';
import { NotificationMessageSubtitleComponent } from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** Closing it is not remembered: it comes back with the next panel for as long as the outage lasts. */
@Component({
  selector: 'app-outage-banner',
  imports: [NotificationMessageComponent, NotificationMessageSubtitleComponent],
  template: `
    @if (showBanner()) {
      <app-notification-message role="status" customIcon="info-button" [type]="type" (closed)="showBanner.set(false)">
        <app-notification-message-subtitle i18n>
          Valtry is experiencing technical issues. We are currently working on restoring this service and apologize for
          the inconvenience.
        </app-notification-message-subtitle>
      </app-notification-message>
    }
  `,
  styles: ':host { display: contents; }',
})
export class OutageBannerComponent {
  protected readonly type = NotificationMessageType.Warning;
  protected readonly showBanner = signal(false);

  constructor() {
    inject(EnergyInsightsApiService)
      .getStatus()
      .pipe(takeUntilDestroyed())
      .subscribe({ next: (status) => this.showBanner.set(status === 'OUTAGE'), error: () => undefined });
  }
}
