/*
 * Carries messages between the web application and the phone app around it. Outgoing ones become
 * JSON text for the host's handler, and incoming ones arrive through a function on `window`, are
 * checked, and go to one channel per name. Answers that come later are matched by message id where
 * the Android app knows ids, and otherwise by the name of a reply message. Both kinds of waiting
 * use the same channels, so listening has to begin before the question is sent. A subclass decides
 * which failures deserve a report.
 */
import { DestroyRef, inject } from '@angular/core';
import { Observable, ReplaySubject, firstValueFrom, throwError, timeout } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { environment } from '../../base/environment';
import { AppVersionOsAndBundleService } from './app-version-os-and-bundle.service';
import { CompatibilityService } from './compatibility.service';
import { hostHandler } from './host-handler';
import type { MobileMessageResult, MobileToWebMessage, ToHost, ToWeb, WebToMobileMessage } from './host-messages';
import { MessageChannel } from './message-channel';
import { hasExpectedForm } from './message-forms';

declare global {
  interface Window {
    /**
     * Optional, because it is gone again once the messenger is destroyed.
     */
    kivoMessages?: { mobileToWeb(message: MobileToWebMessage): object };
  }
}

export interface MobileMessageOptions {
  /** Wait up to five minutes instead of 30 seconds. */
  isLongRunningTask?: boolean;
  /** Tell the host that we also listen for later messages. */
  asyncResponse?: boolean;
}

/**
 * Makes the payload optional where undefined fits its type, and required elsewhere.
 */
type MessageArguments<Name extends keyof ToHost> = undefined extends ToHost[Name]['payload']
  ? [payload?: ToHost[Name]['payload'], options?: MobileMessageOptions]
  : [payload: ToHost[Name]['payload'], options?: MobileMessageOptions];
type Result<Name extends keyof ToHost> = MobileMessageResult<ToHost[Name]['reply']>;

/**
 * In milliseconds. For sendMessageToMobile these limits only bring a warning; for a later answer
 * on Android they end the wait.
 */
const DEFAULT_MESSAGE_TIMEOUT = 30_000;
const LONG_RUNNING_MESSAGE_TIMEOUT = 300_000;

/** Android apps that know no message ids answer with a message of their own. */
const LEGACY_REPLIES: Partial<Record<keyof ToHost, keyof ToWeb>> = {
  signIn: 'onSignIn',
  retrieveItem: 'onRetrieveItem',
  connectToWifiDevice: 'connectToWifiDeviceState',
  loadWifiNetworksFromWifiDevice: 'onWifiNetworkList',
};

/** Hosts answer with a record, or merely with yes or no. */
const asResult = (reply: unknown): MobileMessageResult =>
  typeof reply === 'object' && reply ? (reply as MobileMessageResult) : { success: !!reply };

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
const logged = (payload: unknown): string | undefined => JSON.stringify(maskSecrets(payload));
const limit = (options?: MobileMessageOptions): number =>
  options?.isLongRunningTask ? LONG_RUNNING_MESSAGE_TIMEOUT : DEFAULT_MESSAGE_TIMEOUT;

/** Messages to the phone app and back. */
export abstract class HostMessenger {
  protected readonly hostData = inject(AppVersionOsAndBundleService);
  protected readonly compatibility = inject(CompatibilityService);
  protected readonly reporting = inject(KibanaReportingService);

  /**
   * A channel is made by whoever comes first, the listener or the message, so that an early
   * message has a place to be held.
   */
  private readonly channels = new Map<string, MessageChannel>();
  /**
   * Keyed by message id. An entry lives until its call is answered, refused or timed out, and an
   * answer after that finds nothing.
   */
  private readonly pendingCalls = new Map<string, (result: MobileMessageResult) => void>();
  /**
   * The latest call of each name, which the next one of that name waits for.
   */
  private readonly legacyCalls = new Map<string, Promise<unknown>>();

  constructor() {
    const entry = { mobileToWeb: (message: MobileToWebMessage) => this.receive(message) };
    // An entry that is already there stays in place, and the check on destruction makes sure that
    // only our own is removed.
    window.kivoMessages ??= entry;
    inject(DestroyRef).onDestroy(() => {
      if (window.kivoMessages === entry) delete window.kivoMessages;
    });
    // Subscribed in the constructor, so it listens before any call by id can go out.
    this.listenToMobileMessage('respondToAsyncMessage').subscribe(({ messageId, payload }) =>
      this.pendingCalls.get(messageId)?.(asResult(payload)),
    );
  }

