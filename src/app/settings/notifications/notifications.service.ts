/*
 * Loads, shows and saves the notification settings of the phone, the e-mails and the reminder.
 * Loading fills one signal per record, each wrapped by `serverValue`, whose `shown` feeds the
 * public signals and whose `change` sends updates. Changes that first need an answer from the
 * phone or the messaging service wait in a separate list, laid over the device record until the
 * answer is there. `load` has to run before the setters, because it supplies the records and the
 * id under which the phone is saved.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import {
  Observable,
  combineLatest,
  filter,
  finalize,
  firstValueFrom,
  map,
  of,
  startWith,
  switchMap,
  tap,
  timeout,
} from 'rxjs';
import { IterableStore } from '../../background/in-app-messages/iterable.store';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { AppHiddenStatusService } from '../../base/app-hidden-status.service';
import { serverValue } from '../../base/server-value';
import { firstWithin } from '../../base/streams';
import { CoreFacade } from '../../core/devices/core.facade';
import { ReminderSettings, ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { EmailNotificationSettings, Home, isLumoHome } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeService } from '../../core/home/home.service';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { MobileDeviceSettings, PushNotificationSettings } from '../../core/mobile-devices/mobile-device';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { LocationService } from '../../presence';

/**
 * A function and not a finished record, so that a change can be applied to whatever the record
 * holds at that moment. Null, meaning no record, stays null.
 */
type DeviceChange = (settings: MobileDeviceSettings | null) => MobileDeviceSettings | null;

/** Neither the phone's id nor the states of the devices tell when they will not come. */
const LONGEST_WAIT_MS = 10_000;

/**
 * Merges into the topics and leaves the others alone: { a: true, b: true } changed by { b: false }
 * gives { a: true, b: false }.
 */
const withTopics =
  (changes: Partial<PushNotificationSettings>): DeviceChange =>
  (settings) =>
    settings && { ...settings, pushNotifications: { ...settings.pushNotifications, ...changes } };

/**
 * What the notification pages show, from the three records that hold it. A change shows at once, changes of one record
 * are sent in their order, and a refused one is taken back.
 */
