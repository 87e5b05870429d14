/*
 * Offers up to two switches for low battery warnings, one for push notifications and one for
 * e-mails. Both read their state from the shared notifications service and hand a change back to
 * it, so the page keeps no copy of its own. The same row list decides between the switches and the
 * message that there is nothing to choose.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { EnableNotificationsComponent } from './enable-notifications.component';
import { NotificationsPageComponent } from './notifications-page.component';
import { NotificationsService } from './notifications.service';
import { SwitchListComponent, SwitchRow } from './switch-list.component';

/**
 * The page frame takes over in a browser without an e-mail record and shows its hint about the
 * phone app. With such a record the browser gets the e-mail switch alone.
 */
@Component({
  selector: 'app-notifications-low-battery-settings',
  imports: [EnableNotificationsComponent, NotificationsPageComponent, SvgSymbolDirective, SwitchListComponent],
  template: `
    <app-notifications-page
      i18n-titleText
      titleText="Low battery information"
      [needsPhoneApp]="!isWebView && !showEmailSettings()"
    >
      @if (hasChoice()) {
        @if (pushNotificationsDisabled()) {
          <app-enable-notifications />
        }
        <section class="settings-section">
          <h2 class="settings-header" i18n>Type of Notification</h2>
          <app-switch-list [rows]="rows()" />
          <p class="settings-hint" i18n>Enable notifications to receive low battery alerts for your devices.</p>
        </section>
      } @else {
        <div class="settings-empty">
          <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="bell"></svg></span>
          <p i18n>None of your rooms has a device with batteries.</p>
        </div>
      }
    </app-notifications-page>
  `,
})
export class LowBatterySettingsComponent {
  private readonly notifications = inject(NotificationsService);
  /**
   * Undefined until the home arrives, hence the optional chaining below.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);

  protected readonly isWebView = inject(WebViewService).isWebView;
  protected readonly pushNotificationsDisabled = toSignal(this.notifications.pushNotificationsDisabled$);
  /** Only classic homes with batteries have this record. */
  protected readonly showEmailSettings = computed(() => !!this.notifications.emailNotificationSettings());
  /**
   * Rows that do not apply are marked hidden and stay in the list. A home that is not there yet,
   * or has a zonesCount of 0, hides the push row even in the phone app.
   */
  protected readonly rows = computed((): SwitchRow[] => [
    {
      label: $localize`Push notification`,
      hidden: !this.isWebView || !this.home()?.zonesCount,
      disabled: this.pushNotificationsDisabled(),
      isOn: this.notifications.deviceSettings()?.pushNotifications.lowBatteryReminder,
      set: (lowBatteryReminder) => this.notifications.setPushNotificationSettings({ lowBatteryReminder }),
    },
    {
      label: $localize`Emails`,
      secondary: $localize`Emails will be sent to the contact email: ${this.home()?.contactDetails?.email}:contactEmail:`,
      hidden: !this.showEmailSettings(),
      isOn: this.notifications.lowBatteryEmailNotificationEnabled(),
      set: (isOn) => this.notifications.setLowBatteryEmailNotificationEnabled(isOn),
    },
  ]);
  /**
   * Hidden is undefined or false for a row that shows. In the phone app with no zones and no
   * e-mail record both rows are hidden, so the page says that no room has a device with batteries.
   */
  protected readonly hasChoice = computed(() => this.rows().some(({ hidden }) => !hidden));
}
