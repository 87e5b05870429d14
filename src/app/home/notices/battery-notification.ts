import { Directive, InputSignal, OnInit, computed, inject, signal } from '@angular/core';
import { isRadiatorThermostat } from '../../core/devices/device-models';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';

/** Analytics cuts longer values anywhere. */
const LONGEST_VALUE = 99;

interface Texts {
  title: string;
  subtitle: string;
}

export const batteryNotificationParts = [
  NotificationMessageButtonTextComponent,
  NotificationMessageComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
];

/** Leads to the device whose battery needs the user, or to the list when there are several. */
@Directive()
export abstract class BatteryNotification implements OnInit {
  private readonly analytics = inject(AnalyticsService);
  private readonly goTo = inject(GoToNavigator);

  protected abstract readonly serialNumbers: InputSignal<readonly string[]>;
  protected abstract readonly category: string;
  protected abstract readonly look: { type: NotificationMessageType; icon: SymbolName };
  /** For one device that is charged, for one whose batteries are replaced, and for several. */
  protected abstract readonly wordings: { charge: Texts; replace: Texts; several: Texts };

  protected readonly viewDevice = $localize`View Device`;
  protected readonly viewDevices = $localize`View Devices`;
  protected readonly isVisible = signal(true);
  protected readonly isSingle = computed(() => this.serialNumbers().length === 1);
  protected readonly texts = computed(() => {
    if (!this.isSingle()) return this.wordings.several;
    return isRadiatorThermostat(this.serialNumbers()[0]) ? this.wordings.charge : this.wordings.replace;
  });

  ngOnInit(): void {
    this.track('shown');
  }

  protected goToDepletedBatteryDevice(): void {
    this.track('clicked', 'CTA');
    void (this.isSingle() ? this.goTo.device(this.serialNumbers()[0]) : this.goTo.roomsAndDevices());
  }

  /** Hides the notice until the home screen opens again. */
  protected close(): void {
    this.track('clicked', 'close');
    this.isVisible.set(false);
  }

  private track(action: string, label?: string): void {
    this.analytics.trackEvent(action, this.category, {
      event_value: this.serialNumbers().join(',').slice(0, LONGEST_VALUE),
      ...(label && { event_label: label }),
    });
  }
}