@Injectable()
export class NotificationsService {
  private readonly webView = inject(WebViewService);
  private readonly metaData = inject(MetaDataService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly coreFacade = inject(CoreFacade);
  private readonly homeService = inject(HomeService);
  private readonly mobileDevices = inject(MobileDeviceApiService);
  private readonly valtry = inject(ValtryDataApiService);
  private readonly messages = inject(IterableStore);
  private readonly location = inject(LocationService);
  private readonly sync = inject(WebViewSyncService);
  private readonly errorModal = inject(ErrorModalService);

  /**
   * Set by `loadDeviceSettings` before the record is first read. The reads and saves below look it
   * up when they run, so the initial 0 is not captured.
   */
  private mobileDeviceId = 0;
  /**
   * These three stay null for a record that does not apply to the home or to a browser, and the
   * pages use that to hide what belongs to it.
   */
  private readonly loadedDevice = signal<MobileDeviceSettings | null>(null);
  private readonly loadedEmails = signal<EmailNotificationSettings | null>(null);
  private readonly loadedReminder = signal<ReminderSettings | null>(null);

  /**
   * The finalize runs after success and failure alike, so a device reload is triggered even when a
   * save was refused.
   */
  private readonly device = serverValue(
    this.loadedDevice,
    (settings) =>
      this.mobileDevices
        .updateMobileDevice(this.mobileDeviceId, settings!)
        .pipe(finalize(() => this.sync.triggerDeviceReload())),
    { reload: () => this.loadDevice(), readFirst: true },
  );
  private readonly emails = serverValue(
    this.loadedEmails,
    (settings) => this.homeService.updateEmailNotificationSettings(settings!),
    { reload: () => this.loadEmails().pipe(this.errorModal.httpErrorModal()), readFirst: true },
  );
  /**
   * The reload has to write into `loadedReminder` itself, as the other two do through their load
   * methods.
   */
  private readonly reminder = serverValue(this.loadedReminder, (settings) => this.valtry.setReminder(settings!), {
    reload: () => this.valtry.getStoredReminder().pipe(tap((settings) => this.loadedReminder.set(settings))),
    readFirst: true,
  });
  /** Changes that show already, while the phone or the messaging service is still being asked. */
  private readonly waiting = signal<readonly DeviceChange[]>([]);
  /**
   * The end of the chain of questions. It starts resolved, so the first question need not wait for
   * anything.
   */
  private lastQuestion = Promise.resolve(true);

  readonly isLoading = signal(false);
  readonly hasFailed = signal(false);
  /**
   * Covers the time of asking as well as the time of saving, so the pages show one unbroken
   * activity.
   */
  readonly isUpdating = computed(
    () => this.waiting().length > 0 || [this.device, this.emails, this.reminder].some(({ busy }) => busy()),
  );
  /**
   * This service only raises it; lowering it is left to whoever shows the message.
   */
  readonly geoLocationPermissionsError = signal(false);
  readonly hasSorvo = homeHasSorvoSignal();

  /**
   * Applies the waiting changes, oldest first, to what the device record shows. If the record has
   * offers off and a change to on is waiting, the result is on. Once that change leaves the list,
   * the record alone counts again.
   */
  readonly deviceSettings = computed(() => this.waiting().reduce((held, apply) => apply(held), this.device.shown()));
  readonly emailNotificationSettings = this.emails.shown;
  readonly valtryReminderSettings = this.reminder.shown;
  readonly lowBatteryEmailNotificationEnabled = computed(() => this.emailNotificationSettings()?.lowBatteryReminder);
  readonly valtryReminderPushNotificationsEnabled = computed(
    () => this.deviceSettings()?.pushNotifications.valtryReminder,
  );
  readonly valtryReminderInAppNotificationsEnabled = computed(
    () => this.valtryReminderSettings()?.sendInAppNotification,
  );
  readonly valtryReminderFrequency = computed(() => this.valtryReminderSettings()?.frequency);

  /** The phone is asked again each time the user comes back, perhaps from its settings. */
  readonly pushNotificationsDisabled$: Observable<boolean | undefined> = this.webView.isWebView
    ? combineLatest([
        this.webView.listenToMobileMessage('onGetNotificationsAllowed').pipe(startWith(undefined)),
        inject(AppHiddenStatusService).isAppHidden$.pipe(
          filter((isHidden) => !isHidden),
          switchMap(() => this.webView.sendMessageToMobile('getNotificationsAllowed')),
        ),
      ]).pipe(
        map(([message, reply]) => reply?.payload?.value ?? message?.value),
        map((isAllowed) => (typeof isAllowed === 'boolean' ? !isAllowed : undefined)),
      )
    : of(false);

  /** Nothing is offered until this has ended, because a record from an earlier visit would go back whole. */
  async load(): Promise<void> {
    // A second call during a load returns at once and does not wait for the first to end.
    if (this.isLoading()) return;
    this.isLoading.set(true);
    this.hasFailed.set(false);
    // A home that failed earlier is requested again before waiting, so that a retry is more than a
    // repeat of the old failure.
    if (await firstValueFrom(this.homeFacade.hasHomeLoadFailed$)) this.homeFacade.loadHome();
    const home = await firstValueFrom(this.homeFacade.firstHomeOrFailure$);
    // The three loads start together. Without a home there is nothing to decide them by, and the
    // whole load counts as failed.
    const loads = home && [
      this.loadDeviceSettings(),
      this.loadEmailNotificationSettings(home),
      this.loadValtryReminderSettings(home),
    ];
    // Waits for all three even if one is rejected, so none is still running when loading ends. If
    // the e-mails fail and the phone succeeds, hasFailed is true although the device record is
    // filled.
    this.hasFailed.set(!loads || (await Promise.allSettled(loads)).some(({ status }) => status === 'rejected'));
    this.isLoading.set(false);
  }

  async setPushNotificationSettings(changes: Partial<PushNotificationSettings>, checkLocation = false): Promise<void> {
    let change = withTopics(changes);
    // Without the location check the change goes straight to the record. With it, the switch
    // already shows the new position while the phone is asked.
    if (checkLocation && !(await this.showWhileAsking(change, () => this.geoLocationPermissionsCheck()))) {
      this.geoLocationPermissionsError.set(true);
      // Replaces the requested change entirely. Someone who switches on the away reminder but
      // refuses the location gets both presence reminders saved as off.
      change = withTopics({ awayModeReminder: false, homeModeReminder: false });
    }
    await this.device.change(change);
  }

  /**
   * The messaging service is asked first and the device record is saved second, so a refusal by
   * the first leaves the record untouched.
   */
  async setSpecialOffersEnabled(enabled: boolean): Promise<void> {
    const change: DeviceChange = (settings) => settings && { ...settings, specialOffersEnabled: enabled };
    if (!(await this.showWhileAsking(change, () => this.subscribeToOffers(enabled))))
      return this.sync.triggerDeviceReload();
    // A truthy result means the record has taken the change and both sides agree.
    if (await this.device.change(change)) return;
    // The switch has gone back, and the messaging service must agree with it.
    await this.messages
      .setUserInAppChannelSubscription(!!this.deviceSettings()?.specialOffersEnabled)
      .catch(() => undefined);
  }

  async setLowBatteryEmailNotificationEnabled(enabled: boolean): Promise<void> {
    // Spreading null adds nothing, so this also works on an empty record, which then holds just
    // this one field.
    await this.emails.change((settings) => ({ ...settings, lowBatteryReminder: enabled }));
  }

  async setValtryReminderSettings(changes: ReminderSettings): Promise<void> {
    // The given fields win over the stored ones, and fields not mentioned keep their values.
    await this.reminder.change((settings) => ({ ...settings, ...changes }));
  }

  private async loadDeviceSettings(): Promise<void> {
    if (!this.webView.isWebView) return;
    // An id that does not come within the 10 seconds rejects here, and `load` reports that as a
    // failure.
    this.mobileDeviceId = await firstValueFrom(this.metaData.mobileDeviceId$.pipe(timeout(LONGEST_WAIT_MS)));
    await firstValueFrom(this.loadDevice());
  }

  private async loadEmailNotificationSettings(home: Home): Promise<void> {
    if (isLumoHome(home)) return;
    // Running out of time is no failure here. An undefined list goes on to load the e-mails, while
    // a list without any battery state, even an empty one, skips them.
    const devices = await firstValueFrom(firstWithin(this.coreFacade.getDeviceStates(), LONGEST_WAIT_MS, undefined));
    if (devices && !devices.some(({ batteryState }) => batteryState)) return;
    await firstValueFrom(this.loadEmails());
  }

  private async loadValtryReminderSettings({ isHeatPumpInstalled }: Home): Promise<void> {
    // In these cases the record stays null and the load counts as successful.
    if (!this.webView.isWebView || !this.hasSorvo() || isHeatPumpInstalled) return;
    this.loadedReminder.set(await firstValueFrom(this.valtry.getReminder()));
  }

  /**
   * Shared by the first load and by the reload after changes. The signal is written when the
   * returned stream is subscribed to and emits.
   */
  private loadDevice(): Observable<unknown> {
    return this.mobileDevices
      .getMobileDevice(this.mobileDeviceId)
      .pipe(tap((settings) => this.loadedDevice.set(settings)));
  }

  private loadEmails(): Observable<unknown> {
    return this.homeService.loadEmailNotificationSettings().pipe(tap((settings) => this.loadedEmails.set(settings)));
  }

  /**
   * Turns a refusal into false so that the promise does not reject, which the chain of questions
   * relies on.
   */
  private geoLocationPermissionsCheck(): Promise<boolean> {
    return this.location.getGeolocation().then(
      () => true,
      () => false,
    );
  }

  /**
   * Reports the error to the user here and passes on just a false, so that callers need no error
   * handling and the next question can still run.
   */
  private async subscribeToOffers(enabled: boolean): Promise<boolean> {
    try {
      await this.messages.setUserInAppChannelSubscription(enabled);
      return true;
    } catch (error) {
      this.errorModal.showHttpErrorModal(error);
      return false;
    }
  }

  /** Questions are asked one after the other, so that their changes keep their order. */
  private async showWhileAsking(change: DeviceChange, ask: () => Promise<boolean>): Promise<boolean> {
    // Added in the same synchronous step in which the question joins the chain, so the list and
    // the chain have the same order.
    this.waiting.update((changes) => [...changes, change]);
    // A rejected question would make all later ones reject without being asked, so `ask` must
    // resolve to false instead. A false answer does not stop the next question.
    const answer = await (this.lastQuestion = this.lastQuestion.then(ask));
    // The oldest entry is the one just answered: with A and B waiting, A's answer removes A and
    // leaves B showing.
    this.waiting.update((changes) => changes.slice(1));
    return answer;
  }
}
