/*
 * Plays the phone app's side of the message bridge. The constructor installs the global that the
 * chosen system offers; each text posted there is parsed, recorded and answered from `answers`,
 * while `push` sends messages the other way.
 */
import type { MobileMessageResult, MobileToWebMessage, WebToMobileMessage } from '../app/host/bridge/host-messages';

type Answer = (payload: unknown) => unknown;

/** A phone app for tests: answers from a table, remembers what it was sent, and can push messages. */
export class FakeHost {
  readonly received: WebToMobileMessage[] = [];
  readonly answers: Record<string, Answer> = {};

  constructor(os: 'ANDROID' | 'IOS' = 'ANDROID') {
    // Android's bridge returns the answer directly, that of iOS returns a promise.
    if (os === 'ANDROID') vi.stubGlobal('webToMobile', { postMessage: (text: string) => this.answer(text) });
    else {
      const webToMobile = { postMessage: async (text: string) => this.answer(text) };
      vi.stubGlobal('webkit', { messageHandlers: { webToMobile } });
    }
  }

  get names(): string[] {
    return this.received.map(({ name }) => name);
  }

  payloadsOf(name: string): unknown[] {
    return this.received.filter((message) => message.name === name).map(({ payload }) => payload);
  }

  push(name: string, payload?: unknown): void {
    const message: MobileToWebMessage = { name, payload };
    window.kivoMessages?.mobileToWeb(message);
  }

  /**
   * Looks the answer up at each call, so tests can fill the table after construction. No entry, or
   * one that returns undefined or null, means plain success.
   */
  private answer(text: string): string {
    const message = JSON.parse(text) as WebToMobileMessage;
    this.received.push(message);
    const success: MobileMessageResult = { success: true };
    return JSON.stringify(this.answers[message.name]?.(message.payload) ?? success);
  }
}
