import { type FrameLocator, type Page, expect } from '@playwright/test';
import type { SetupFailure } from '../simulator/phone/device-setup.ts';

export interface PhoneApp {
  os?: 'ANDROID' | 'IOS';
  version?: string;
  /** Replies that differ from the simulated phone's own. */
  answers?: Record<string, unknown>;
}

interface Received {
  name: string;
  payload?: unknown;
}

declare global {
  interface Window {
    phone: {
      received: Received[];
      answer(name: string, reply: unknown): void;
      push(name: string, payload?: unknown): void;
    };
  }
}

/**
 * The application in the simulated phone, in a window that shows all of it. Where that page can scroll, a click that is
 * tried again may scroll the buttons of a panel out of reach.
 */
export async function openSimulatedPhone(page: Page, query = ''): Promise<FrameLocator> {
  await page.setViewportSize({ width: 1000, height: 1400 });
  await page.goto(`/phone/${query}`);
  return page.frameLocator('#web-view');
}

/** A page as the phone app's web view shows it. */
export class PhonePage {
  readonly page: Page;

  private constructor(page: Page) {
    this.page = page;
  }

  static async open(
    page: Page,
    path: string,
    { os = 'ANDROID', version = '8.60.0', answers = {} }: PhoneApp = {},
  ): Promise<PhonePage> {
    const query = new URLSearchParams({ os, version });
    const host = await page.context().request.get(`/phone/host.js?${query}`);
    await page.addInitScript({ content: await host.text() });
    await page.addInitScript((own) => {
      for (const [name, reply] of Object.entries(own)) window.phone.answer(name, reply);
    }, answers);
    await page.goto(`${path}${path.includes('?') ? '&' : '?'}${query}`);
    return new PhonePage(page);
  }

  push(name: string, payload?: unknown): Promise<void> {
    return this.page.evaluate(([message, data]) => window.phone.push(message as string, data), [name, payload]);
  }

  /** The next attempt to set up a device that can fail in this way does so, once. */
  failNext(failure: SetupFailure): Promise<void> {
    return this.page.evaluate((name) => localStorage.setItem('simulatorSetupFailure', name), failure);
  }

  /** What the application has sent; asynchronous calls under the name of what they call. */
  received(): Promise<Received[]> {
    return this.page.evaluate(() =>
      window.phone.received.map(({ name, payload }) => {
        if (name !== 'callMethodAsync') return { name, payload };
        const call = payload as { name: string; payload?: string };
        return { name: call.name, payload: call.payload && JSON.parse(call.payload) };
      }),
    );
  }

  async payloadsOf(name: string): Promise<unknown[]> {
    return (await this.received()).filter((message) => message.name === name).map(({ payload }) => payload);
  }

  /** Presses the phone's own back button and tells what the application made of it. */
  async goBack(): Promise<unknown> {
    const before = (await this.payloadsOf('goBackResponse')).length;
    await this.push('goBack');
    await expect.poll(async () => (await this.payloadsOf('goBackResponse')).length).toBe(before + 1);
    return (await this.payloadsOf('goBackResponse')).at(-1);
  }
}