  /** A failed call is told by `success` in the result; this never rejects. */
  async sendMessageToMobile<Name extends keyof ToHost>(
    name: Name,
    ...[payload, options]: MessageArguments<Name>
  ): Promise<Result<Name>> {
    // Performance messages are neither logged nor reported when they fail. The warning about a
    // timeout still applies to them.
    const isLogged = name !== 'trackPerformance';
    if (isLogged) AppLogger.log('WebViewService', `Send Message(${name}) to Mobile. Payload: ${logged(payload)}`)();
    // This only reports. The message goes on waiting, and a reply after the limit is still
    // returned.
    const warning = setTimeout(
      () => this.reporting.reportAsWarning(`[WebView]: Message timed out (${name})`),
      limit(options),
    );
    const message: WebToMobileMessage = { name };
    // A falsy payload is left out altogether; an empty object is sent.
    if (payload) message.payload = payload;
    if (options?.asyncResponse) message.asyncResponse = true;
    // `post` turns every error into a result, so the timer below is always cleared.
    const result = (await this.post(message)) as Result<Name>;
    clearTimeout(warning);
    // A record without `success` counts as a failure here too.
    if (result.success !== true && isLogged) this.reportFailure(name, payload, result.failureReason);
    return result;
  }

  /** For answers that may take their time. Rejects when the host refuses the call or does not answer in time. */
  async sendAsyncMessageToMobile<Name extends keyof ToHost>(
    name: Name,
    ...[payload, options]: MessageArguments<Name>
  ): Promise<Result<Name>> {
    // On iOS the reply itself brings the answer. This way resolves even on a refusal, so callers
    // still have to look at `success`.
    if (this.hostData.os === 'IOS')
      return this.sendMessageToMobile(name, ...([payload, options] as MessageArguments<Name>));
    // On Android 7.57, signIn goes by id, while connectToWifiDevice takes the older form.
    const call = this.compatibility.supportsAsyncAndroidMessages(name)
      ? this.callById(name, payload, limit(options))
      : this.callInLegacyForm(name, payload, limit(options));
    return call as Promise<Result<Name>>;
  }

  /** `reset` drops a message that came before anybody listened. */
  listenToMobileMessage<Name extends keyof ToWeb>(name: Name, reset = false): Observable<ToWeb[Name]> {
    const channel = this.channel(name);
    // Happens when this method is called, not when somebody subscribes. A caller who subscribes
    // later should put the call off as well, as askHost does with `defer`.
    if (reset) channel.dropHeld();
    // Nobody has subscribed yet, so the name is passed along to appear in the list already.
    this.announceListeners(name);
    return channel.listen(() => this.announceListeners()) as Observable<ToWeb[Name]>;
  }

  /** Hands a message on as if the host had pushed it. */
  protected feed<Name extends keyof ToWeb>(name: Name, payload: ToWeb[Name]): void {
    // Goes straight to the channel, without the check of the form and the log entry that a real
    // message gets.
    this.channel(name).push(payload);
  }

  /** More to say about a failure that is worth a report; nothing when it only belongs on the console. */
  protected abstract failureDetails(name: string): string | undefined;

  private channel(name: string): MessageChannel {
    let channel = this.channels.get(name);
    if (!channel) this.channels.set(name, (channel = new MessageChannel()));
    return channel;
  }

  /**
   * Called by the host. It returns an empty object in every case and reports exceptions instead of
   * throwing them back.
   */
  private receive(message: MobileToWebMessage): object {
    try {
      const { name, payload } = message;
      if (!hasExpectedForm(name, payload)) {
        // Only the name is reported, not the payload, and no listener hears of the message.
        this.reporting.reportAsError(`[WebView]: Message from mobile has an unexpected form: ${name}`);
        return {};
      }
      AppLogger.log('WebViewService', `Received Message(${name}) from Mobile. Payload: ${logged(payload)}`)();
      // Any falsy payload reaches listeners as null, so a bare 0, false or empty text cannot be
      // told from none.
      this.channel(name).push(payload || null);
    } catch (error) {
      this.reporting.reportAsError(
        `[WebView]: Exception in mobileToWeb message handler, message: ${logged(message)}, ` +
          `exception: ${String(error)}.`,
      );
    }
    return {};
  }

  private async post(message: WebToMobileMessage): Promise<MobileMessageResult> {
    try {
      const handler = await hostHandler((retries) =>
        this.reporting.reportAsInfo(`[WebView]: Found webToMobile handler after ${retries} retries`),
      );
      // Awaiting suits both a promise and an immediate text. The text 'true' becomes { success:
      // true }; a handler that returns nothing makes the parsing throw and ends as a failure.
      return asResult(JSON.parse((await handler(JSON.stringify(message))) as string));
    } catch (error) {
      return { success: false, failureReason: messageOf(error) };
    }
  }

  private reportFailure(name: string, payload: unknown, reason: string | undefined): void {
    const text =
      `[WebView]: Failed to call ${name}(${payload ? logged(payload) : ''}). ` +
      `Failure reason: ${maskSecrets(reason)}`;
    // Only undefined keeps the failure on the console. An empty text still leads to a report.
    const details = this.failureDetails(name);
    // eslint-disable-next-line no-console -- This failure is not worth a report.
    if (details === undefined) console.error(text);
    else this.reporting.reportAsError(text + details);
  }

