/*
 * Builds the choices for the meter reading reminder: two channels to switch on or off, and how
 * often to remind. The channel rows read their positions from NotificationsService and write back
 * to it. The frequency choices hang on those rows in turn, so a change in the service passes
 * through channels and frequenciesDisabled to frequencies without any extra call.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReminderFrequency } from '../../core/energy/valtry-data-api.service';
import { HomeFacade } from '../../core/home/home.facade';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { EnableNotificationsComponent } from './enable-notifications.component';
import { NotificationsPageComponent } from './notifications-page.component';
import { NotificationsService } from './notifications.service';
import { SwitchListComponent, SwitchRow } from './switch-list.component';

/** How, and how often, the user is reminded to enter meter readings. */
@Component({
  selector: 'app-notifications-valtry',
  imports: [ChoiceListComponent, EnableNotificationsComponent, NotificationsPageComponent, SwitchListComponent],
  templateUrl: './valtry-reminder.component.html',
})
export class ValtryReminderComponent {
  protected readonly notifications = inject(NotificationsService);
  /**
   * Undefined until the stream has given its first value.
   */
  protected readonly isHeatPumpHome = toSignal(inject(HomeFacade).hasHeatPump$);
  protected readonly pushNotificationsDisabled = toSignal(this.notifications.pushNotificationsDisabled$);
  /**
   * Asked once, when the component is created.
   */
  protected readonly canOpenPhoneSettings = inject(CompatibilityService).supportsOpenDeviceSettingsHandlerVLYReminder();

  protected readonly channels = computed((): SwitchRow[] => [
    {
      label: $localize`In-App Message`,
      isOn: this.notifications.valtryReminderInAppNotificationsEnabled(),
      // Hands over just the one field that changed, and through another setter than the push row
      // uses.
      set: (sendInAppNotification) => this.notifications.setValtryReminderSettings({ sendInAppNotification }),
    },
    {
      label: $localize`Push Notification`,
      disabled: this.pushNotificationsDisabled(),
      isOn: this.notifications.valtryReminderPushNotificationsEnabled(),
      set: (valtryReminder) => this.notifications.setPushNotificationSettings({ valtryReminder }),
    },
  ]);
  /**
   * A frequency makes sense only if at least one channel is on. With in-app false and push true,
   * some() finds a match and the choices stay open; with false and undefined it finds none and
   * they are locked. Only isOn counts here, not whether a row is disabled.
   */
  protected readonly frequenciesDisabled = computed(() => !this.channels().some(({ isOn }) => isOn));
  protected readonly frequencies = computed(() =>
    [
      { value: ReminderFrequency.Weekly, label: $localize`Once a week` },
      { value: ReminderFrequency.Monthly, label: $localize`Once a month` },
      { value: ReminderFrequency.Quarterly, label: $localize`Once a quarter` },
      { value: ReminderFrequency.Yearly, label: $localize`Once a year` },
    ].map((choice) => ({ ...choice, disabled: this.frequenciesDisabled() })),
  );
}
