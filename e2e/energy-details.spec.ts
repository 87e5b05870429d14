import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, holdRequests, test } from './support.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function signIn(simulator: Simulator, fixture: FixtureName): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
}

test('the rooms of a month add up to its total, whose figures never stand under another month', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'lumo');
  await page.goto('/en/main/home/valtry/details');
  await button(page, 'Show all rooms').click();
  const cents = async (selector: string) =>
    (await page.locator(selector).allTextContents()).map((text) => Number(text.replace(/\D/g, '')));
  const [heating, hotWater] = await cents('app-heatpump-split-card b');
  expect((await cents('.current [value]')).reduce((sum, room) => sum + room)).toBe(heating);
  expect((await cents('app-vly-overview-cards-carousel-item'))[0]).toBe(heating + hotWater);
  await expect(button(page, 'Open Valtry settings')).toHaveCount(0);
  await expectAccessible(page);

  const letGo = await holdRequests(page, 'GET', /consumptionDetails/);
  await button(page, 'Previous month').click();
  await expect(page.locator('app-skeleton-card')).toHaveCount(4);
  await expect(page.getByText('Cost per room')).toHaveCount(0);
  letGo();
  await expect(page.getByText('Cost per room')).toBeVisible();
  await simulator.answer({ path: 'consumptionDetails', status: 500 });
  await button(page, 'Previous month').click();
  await closeError(page);
  await button(page, 'Try again').click();
  await expect(page.locator('.current [date]')).toHaveText(Array(3).fill('01–31 Jan 2025'));
});

test('a month without costs is broken down in energy, and one without figures has no cards', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'troubled-energy');
  await page.goto('/en/main/home/valtry/details');
  await expect(page.getByText('Cost per room')).toBeVisible();
  await button(page, 'Previous month').click();
  await button(page, 'Previous month').click();
  await expect(page.locator('app-room-breakdown-card-v2')).toContainText(/Consumption per room.*\d Units/);
  await button(page, 'Previous month').click();
  await expect(page.locator('app-vly-details app-card')).toHaveCount(0);
  await button(page, 'Open Valtry settings').click();
  await expect(page.locator('app-valtry-skill').getByRole('heading', { name: 'Valtry' }).first()).toBeVisible();
});

test('the simulator estimates each step, and takes back one whose estimate fails', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  await simulator.answer({ path: 'costSimulator', status: 500 });
  await page.goto('/en/main/home/valtry/cost-simulator');
  await closeError(page);
  const estimationPerZone = [
    { zone: 1, costInCents: -250, consumption: -5.4 },
    { zone: 2, costInCents: -100, consumption: 0 },
  ];
  await simulator.answer({ path: 'costSimulator', status: 200, body: { consumptionUnit: 'kWh', estimationPerZone } });
  await button(page, 'Try again').click();
  const totals = page.getByRole('definition');
  await expect(totals).toHaveText(['-5 kWh', '-€3.50']);
  await expect(page.getByRole('group', { name: 'Bedroom' })).toContainText('-€1.00');
  await expect(page.getByRole('group', { name: 'Kitchen' })).toContainText('No data');
  await expectAccessible(page);

  const bedroom = page.getByRole('group', { name: 'Bedroom' });
  await simulator.answer({ path: 'costSimulator', status: 500 });
  await bedroom.getByRole('button', { name: 'Warmer' }).click();
  await closeError(page);
  await expect(bedroom.getByRole('status')).toHaveText('-1.0°');
  await bedroom.getByRole('button', { name: 'Cooler' }).click();
  await expect(totals).toHaveText(['-104 kWh', '-€12.54']);
  expect((await simulator.requests('POST /costSimulator')).at(-1)?.body).toEqual({
    temperatureDeltaPerZone: [1, 2, 4].map((zone) => ({ zone, setTemperatureDelta: zone === 2 ? -1.5 : -1 })),
  });

  await button(page, 'Go to Smart Schedule').click();
  await expect(page).toHaveURL(/valtry\/smart-schedule-settings\?fullScreen=1$/);
  await expect(page.getByRole('dialog', { name: 'Smart Schedule' })).toContainText('Bedroom');
});

