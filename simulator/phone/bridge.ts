// These functions run in the browser: their text becomes part of a script, so each holds all that it uses.
import type {
  MobileMessageResult,
  MobileToWebMessage,
  WebToMobileMessage,
} from '../../src/app/host/bridge/host-messages.ts';

export interface PhoneOptions {
  os: 'ANDROID' | 'IOS';
  version: string;
  /** E-mail address of the resident whose phone it is; without one the first of the world. */
  user: string;
}

export interface Phone {
  /** What the application has sent, oldest first. */
  received: { name: string; payload: unknown }[];
  /** Replies to this message with this record from now on; with undefined it never replies. */
  answer(name: string, reply: unknown): void;
  /** Sends the application a message. */
  push(name: string, payload?: unknown): void;
}

export type Push = Phone['push'];
export type Reply = MobileMessageResult | Promise<MobileMessageResult>;
export type Answer = (name: string, payload: unknown) => Reply;
export type Watch = (direction: 'in' | 'out', name: string, payload: unknown) => void;

type MessagePage = Window &
  typeof globalThis & {
    kivoMessages?: { mobileToWeb(message: MobileToWebMessage): unknown };
    webToMobile?: { postMessage(text: string): string };
    webkit?: { messageHandlers: { webToMobile: { postMessage(text: string): Promise<string> } } };
  };

/** Puts the phone's end of the message bridge into a page, before the application starts there. */
export function connectBridge(
  page: MessagePage,
  os: PhoneOptions['os'],
  makeAnswers: (push: Push) => Answer,
  watch: Watch,
): Phone {
  const ownReplies = new Map<string, unknown>();
  const waiting: MobileToWebMessage[] = [];

  // Tests may hold the page's timers, so what comes later comes by a message of the page to itself.
  const laterTasks: (() => void)[] = [];
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => laterTasks.shift()?.();
  const later = (task: () => void) => {
    laterTasks.push(task);
    port2.postMessage(null);
  };

  const deliver = () => {
    while (page.kivoMessages && waiting.length > 0) page.kivoMessages.mobileToWeb(waiting.shift()!);
  };
  const push: Push = (name, payload) => {
    watch('out', name, payload);
    waiting.push({ name, payload });
    deliver();
  };
  const pushLater: Push = (name, payload) => later(() => push(name, payload));

  const answer = makeAnswers(pushLater);
  const replyTo = (name: string, payload: unknown): unknown =>
    ownReplies.has(name) ? ownReplies.get(name) : answer(name, payload);

  /** Android phones without asynchronous calls answer these by a message of their own. */
  const answeredByMessage: Record<string, string> = {
    signIn: 'onSignIn',
    retrieveItem: 'onRetrieveItem',
    loadWifiNetworksFromWifiDevice: 'onWifiNetworkList',
  };

  const whenKnown = (reply: unknown, use: (reply: MobileMessageResult) => void) =>
    reply instanceof Promise ? void reply.then(use) : use(reply as MobileMessageResult);

  const receive = (text: string): unknown => {
    const { name, payload } = JSON.parse(text) as WebToMobileMessage;
    phone.received.push({ name, payload });
    watch('in', name, payload);
    later(deliver);
    if (name === 'callMethodAsync') {
      const call = payload as { name: string; messageId: string; payload?: string };
      const reply = replyTo(call.name, call.payload ? JSON.parse(call.payload) : undefined);
      if (reply !== undefined)
        whenKnown(reply, (payload) => pushLater('respondToAsyncMessage', { messageId: call.messageId, payload }));
      return { success: true };
    }
    const reply = replyTo(name, payload);
    if (os === 'IOS') return reply;
    // Android must reply at once, so a reply that takes its time is lost unless it has a message of its own.
    const replyMessage = answeredByMessage[name];
    if (!replyMessage || !reply) return reply instanceof Promise ? undefined : reply;
    if ((reply as MobileMessageResult).success === false) return reply;
    whenKnown(reply, ({ payload: result }) => pushLater(replyMessage, result ?? {}));
    return { success: true };
  };

  const phone: Phone = { received: [], answer: (name, reply) => void ownReplies.set(name, reply), push };
  if (os === 'ANDROID') {
    page.webToMobile = { postMessage: (text) => JSON.stringify(receive(text) ?? { success: true }) };
  } else {
    const postMessage = (text: string) => {
      const reply = receive(text);
      return reply === undefined ? new Promise<string>(() => undefined) : Promise.resolve(reply).then(JSON.stringify);
    };
    page.webkit = { messageHandlers: { webToMobile: { postMessage } } };
    // The page measures the system's text size with a font that only such phones have.
    // Its elements come later, but still before its scripts run.
    page.document.addEventListener('readystatechange', () =>
      page.document.querySelector('.aria-font-size-check')?.setAttribute('style', 'font: 17px/1em system-ui'),
    );
  }
  return phone;
}
