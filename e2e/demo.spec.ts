import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { expect, test } from './support.ts';

const DEMO = '/en/web-view/demo/home';

const hasStarted = (page: Page) => expect(page.getByRole('button', { name: 'Warmwasser' })).toBeVisible();

test('lets a visitor of the website try a home, then leads to the sign-in', async ({ page, expectError }) => {
  // The demo lives at an address of the phone app, which is not there.
  expectError(/no webToMobile handler found/);
  await page.goto(DEMO);
  await hasStarted(page);
  const tiles = page
    .locator('main')
    .getByRole('listitem')
    .filter({ has: page.locator('app-widget') });
  await expect(tiles).toContainText(['Wohnzimmer', 'Schlafzimmer', 'Warmwasser']);

  await page.getByRole('button', { name: 'Wohnzimmer' }).click();
  const slider = page.getByRole('slider', { name: 'Temperature' });
  await slider.dispatchEvent('mousedown');
  await slider.fill('100');
  await slider.dispatchEvent('mouseup');
  await expect(page.getByRole('button', { name: 'Resume Schedule' })).toBeVisible();
  await page.getByRole('button', { name: 'Smart Schedule', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'The right temperature at every hour' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(DEMO);
  await expect(page.getByRole('button', { name: 'Wohnzimmer' })).toContainText('to 25');

  await page.getByRole('button', { name: 'Valtry' }).click();
  await expect(page.getByRole('dialog', { name: 'See what heating costs' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();

  await page.getByRole('button', { name: 'Exit demo' }).click();
  await page.waitForURL((url) => !url.pathname.includes('demo'));
  await expect(page.getByRole('button', { name: /Elm|sign in/i }).first()).toBeVisible();
});

test('explains quick actions instead of acting, and leaves the way out to the phone app', async ({
  page,
  simulator,
}) => {
  await simulator.start({});
  const phone = await PhonePage.open(page, DEMO);
  await hasStarted(page);
  await page.getByRole('button', { name: 'All off' }).click();
  await expect(page.getByRole('heading', { name: 'Every room with one tap' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('button', { name: 'Exit demo' }).click();
  await expect.poll(async () => (await phone.payloadsOf('exitDemo')).length).toBe(1);
  expect(await phone.payloadsOf('onAllWidgetsOpenable')).toHaveLength(1);
  expect(await simulator.requests('POST /overlay')).toEqual([]);
});

test('brings a resident back to the home of their own', async ({ page, simulator, expectError }) => {
  // A stored refresh token marks a browser, so the way out is the browser's, and this test opens the demo in a phone.
  expectError(/Invalid navigation to main WebApp/);
  await simulator.start({});
  await simulator.signIn();
  await PhonePage.open(page, DEMO);
  await hasStarted(page);
  await page.getByRole('button', { name: 'Exit demo' }).click();
  await expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  expect(await page.evaluate(() => sessionStorage.getItem('reloadOrigin'))).toBe('HREF_EXIT_DEMO');
});
