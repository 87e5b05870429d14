/*
 * Builds the rows of the main notification page: switches for single topics, and links to topics
 * with a page of their own. Rows are computed from the home, the device states and the
 * notifications service, so they follow a change as soon as the service shows it. A switch calls a
 * setter of that service, while a link goes through the stack router.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CoreFacade } from '../../core/devices/core.facade';
import { HomeFacade } from '../../core/home/home.facade';
import { PushNotificationSettings } from '../../core/mobile-devices/mobile-device';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { LocationPermissionMissingDialogComponent } from '../../presence';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { EnableNotificationsComponent } from './enable-notifications.component';
import { NotificationsPageComponent } from './notifications-page.component';
import { NotificationsService } from './notifications.service';
import { SwitchListComponent, SwitchRow } from './switch-list.component';

/** In the phone app every topic that applies to the home; in a browser the e-mails, which are all that it can set. */
@Component({
  selector: 'app-notifications-settings',
  imports: [
    EnableNotificationsComponent,
    ListComponent,
    ListItemComponent,
    LocationPermissionMissingDialogComponent,
    NotificationsPageComponent,
    SwitchListComponent,
  ],
  templateUrl: './notifications-settings.component.html',
  styles: 'app-list { container: rows / inline-size; } [item-data] { white-space: nowrap; }',
})
export class NotificationsSettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly tariffFeatures = inject(TariffFeaturesFacade);
  private readonly home = toSignal(inject(HomeFacade).home$);
  /**
   * Starts as an empty list, so no batteries are assumed until the states arrive.
   */
  private readonly devices = toSignal(inject(CoreFacade).getDeviceStates(), { initialValue: [] });

  protected readonly notifications = inject(NotificationsService);
  protected readonly isWebView = inject(WebViewService).isWebView;
  protected readonly pushNotificationsDisabled = toSignal(this.notifications.pushNotificationsDisabled$);
  /**
   * Undefined, and so falsy, until the tariff features have given an answer.
   */
  protected readonly priceAlertsVisible = toSignal(this.tariffFeatures.canAccessPushNotificationSettings$);
  /**
   * The service holds this record only after loading it, and skips it for some homes, so its
   * presence doubles as the condition for the e-mail section.
   */
  protected readonly emailNotificationsVisible = computed(() => !!this.notifications.emailNotificationSettings());
  protected readonly contactEmail = computed(() => this.home()?.contactDetails?.email);

  /**
   * Switches for the phone's push topics. Each row begins with the state and setter from `topic`,
   * then adds its texts and, where needed, a condition for hiding it.
   */
  protected readonly general = computed((): SwitchRow[] => {
    // With the subscription the home changes its presence by itself, so nobody needs reminding.
    const hasAssist = this.notifications.hasSorvo();
    // The two presence reminders pass true for the location check, since they depend on knowing
    // where the phone is. If the location is refused, the service saves both as off.
    return [
      {
        ...this.topic('awayModeReminder', true),
        label: $localize`Away reminder`,
        secondary: $localize`When the last person leaves home`,
        hidden: hasAssist,
      },
      {
        ...this.topic('homeModeReminder', true),
        label: $localize`Home reminder`,
        secondary: $localize`When the first person comes back`,
        hidden: hasAssist,
      },
      {
        ...this.topic('openWindowReminder'),
        label: $localize`Open windows`,
        secondary: $localize`When a room detects an open window`,
        hidden: !this.home()?.zonesCount,
      },
      {
        ...this.topic('energySavingsReportReminder'),
        label: $localize`Energy savings report`,
        secondary: $localize`When a new report is ready`,
      },
      {
        ...this.topic('incidentDetection'),
        label: $localize`Heating issues`,
        secondary: $localize`When your heating does not work as it should`,
        hidden: !this.home()?.incidentDetection?.supported,
      },
    ];
  });
  protected readonly priceAlerts = computed((): SwitchRow[] => [
    { ...this.topic('tariffHighPriceAlert'), label: $localize`High electricity price` },
    { ...this.topic('tariffLowPriceAlert'), label: $localize`Low electricity price` },
  ]);
  /**
   * This switch and the low battery page change the same field of the e-mail record, so they agree
   * without any further syncing.
   */
  protected readonly emails = computed((): SwitchRow[] => [
    {
      label: $localize`Low battery information`,
      isOn: this.notifications.lowBatteryEmailNotificationEnabled(),
      set: (isOn) => this.notifications.setLowBatteryEmailNotificationEnabled(isOn),
    },
  ]);

  /** Topics with a page of their own count as on while one of their channels is. */
  protected readonly pages = computed(() => {
    // These members are signals, which can be taken out of the service and called without it.
    // Reading them inside the computed keeps the list up to date.
    const { deviceSettings, lowBatteryEmailNotificationEnabled, valtryReminderInAppNotificationsEnabled, hasSorvo } =
      this.notifications;
    const topics = deviceSettings()?.pushNotifications;
    // Takes both a zone and a device that reports a battery state. One such device is enough,
    // whatever its state says.
    const hasBatteries = !!this.home()?.zonesCount && this.devices().some(({ batteryState }) => batteryState);
    // With low battery pushes off and e-mails on, the low battery link counts as on. It stays
    // visible without any battery device if an e-mail record was loaded. The reminder is left out
    // for homes with a heat pump, for which the service does not load its record either.
    return [
      {
        path: 'special-offers',
        label: $localize`Special Offers`,
        isOn: deviceSettings()?.specialOffersEnabled,
        isShown: true,
      },
      {
        path: 'low-battery',
        label: $localize`Low battery information`,
        isOn: topics?.lowBatteryReminder || lowBatteryEmailNotificationEnabled(),
        isShown: this.emailNotificationsVisible() || hasBatteries,
      },
      {
        path: 'valtry',
        label: $localize`Valtry - Reminder`,
        isOn: topics?.valtryReminder || valtryReminderInAppNotificationsEnabled(),
        isShown: hasSorvo() && this.home()?.isValtryEligible && !this.home()?.isHeatPumpInstalled,
      },
    ].filter(({ isShown }) => isShown);
  });

  /**
   * The visibility of the price alerts depends on the tariff features, so these are refreshed
   * whenever the page is created in the phone app.
   */
  constructor() {
    if (this.isWebView) this.tariffFeatures.updateFeatures();
  }

  /**
   * The page name is the `path` of an entry in `pages` and must match a child path in the
   * notification routes.
   */
  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([this.paths.settingsPath(`notifications/${page}`)]);
  }

  /**
   * The common half of a push row. The label is left out of the return type, so the compiler makes
   * the caller supply one.
   */
  private topic(name: keyof PushNotificationSettings, checkLocation = false): Omit<SwitchRow, 'label'> {
    return {
      isOn: this.notifications.deviceSettings()?.pushNotifications[name],
      // Sends just the one changed topic, and the service merges it into the others. For example,
      // name 'openWindowReminder' and isOn false become { openWindowReminder: false }.
      set: (isOn) => this.notifications.setPushNotificationSettings({ [name]: isOn }, checkLocation),
    };
  }
}
