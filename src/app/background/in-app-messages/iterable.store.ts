/*
 * Keeps the messages for this phone and picks the next banner and the next large message from
 * them. On start it looks up whether the phone accepts offers, and fetchMessages() does nothing
 * until enabled is true. Consuming a message removes it and starts a pause for the large ones,
 * which can outlast a reload through local storage. Failed fetches and event reports are reported
 * here and do not reach the caller; a failed subscription change is also thrown.
 */
import { computed, inject } from '@angular/core';
import { patchState, signalStore, withComputed, withHooks, withMethods, withState } from '@ngrx/signals';
import { finalize, map, switchMap, take } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { environment } from '../../base/environment';
import { IS_WEBVIEW } from '../../base/is-webview';
import { asNumber, storedItem } from '../../base/stored-item';
import { AccountService } from '../../core/account/account.service';
import { MobileDeviceApiService } from '../../core/mobile-devices/mobile-device-api.service';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { InAppMessage, isBannerMessage } from './in-app-message';
import { IterableService } from './iterable.service';

const lastOverlayConsumed = storedItem('local', 'iterable-last-overlay-consumed-timestamp', asNumber);

const DAY_MS = 86_400_000;
const overlayPause = (): number => (environment.envName === 'production' ? DAY_MS : 30_000);

interface IterableState {
  /** True once it is known whether this phone gets messages. */
  initialized: boolean;
  enabled: boolean;
  /** Oldest first. */
  messages: readonly InAppMessage[];
  loading: boolean;
  /**
   * When the last fetch ended, whether it succeeded or not; null before the first.
   */
  lastFetchTimestamp: number | null;
  /**
   * Null means that no pause has been started. Closed banners set it as well as large messages.
   */
  lastOverlayConsumedTimestamp: number | null;
}

/**
 * A fetch brings new objects for messages already known. Comparing ids keeps the readers of the
 * signals below from running again for the same message.
 */
const equal = (a?: InAppMessage, b?: InAppMessage): boolean => a?.messageId === b?.messageId;

