/*
 * Shows a settings page with a single switch for special-offer messages. The switch position comes
 * from the device settings that NotificationsService holds, and a flip goes straight back to that
 * service, so the component keeps no state of its own. As long as there are no device settings,
 * the page frame is told that the phone app is needed.
 */
import { Component, computed, inject } from '@angular/core';
import { NotificationsPageComponent } from './notifications-page.component';
import { NotificationsService } from './notifications.service';
import { SwitchListComponent, SwitchRow } from './switch-list.component';

@Component({
  selector: 'app-notifications-special-offers',
  imports: [NotificationsPageComponent, SwitchListComponent],
  template: `
    <app-notifications-page i18n-titleText titleText="Special Offers" [needsPhoneApp]="!notifications.deviceSettings()">
      <section class="settings-section">
        <h2 class="settings-header" i18n>Type of Notification</h2>
        <app-switch-list [rows]="rows()" />
        <p class="settings-hint" i18n>Enable notifications to receive promotions from kivo⁠°.</p>
      </section>
    </app-notifications-page>
  `,
})
export class SpecialOffersComponent {
  protected readonly notifications = inject(NotificationsService);
  /**
   * Without device settings isOn is undefined, which the switch list draws as off.
   */
  protected readonly rows = computed((): SwitchRow[] => [
    {
      label: $localize`In-App Message`,
      isOn: this.notifications.deviceSettings()?.specialOffersEnabled,
      set: (isOn) => this.notifications.setSpecialOffersEnabled(isOn),
    },
  ]);
}
