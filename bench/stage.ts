import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type Browser, type BrowserContext, type CDPSession, type Page, chromium } from '@playwright/test';
import { findBrowser } from '../scripts/browser.ts';

export const DIST = 'dist/kivo/browser';

/** One line of the table. Without a mark it is only told. */
export interface Figure {
  what: string;
  value: number;
  unit: string;
  /** The highest value that is good. */
  mark?: number;
}

interface Conditions {
  /** How many times slower than this machine. */
  slowdown?: number;
  isOverSlow4G?: boolean;
}

interface Visit extends Conditions {
  fixture?: string;
  rooms?: number;
  /** Runs in the page before anything else. */
  watch?: () => void;
}

interface Tab {
  page: Page;
  devtools: CDPSession;
}

const SLOW_4G = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 };

/** The production build with its simulator, and a browser that visits it. */
export class Stage {
  private readonly server: ChildProcess;
  private readonly browser: Browser;
  readonly address: string;

  private constructor(server: ChildProcess, address: string, browser: Browser) {
    this.server = server;
    this.address = address;
    this.browser = browser;
  }

  static async open(): Promise<Stage> {
    const server = spawn(process.execPath, ['simulator/main.ts', '--port', '4950', '--dist', DIST]);
    const [text] = (await once(server.stdout, 'data')) as [Buffer];
    const browser = await chromium.launch({ executablePath: findBrowser() });
    return new Stage(server, new URL(text.toString().trim()).origin, browser);
  }

  async close(): Promise<void> {
    await this.browser.close();
    this.server.kill();
  }

  /** A signed-in resident with a home and a browser of their own. The page is still empty. */
  async visit({ fixture = 'classic', rooms = 5, watch, ...conditions }: Visit = {}): Promise<Tab> {
    const context = await this.browser.newContext({
      baseURL: this.address,
      viewport: { width: 390, height: 844 },
      locale: 'en-GB',
      timezoneId: 'Europe/Berlin',
    });
    const world = await context.request.post('/simulator/worlds', { data: { fixture, rooms } });
    const { users } = (await world.json()) as { users: { email: string; token: string }[] };
    await context.addInitScript(({ email, token }) => {
      localStorage.setItem('ngStorage-token', token);
      localStorage.setItem('persistedStorage', JSON.stringify({ [`${email}.analyticsConsentGranted`]: true }));
    }, users[0]);
    if (watch) await context.addInitScript(watch);
    return this.openTab(context, conditions);
  }

  async openTab(context: BrowserContext, { slowdown = 1, isOverSlow4G = false }: Conditions): Promise<Tab> {
    const page = await context.newPage();
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    if (isOverSlow4G) await devtools.send('Network.emulateNetworkConditions', SLOW_4G);
    return { page, devtools };
  }
}

export const tiles = (page: Page) => page.locator('app-room-tile-frame');

/** The home screen with all its rooms. */
export async function openHome(page: Page): Promise<void> {
  await page.goto('/en/main/home');
  await tiles(page).first().waitFor();
}

/** By then also the parts are there that the page fetches when it comes to rest. */
export async function openHomeAndRest(page: Page): Promise<void> {
  await openHome(page);
  await page.waitForTimeout(5000);
}

export const median = (values: number[]): number => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/** A `watch` that notes the tasks of more than 50 ms. */
export function watchLongTasks(): void {
  const tasks: number[] = [];
  Object.assign(window, { longTasks: tasks });
  new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
    type: 'longtask',
  });
}

/** The longest of them since the last call, or 0. */
export const takeLongestTask = (page: Page): Promise<number> =>
  page.evaluate(() => Math.max(0, ...(window as unknown as { longTasks: number[] }).longTasks.splice(0)));
