import type { Page } from '@playwright/test';
import { PhonePage } from '../e2e/phone.ts';
import { type Figure, type Stage, median } from './stage.ts';

const RUNS = 5;
const PLACES = ['browser', 'phone'] as const;
const MARKS = { first: 2500, second: 1300 };

declare global {
  interface Window {
    tilesStoodAt?: number;
  }
}

function watch(): void {
  new MutationObserver((_, observer) => {
    if (!document.querySelector('app-room-tile-frame')) return;
    observer.disconnect();
    requestAnimationFrame(() => setTimeout(() => (window.tilesStoodAt = performance.now())));
  }).observe(document, { childList: true, subtree: true });
}

/** A phone knows itself. The simulated one would ask its server, over the slow network. */
async function letPhoneKnowItself(page: Page): Promise<void> {
  const session = await (await page.context().request.get('/phone/session')).text();
  await page.addInitScript((answer) => {
    const { open, send } = XMLHttpRequest.prototype;
    const isKnown = Symbol();
    Object.assign(XMLHttpRequest.prototype, {
      open(this: XMLHttpRequest, method: string, url: string, isAsync = true) {
        if (!url.startsWith('/phone/session')) return open.call(this, method, url, isAsync);
        Object.defineProperty(this, 'responseText', { value: answer });
        Object.assign(this, { [isKnown]: true });
      },
      send(this: XMLHttpRequest & { [isKnown]?: boolean }, body?: XMLHttpRequestBodyInit) {
        if (!this[isKnown]) send.call(this, body);
      },
    });
  }, session);
}

async function timeUntilTiles(page: Page, place: (typeof PLACES)[number]): Promise<number> {
  if (place === 'browser') await page.goto('/en/main/home', { waitUntil: 'commit' });
  else {
    await letPhoneKnowItself(page);
    await PhonePage.open(page, '/en/web-view/home');
  }
  // Any question to the page would cost it time. After that everything lies in the browser's cache, too.
  await page.waitForTimeout(6000);
  return page.evaluate(() => window.tilesStoodAt!);
}

/** How long somebody with a cheap phone waits for the rooms, over slow 4G. Each visit is a tab of its own. */
export async function firstTiles(stage: Stage): Promise<Figure[]> {
  const conditions = { slowdown: 4, isOverSlow4G: true };
  const times = { browser: { first: [], second: [] }, phone: { first: [], second: [] } } as Record<
    (typeof PLACES)[number],
    Record<keyof typeof MARKS, number[]>
  >;
  for (let run = 0; run < RUNS; run++)
    for (const place of PLACES) {
      const { page } = await stage.visit({ ...conditions, watch });
      times[place].first.push(await timeUntilTiles(page, place));
      const next = await stage.openTab(page.context(), conditions);
      await page.close();
      times[place].second.push(await timeUntilTiles(next.page, place));
      await next.page.context().close();
    }
  return PLACES.flatMap((place) =>
    (['first', 'second'] as const).map((visit) => ({
      what: `Room tiles over slow 4G, ${place}, ${visit} visit`,
      value: median(times[place][visit]),
      unit: 'ms',
      mark: MARKS[visit],
    })),
  );
}
