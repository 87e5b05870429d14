import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, holdRequests, test } from './support.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const header = (page: Page) => page.locator('app-vly-consumption-graph-header');
const legend = (page: Page) => page.locator('app-valtry-graph-legend');
const FIRST_STEP = 'More details, deeper insights';

async function skipOnboarding(page: Page): Promise<void> {
  await expect(page.locator('app-primary-onboarding')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByText(FIRST_STEP)).toBeHidden();
}

async function openCold(page: Page, simulator: Simulator, fixture: FixtureName): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
  await page.goto('/en/main/home/valtry');
}

/** Every day uses 2 kWh for each euro. */
const days = (count: number, cents: number) => Array(count).fill({ consumption: cents / 50, costInCents: cents });
const month = (startDate: string, count: number, cents: number) => ({
  startDate,
  consumptionPerDate: days(count, cents),
  totalConsumption: (count * cents) / 50,
  totalCostInCents: count * cents,
  hasDomesticHotWater: false,
});
const MARCH = {
  unit: 'kWh',
  isInPreferredUnit: true,
  energySavingsReport: { totalSavingsInPercent: 0 },
  monthlyAggregation: {
    requestedMonth: month('2025-03-01', 14, 100),
    monthBefore: month('2025-02-01', 28, 150),
    yearBefore: month('2024-03-01', 31, 200),
    endOfMonthForecast: { startDate: '2025-03-15', consumptionPerDate: days(17, 100) },
  },
};

test('introduces itself once, shows the month in money or energy, and remembers which', async ({ home, simulator }) => {
  const page = await home();
  await simulator.answer({ method: 'GET', path: 'consumptionOverview', status: 200, body: MARCH, times: 0 });
  await button(page, 'Valtry Costs and savings').click();
  await button(page, 'Next').click();
  await button(page, 'Next').click();
  await expectAccessible(page);
  await button(page, 'Got it').click();
  await expect(page.getByRole('dialog', { name: 'Valtry', exact: true })).toBeVisible();
  await expect(page).toHaveURL(/home\/valtry$/);
  await expect(button(page, '€ 14.00 Cost')).toHaveAttribute('aria-pressed', 'true');
  await expect(page.getByText('There was not enough')).toBeVisible();
  await expect(page.locator('app-cost-simulator-card')).toContainText('€');
  await expectAccessible(page);
  expect((await simulator.requests('GET /consumptionOverview')).map(({ query }) => query['month'])).toEqual([
    '2025-03',
  ]);
  expect((await simulator.requests('POST /costSimulator')).map(({ body }) => body)).toEqual([
    { temperatureDeltaPerZone: [1, 2, 4].map((zone) => ({ zone, setTemperatureDelta: -1 })) },
  ]);

  await page.getByRole('slider', { name: 'Costs up to each day' }).press('Home');
  await expect(page.locator('app-chart-tooltip')).toHaveText(
    /1 Mar 2025\s*€1.00\s*1 Feb 2025\s*€1.50\s*1 Mar 2024\s*€2.00/,
  );
  await expect(header(page)).toHaveCSS('opacity', '0.38');
  await button(page, '28 kWh Consumption').click();
  await expect(header(page)).toHaveCSS('opacity', '1');

  await page.reload();
  await expect(page.getByRole('slider', { name: 'Consumption up to each day' })).toHaveAttribute(
    'aria-valuetext',
    /30 kWh/,
  );
  await expect(page.locator('app-step-series')).toHaveCount(0);

  // Two days later an older home learns what else is new. It has no hot water, so one step is enough.
  await page.clock.setSystemTime('2025-03-17T10:00:00Z');
  await simulator.advance(49 * 3_600_000);
  await page.reload();
  await expect(page.getByText('Valtry just got smarter!')).toBeVisible();
  await button(page, 'Got it').click();
  await expect(page.locator('app-step-series')).toHaveCount(0);
});

test('shows each month under its own name, through notices, gaps, late answers and a failure', async ({
  page,
  simulator,
}) => {
  await openCold(page, simulator, 'troubled-energy');
  await skipOnboarding(page);
  await expect(page.locator('app-ecogaz-consumption-outlook-card li').first()).toContainText('Today');
  await expectAccessible(page);
  await expect(page.getByText('Energy saved in February')).toBeVisible();
  const notices = page.locator('app-notification-message');
  await expect(notices).toHaveText([/technical issues/, /Shown in another unit/]);
  for (const index of [1, 0]) await notices.nth(index).getByRole('button', { name: 'Close' }).click();
  await expect(notices).toHaveCount(0);

  const letGo = await holdRequests(page, 'GET', /consumptionOverview/);
  await button(page, 'Previous month').click();
  await expect(page.getByText('Loading consumption')).toBeVisible();
  await expect(header(page)).toHaveText('');
  await expect(page.locator('app-cost-simulator-card')).toHaveCount(0);
  await button(page, 'Previous month').press('Enter');
  letGo();
  await expect(legend(page)).toContainText(/^\s*Jan 2025/);
  await expect(header(page).getByRole('button')).toHaveText([/Units\s+Consumption/]);

  await button(page, 'Previous month').press('Enter');
  await expect(page.getByText('No data for this month')).toBeVisible();
  await expect(header(page)).toHaveCount(0);
  await expect(page.locator('app-energy-savings-report-card')).toContainText('no report for this month');

  await simulator.answer({ method: 'GET', path: 'consumptionOverview', status: 500 });
  await button(page, 'Previous month').press('Enter');
  await closeError(page);
  await expect(page.locator('app-energy-savings-report-card')).toHaveCount(0);
  await button(page, 'Try again').click();
  await expect(legend(page)).toContainText(/^\s*Nov 2024/);
  await expect(page.locator('[data-series=current]')).toBeVisible();

  // The next opening begins with the running month, and only the outage is told again.
  await page.keyboard.press('Escape');
  await button(page, 'Valtry Costs and savings').click();
  await expect(legend(page)).toContainText(/^\s*Mar 2025/);
  await expect(notices).toHaveText([/technical issues/]);
});