/** Marketing messages for this phone, if its owner allows them, and at most one large one in each pause. */
export const IterableStore = signalStore(
  { providedIn: 'root' },
  withState<IterableState>(() => ({
    initialized: false,
    enabled: false,
    messages: [],
    loading: false,
    lastFetchTimestamp: null,
    lastOverlayConsumedTimestamp: lastOverlayConsumed.get() ?? null,
  })),
  withComputed(({ messages, lastOverlayConsumedTimestamp }) => ({
    nextBanner: computed(() => messages().find(isBannerMessage), { equal }),
    nextOverlay: computed(
      () => {
        // Read before the pause is checked, so that the signal depends on messages during a pause
        // too. The clock triggers nothing, and a later fetch is then what makes it compute again.
        const next = messages().find((message) => !isBannerMessage(message));
        // Consumed at 1_000_000 with a pause of 30_000, the next message is held back until
        // 1_030_000 and free from that moment on.
        return (lastOverlayConsumedTimestamp() ?? 0) + overlayPause() > Date.now() ? undefined : next;
      },
      { equal },
    ),
  })),
  withMethods((store, service = inject(IterableService), reporting = inject(KibanaReportingService)) => {
    const report = (what: string, error: unknown): void => {
      reporting.reportAsError(`[IterableStore] ${what}`, error);
    };
    // The request has already been started by the caller. A rejection ends here as a report, so
    // components can ignore the returned promise.
    const track = async (name: string, event: Promise<unknown>): Promise<void> => {
      await event.catch((error: unknown) => report(`${name} error:`, error));
    };
    return {
      async fetchMessages(): Promise<void> {
        if (!store.enabled()) return;
        patchState(store, { loading: true });
        try {
          const { inAppMessages } = await service.fetchMessages();
          // Some messages are data for phone apps and have nothing to show.
          const messages = inAppMessages.filter(({ content }) => content?.html);
          // filter() has made a new array, so sorting in place leaves the response as it was.
          patchState(store, { messages: messages.sort((a, b) => a.createdAt - b.createdAt) });
        } catch (error) {
          report('fetchInAppMessages error.', error);
        } finally {
          patchState(store, { loading: false, lastFetchTimestamp: Date.now() });
        }
      },

      trackInAppOpen: (messageId: string) => track('trackInAppOpen', service.trackInAppOpen(messageId)),
      trackInAppClick: (messageId: string, url: string) =>
        track('trackInAppClick', service.trackInAppClick(messageId, url)),
      trackInAppMessageClose: (messageId: string) =>
        track('trackInAppMessageClose', service.trackInAppMessageClose(messageId)),

      /** The message is done with. A banner holds back the large messages only until the next reload. */
      async trackInAppConsume(messageId: string, rememberOverlay = true): Promise<void> {
        try {
          await service.trackInAppConsume(messageId);
        } catch (error) {
          // Message and pause stay as they are, so the same message can be shown again.
          return report('trackInAppConsume error:', error);
        }
        const now = Date.now();
        // One patch for both: if the message went first, the next large one could show up before
        // the pause begins.
        patchState(store, ({ messages }) => ({
          messages: messages.filter((message) => message.messageId !== messageId),
          lastOverlayConsumedTimestamp: now,
        }));
        // Without this, a reload goes back to the time stored before, if there is one.
        if (rememberOverlay) lastOverlayConsumed.set(now);
      },

      /** For the notification settings, which put their switch back when this fails. */
      async setUserInAppChannelSubscription(enable: boolean): Promise<unknown> {
        // Until it is known whether the phone gets messages, nothing is sent and the result is
        // undefined.
        if (!store.initialized()) return undefined;
        const channel = [environment.iterable.inAppChannelMessageTypeId];
        try {
          const answer = await service.updateSubscriptions(
            enable ? { subscribedMessageTypeIds: channel } : { unsubscribedMessageTypeIds: channel },
          );
          // Reached only after the service has accepted the change, so a failure leaves enabled
          // untouched.
          patchState(store, { enabled: enable });
          return answer;
        } catch (error) {
          report('setUserInAppChannelSubscription error.', error);
          throw error;
        }
      },
    };
  }),
  withHooks((store) => {
    const isWebView = inject(IS_WEBVIEW);
    const metaData = inject(MetaDataService);
    const mobileDevices = inject(MobileDeviceApiService);
    const account = inject(AccountService);
    const service = inject(IterableService);
    const reporting = inject(KibanaReportingService);
    return {
      onInit(): void {
        // In a browser the answer is known at once: initialized, with enabled still false.
        if (!isWebView) return patchState(store, { initialized: true });
        // The phone's record and then the user's e-mail address have to arrive before anything is
        // enabled. If a step fails or ends without a value, finalize still sets initialized, so
        // nobody waits for it in vain.
        metaData.mobileDeviceId$
          .pipe(
            take(1),
            switchMap((id) => mobileDevices.getMobileDevice(id)),
            switchMap(({ specialOffersEnabled }) =>
              account.getUser().pipe(map(({ email }) => ({ email, enabled: !!specialOffersEnabled }))),
            ),
            take(1),
            finalize(() => patchState(store, { initialized: true })),
          )
          .subscribe({
            next: ({ email, enabled }) => {
              // Comes before enabled is set, because that lets fetchMessages() through, and its
              // request carries this address.
              service.initialize(email);
              patchState(store, { enabled, initialized: true });
            },
            // The phone then stays without messages until the user subscribes in the settings.
            error: (error: unknown) =>
              reporting.reportAsWarning(`[IterableStore] initialization error: ${(error as Error).message}`),
          });
      },
    };
  }),
);
/**
 * Gives the store's instance type the same name as its token, so one import serves for both.
 */
export type IterableStore = InstanceType<typeof IterableStore>;
