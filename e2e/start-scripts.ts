import { existsSync, readFileSync, readdirSync, statSync } from 'node:fs';
import { basename, join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { brotliCompressSync } from 'node:zlib';
import type { Page, Request } from '@playwright/test';

const DIST = 'dist/kivo/browser';
/** The two scripts of the hosting tell about the place where the application is served. */
export const WRITTEN_BY_HOST = /(config|host-metadata)\.js$/;
/** The most JavaScript that may be fetched until the room tiles stand, in KB after compression. */
export const START_LIMITS = { browser: 170, phone: 190 };

/**
 * The scripts that the page fetches until its room tiles stand. Its clock moves in small steps, only while nothing is
 * on the way, and stops with the first tile. So the machine's speed does not decide what counts: what waits for a
 * timer after the tiles never does, and what an answer of the start asks for always does.
 */
export async function scriptsUntilTiles(page: Page, open: () => Promise<unknown>): Promise<Set<string>> {
  const scripts = new Set<string>();
  const underWay = new Set<Request>();
  let lastEnd = 0;
  page.on('request', (request) => {
    underWay.add(request);
    const { pathname } = new URL(request.url());
    if (/^\/en\/.+\.js$/.test(pathname) && !WRITTEN_BY_HOST.test(pathname)) scripts.add(basename(pathname));
  });
  const end = (request: Request): void => {
    underWay.delete(request);
    lastEnd = Date.now();
  };
  page.on('requestfinished', end).on('requestfailed', end);
  const quietFor = async (ms: number): Promise<void> => {
    do await pause(10);
    while (underWay.size || Date.now() - lastEnd < ms);
  };

  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 60_000);
  await open();
  while (!(await page.locator('app-room-tile-frame').count())) {
    await page.clock.runFor(5);
    await quietFor(50);
  }
  lastEnd = Date.now();
  await quietFor(500);
  return scripts;
}

/** The build of English alone has no compressed files. */
const compressedBytes = (file: string): number =>
  existsSync(`${file}.br`) ? statSync(`${file}.br`).size : brotliCompressSync(readFileSync(file)).length;

/** The compressed size in KB, in the language where it is largest. A script has the same name in all languages. */
export function kilobytes(scripts: Iterable<string>): number {
  const languages = readdirSync(DIST).filter((name) => existsSync(join(DIST, name, 'index.html')));
  const bytesIn = (language: string): number =>
    [...scripts].reduce((sum, script) => sum + compressedBytes(join(DIST, language, script)), 0);
  return Math.max(...languages.map(bytesIn)) / 1000;
}
