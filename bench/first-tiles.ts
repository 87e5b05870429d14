import type { Page } from '@playwright/test';
import { PhonePage } from '../e2e/phone.ts';
import { type Figure, type Stage, median } from './stage.ts';

const RUNS = 5;
const PLACES = ['browser', 'phone'] as const;
const FIGURES = {
  first: { what: 'Room tiles over slow 4G, first visit', mark: 2500 },
  second: { what: 'Room tiles over slow 4G, second visit', mark: 1300 },
  slider: { what: 'Slider after a tap on the first tile', mark: 900 },
};
const NAMES = ['first', 'second', 'slider'] as const;

declare global {
  interface Window {
    tilesStoodAt?: number;
    sliderStoodAt?: number;
  }
}

/** Taps the first room as soon as it can be seen. */
function watch(): void {
  const whenDrawn = (selector: string, then: () => void): void =>
    new MutationObserver((_, observer) => {
      if (!document.querySelector(selector)) return;
      observer.disconnect();
      requestAnimationFrame(() => setTimeout(then));
    }).observe(document, { childList: true, subtree: true });
  whenDrawn('app-room-tile-frame', () => {
    window.tilesStoodAt = performance.now();
    whenDrawn('.cdk-overlay-pane input[type=range]', () => (window.sliderStoodAt = performance.now()));
    document.querySelector<HTMLElement>('app-room-tile-frame')!.click();
  });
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

/** The time until the tiles stand, and from then until the slider does. */
async function waitingTimes(page: Page, place: (typeof PLACES)[number]): Promise<[number, number]> {
  if (place === 'browser') await page.goto('/en/main/home', { waitUntil: 'commit' });
  else {
    await letPhoneKnowItself(page);
    await PhonePage.open(page, '/en/web-view/home');
  }
  // Any question to the page would cost it time. After that everything lies in the browser's cache, too.
  await page.waitForTimeout(6000);
  return page.evaluate(() => [window.tilesStoodAt!, window.sliderStoodAt! - window.tilesStoodAt!]);
}

/** How long somebody with a cheap phone waits for the rooms, over slow 4G. Each visit is a tab of its own. */
export async function firstTiles(stage: Stage): Promise<Figure[]> {
  const conditions = { slowdown: 4, isOverSlow4G: true };
  const times = {
    browser: { first: [], second: [], slider: [] },
    phone: { first: [], second: [], slider: [] },
  } as Record<(typeof PLACES)[number], Record<keyof typeof FIGURES, number[]>>;
  for (let run = 0; run < RUNS; run++)
    for (const place of PLACES) {
      const { page } = await stage.visit({ ...conditions, watch });
      const [tiles, slider] = await waitingTimes(page, place);
      times[place].first.push(tiles);
      times[place].slider.push(slider);
      const next = await stage.openTab(page.context(), conditions);
      await page.close();
      times[place].second.push((await waitingTimes(next.page, place))[0]);
      await next.page.context().close();
    }
  return PLACES.flatMap((place) =>
    NAMES.map((name) => ({
      what: `${FIGURES[name].what}, ${place}`,
      value: median(times[place][name]),
      unit: 'ms',
      mark: FIGURES[name].mark,
    })),
  );
}