test('a link opens the savings report, which outlives a failed month and a missing one', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'troubled-energy');
  const phone = await PhonePage.open(page, '/en/web-view/home', { os: 'IOS' });
  await expect(page.getByText('Living room')).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://energy-savings-report' });
  await expect(page.locator('app-total-savings-card')).toContainText('16%');
  await expect(page.getByText(/% saved/)).toHaveText(['8% saved', '5% saved', '3% saved']);
  await expect(button(page, 'Next month')).toBeDisabled();
  expect((await simulator.requests('GET /140/2025-02')).map(({ query }) => query['country'])).toEqual(['FRA']);
  await expectAccessible(page);

  await simulator.answer({ path: '/140/2025-01', status: 500 });
  await simulator.answer({ path: '/140/2024-12', status: 404, body: { error: 'No such page' } });
  await button(page, 'Previous month').click();
  await expect(button(page, 'Try again')).toBeVisible();
  await button(page, 'Previous month').click();
  await button(page, 'Try again').click();
  await expect(page.getByText('There is no report for this month.')).toBeVisible();
  expect(await phone.payloadsOf('requestFailed')).toEqual([
    { url: expect.stringContaining('2025-01'), statusCode: 500 },
  ]);

  await button(page, 'Back').click();
  await expect(page).toHaveURL(/home\/valtry(\?|$)/);
});

test('a home that is not eligible for Valtry closes its savings report', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  await simulator.patch({ homes: { 7: { details: { isValtryEligible: false } } } });
  await page.goto('/en/main/home');
  await page.getByRole('button', { name: 'Energy savings' }).click();
  await expect(page.getByText('Lowered from 62° to 53°')).toBeVisible();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/main\/home$/);
});

test('the three banners come one after the other, each leading to its page', async ({ page, simulator, home }) => {
  const nextDay = async () => {
    await page.evaluate(() => localStorage.removeItem('bannerLastDismiss'));
    await page.goto('/en/main/home');
  };
  await home('troubled-energy');
  const promotion = page.getByText('Heating season is starting');
  await simulator.answer({ path: 'banners/dismiss', status: 500 });
  await page.locator('app-banner').getByRole('button', { name: 'Close' }).click();
  await closeError(page);
  await promotion.click();
  await expect(page).toHaveURL(/home\/valtry$/);
  await expect(promotion).toHaveCount(0);

  await nextDay();
  await page.getByText('You pay ~42 € more by having the Open Window Detection disabled.').click();
  await expect(page.getByRole('heading', { name: 'Open Window Detection' }).first()).toBeVisible();
  await expect.poll(() => simulator.requests('POST /savingsAdvice/dismissBanner')).toHaveLength(1);

  // A check that fails leaves the turn to the next banner, without a dialog.
  await simulator.answer({ path: 'savingsAdvice', status: 504 });
  await nextDay();
  await page.getByText('Add your latest data to get a better estimate').click();
  await expect(page.getByRole('heading', { name: /heating bills/i }).first()).toBeVisible();
  await expect.poll(() => simulator.requests('POST /readingsBannerDismissal')).toHaveLength(1);
  expect(await page.evaluate(() => localStorage.getItem('bannerLastDismiss'))).not.toBeNull();
});

test('in the phone app each banner leads to its page, and the back button leads out of it', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'troubled-energy');
  for (const [text, path, behind] of [
    ['Heating season is starting', /home\/valtry$/, /web-view\/home(\?|$)/],
    ['You pay ~42', /open-window/, /web-view\/settings(\?|$)/],
    ['Add your latest data', /settings\/valtry\/consumption-input/, /settings\/valtry(\?|$)/],
  ] as const) {
    const phone = await PhonePage.open(page, '/en/web-view/home', { version: '9.2.0' });
    await page.getByText(text).click();
    await expect(page).toHaveURL(path);
    await expect.poll(() => page.evaluate(() => localStorage.getItem('bannerLastDismiss'))).not.toBeNull();
    await phone.goBack();
    await expect(page).toHaveURL(behind);
    await page.evaluate(() => localStorage.removeItem('bannerLastDismiss'));
  }
});