test('leads from its cards to the other pages of Valtry', async ({ page, simulator }) => {
  await openCold(page, simulator, 'troubled-energy');
  await skipOnboarding(page);
  for (const [name, path, heading] of [
    ['Add consumption data', 'settings/consumption-input', 'Heating Bills'],
    ['Increase accuracy', 'settings', 'Valtry'],
    ['Savings summary', 'esr', 'Energy savings'],
  ]) {
    await button(page, name).press('Enter');
    await page.waitForURL(`**/home/valtry/${path}`);
    await expect(page.locator('app-valtry-panel')).toHaveCount(0);
    await expect(page.getByRole('heading', { name: heading, exact: true }).first()).toBeVisible();
    if (path === 'esr') await expect(page).toHaveTitle(/Energy savings$/);
    await page.goBack();
  }

  const simulatorCard = page.locator('app-cost-simulator-card');
  await expect(simulatorCard).toContainText('Possible saving');
  for (const path of ['consumptionOverview', 'costSimulator']) await simulator.answer({ path, status: 500 });
  await page.reload();
  await closeError(page);
  await button(page, 'Try again').click();
  await expect(simulatorCard).toContainText('Possible saving');
});

for (const [fixture, name, address] of [
  ['unsubscribed-classic', 'Sorvo', /home\/sorvo\?goBackOnClose=true/],
  ['unsubscribed-lumo', 'Velino', /home\/velino\?goBackOnClose=true/],
  ['partner-heat-pump', 'Equira', /settings\/skills\/equira-hp/],
] as const) {
  test(`offers ${name} to a home without Valtry`, async ({ page, simulator }) => {
    await openCold(page, simulator, fixture);
    await expect(page.getByRole('heading', { name: `Unlock ${name} and gain full transparency` })).toBeVisible();
    await expect(page.locator('[inert] app-valtry-graph-legend')).toBeVisible();
    await expect(button(page, 'Previous month')).toBeDisabled();
    const cards = page.locator('app-energy-savings-report-card, app-cost-simulator-card');
    await expect(cards).toHaveCount(name === 'Equira' ? 0 : 2);
    await expectAccessible(page);
    await button(page, 'Unlock now').click();
    await expect(page).toHaveURL(address);
  });
}

test('without Valtry the addresses of its details and its simulator lead to the offer', async ({ page, simulator }) => {
  await openCold(page, simulator, 'unsubscribed-classic');
  for (const path of ['details', 'cost-simulator']) {
    await page.goto(`/en/main/home/valtry/${path}`);
    await expect(button(page, 'Unlock now')).toBeVisible();
    await expect(page).toHaveURL(/home\/valtry$/);
  }
});

test('the tile is named Valtry where only the readings of electricity lead there', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  await simulator.patch({ homes: { 8: { details: { isValtryEligible: false } } } });
  await page.goto('/en/main/home');
  await button(page, 'Valtry Costs and savings').click();
  await expect(page).toHaveURL(/home\/valtry$/);
});

test('in the phone app it opens from tile and link, keeps its month, and reports its use', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'lumo' });
  const phone = await PhonePage.open(page, '/en/web-view/home', { version: '9.2.0' });
  await button(page, 'Valtry Costs and savings').click();
  await button(page, 'Next').click();
  await page.locator('app-step-series').getByRole('button', { name: 'Close' }).click();
  await expect(page.getByText('Grid Consumption')).toBeVisible();
  await expect(page.locator('app-cost-simulator-card, app-increase-accuracy-card')).toHaveCount(0);
  await button(page, /Consumption$/)
    .first()
    .click();
  await button(page, 'Previous month').click();
  await expect(legend(page)).toContainText(/^\s*Feb 2025/);

  const events = ((await phone.payloadsOf('logAnalyticsEvent')) as { name: string; parameters: string }[])
    .map(
      ({ name, parameters }) =>
        ({ name, ...(JSON.parse(parameters) as Record<string, string>) }) as Record<string, string>,
    )
    .filter((event) => event['event_category'] === 'valtry')
    .map((event) => [event['name'], event['event_value'], event['event_label']].join(' ').trim());
  expect(events.sort()).toEqual([
    'clicked consumption changeConsumptionType',
    'shown 1 detailsOnboardingScreen',
    'shown VLYMainScreenLoadingTime',
    'shown close dismissDetailsOnboarding',
    'shown vly',
  ]);

  await button(page, 'Details').click();
  await page.waitForURL('**/valtry/details');
  await phone.goBack();
  await expect(page.locator('app-valtry-panel app-valtry-graph-legend')).toContainText(/^\s*Feb 2025/);
  await phone.goBack();
  await page.waitForURL('**/web-view/home*');

  await phone.push('onDeepLink', { url: 'kivo://energy-savings-report/consumption' });
  await expect(legend(page)).toContainText(/^\s*Mar 2025/);
  await expect(page.getByRole('heading', { name: 'Heating and hot water' })).toBeVisible();
  expect(await simulator.requests('POST /costSimulator')).toEqual([]);
});
