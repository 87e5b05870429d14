import type { Locator, Page } from '@playwright/test';
import { type Simulator, expect } from './support.ts';

type World = Parameters<Simulator['start']>[0];

export const button = (within: Page | Locator, name: string): Locator =>
  within.getByRole('button', { name, exact: true });

export const day = (page: Page, name: string): Locator => page.getByRole('group', { name, exact: true });

/** Opens an address below "/en/main/" in a fresh world. */
export async function visit(page: Page, simulator: Simulator, path: string, world: World = {}): Promise<void> {
  await simulator.start({ fixture: 'classic', ...world });
  await simulator.signIn();
  await page.goto(`/en/main/${path}`);
}

/** Opens the card of a day, and in it the block whose times begin like this. */
export async function openBlock(page: Page, name: string, start: string): Promise<void> {
  await button(day(page, name), name).click();
  await day(page, name)
    .getByRole('button', { name: new RegExp(`^${start}`) })
    .click();
  await page.locator('app-block-editor').waitFor();
}

/** Turns the one wheel of this name that shows, entry by entry. */
export async function turn(page: Page, name: string | RegExp, entries: number): Promise<void> {
  const wheel = page.getByRole('slider', { name, exact: true });
  for (let step = 0; step < Math.abs(entries); step++) await wheel.press(entries > 0 ? 'ArrowUp' : 'ArrowDown');
}

/** What the cards of an opened day say. */
export const expectBlocks = (page: Page, name: string, blocks: string[]): Promise<void> =>
  expect(day(page, name).locator('app-schedule-time-block-card')).toHaveText(blocks, { useInnerText: true });

export const bodies = async (simulator: Simulator, filter: string): Promise<unknown[]> =>
  (await simulator.requests(filter)).map(({ body }) => body);
