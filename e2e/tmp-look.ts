import type { Page } from '@playwright/test';
import { expectAccessible } from './support.ts';
export async function shot(page: Page, name: string, axe = true) {
  await page.setViewportSize({ width: 390, height: 800 });
  await page.emulateMedia({ colorScheme: 'light' });
  await page.waitForTimeout(500);
  await page.screenshot({ path: `/tmp/weeks/${name}-a.png` });
  if (axe) await expectAccessible(page).catch((e) => console.log(name, String(e).slice(0, 1500)));
  await page.emulateMedia({ colorScheme: 'dark' });
  await page.setViewportSize({ width: 320, height: 800 });
  await page.waitForTimeout(400);
  await page.screenshot({ path: `/tmp/weeks/${name}-b.png` });
  await page.setViewportSize({ width: 390, height: 800 });
  await page.emulateMedia({ colorScheme: 'light' });
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await page.waitForTimeout(400);
  await page.screenshot({ path: `/tmp/weeks/${name}-c.png` });
  await page.evaluate(() => (document.documentElement.style.fontSize = ''));
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.waitForTimeout(400);
  await page.screenshot({ path: `/tmp/weeks/${name}-w.png` });
  await page.setViewportSize({ width: 390, height: 800 });
}