  /**
   * Sends the message wrapped in callMethodAsync and waits for respondToAsyncMessage with the same
   * id. Answer, refusal and timeout each settle the call, and whichever comes first removes the
   * entry so that the others have no effect.
   */
  private callById(name: string, payload: unknown, ms: number): Promise<MobileMessageResult> {
    const messageId = crypto.randomUUID();
    const initiationTimestamp = Date.now();
    const payloadText = JSON.stringify(payload);
    return new Promise((resolve, reject) => {
      const settle = (): void => {
        clearTimeout(timer);
        this.pendingCalls.delete(messageId);
      };
      const timer = setTimeout(() => {
        settle();
        reject(
          new Error(
            `[WebView]: Async message "${name}" with ID ${messageId} timed out while waiting for response. ` +
              `Payload: ${logged(payload)}`,
          ),
        );
        // The caller has been rejected by now. Telling the host is an extra, and it cannot fail
        // the call again.
        if (!this.compatibility.supportsAsyncMessageDebug()) return;
        const details = {
          name,
          messageId,
          initiationTimestamp,
          timeoutTimestamp: Date.now(),
          payload: maskSecrets(payloadText),
        };
        void this.sendMessageToMobile('asyncMessageNotRespondedTo', details);
      }, ms);
      // Registered before sending, because the answer may arrive before the host has confirmed the
      // call.
      this.pendingCalls.set(messageId, (result) => {
        settle();
        resolve(result);
      });
      void this.sendMessageToMobile('callMethodAsync', { name, messageId, payload: payloadText }).then((result) => {
        // A confirmation without refusal only means that the host took the call, so the wait goes
        // on. If the answer or the timeout came first, there is nothing left to reject.
        if (result.success !== false || !this.pendingCalls.has(messageId)) return;
        settle();
        reject(new Error(result.failureReason));
      });
    });
  }

  /**
   * Answers carry nothing that tells whose they are, so calls of one name wait for each other. Only an attempt to join a
   * device's network takes the place of the one before, which may never be answered.
   */
  private callInLegacyForm(name: keyof ToHost, payload: unknown, ms: number): Promise<MobileMessageResult> {
    const send = (): Promise<MobileMessageResult> =>
      this.sendMessageToMobile(name, ...([payload] as MessageArguments<typeof name>));
    // Its reply already carries the meta data, so there is no later message to wait for.
    if (name === 'onWebAppReady') return send();
    const replyName = LEGACY_REPLIES[name];
    // Without a known reply message the wait could never end, so the call is rejected and nothing
    // is sent.
    if (!replyName) {
      const problem = `[WebView]: Don't know how to handle message ${name} through legacy interface`;
      this.reporting.reportAsError(problem);
      return Promise.reject(new Error(problem));
    }
    const earlier = name === 'connectToWifiDevice' ? undefined : this.legacyCalls.get(name);
    // The time limit starts only when the call's turn comes. With 30 seconds each, a second
    // retrieveItem may take longer than that in all.
    const call = (earlier ?? Promise.resolve()).then(() => this.awaitLegacyReply(name, replyName, send, ms));
    // The stored copy swallows the error, so a failed call does not fail the next one. The caller
    // gets the original and still sees the rejection.
    this.legacyCalls.set(
      name,
      call.catch(() => undefined),
    );
    return call;
  }

  private async awaitLegacyReply(
    name: string,
    replyName: keyof ToWeb,
    send: () => Promise<MobileMessageResult>,
    ms: number,
  ): Promise<MobileMessageResult> {
    // Keeps the latest reply, which may come while `send` is still waiting and before anybody
    // reads it below.
    const replies = new ReplaySubject<unknown>(1);
    // A message that was held back belongs to an earlier call, so it is dropped.
    const subscription = this.listenToMobileMessage(replyName, true).subscribe(replies);
    try {
      const direct = await send();
      // A refusal is returned as a result, not thrown, and no reply message is awaited.
      if (direct.success === false) return direct;
      const late = () => throwError(() => new Error(`[WebView]: No ${replyName} came in answer to ${name}`));
      // The limit counts from the host's confirmation, not from the sending.
      return { success: true, payload: await firstValueFrom(replies.pipe(timeout({ first: ms, with: late }))) };
    } finally {
      // Runs on refusal and timeout too, so that no listener stays behind on the reply channel.
      subscription.unsubscribe();
    }
  }

  /** Lets test tools outside the application see what it listens to. */
  private announceListeners(asked?: string): void {
    if (environment.production) return;
    // A channel can exist without listeners, when only a message has come, and is left out. The
    // set below keeps an asked name from appearing twice.
    const names = [...this.channels].filter(([, channel]) => channel.hasListeners).map(([name]) => name);
    const messageListeners = [...new Set(asked ? [...names, asked] : names)].sort();
    window.dispatchEvent(new CustomEvent('kivoMobileMessageListenersChanged', { detail: { messageListeners } }));
  }

  // Nothing uses what follows. It completes what is offered here.

  getMobileMessageListeners(): string[] {
    // Names every channel made so far, including those that nobody listens to at the moment.
    return [...this.channels.keys()];
  }
}
