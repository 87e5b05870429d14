import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { turn } from './schedule-steps.ts';
import { type Simulator, closeError, comeBack, expect, expectAccessible, loseAnswer, test } from './support.ts';

const SETTINGS = '/en/main/settings/skills/equira-hp';
const STATE = 'equira-hp.*/homes/\\d+$';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const chart = (page: Page) => page.getByRole('slider', { name: 'Cost of heat' });
const bars = (page: Page) => page.locator('[data-series=costOfHeat] rect');
const axisLabels = (page: Page) => page.locator('app-cost-of-heat .values:not(.right) .value');
const patches = async (simulator: Simulator) => (await simulator.requests('PATCH equira-hp')).map(({ body }) => body);

async function open(page: Page, simulator: Simulator, fixture: FixtureName, path: string, now?: string) {
  await simulator.start({ fixture, now });
  await simulator.signIn();
  await page.goto(path);
}

/** A record of 14 March with one price for the whole day, and whose quarter-hours cost this much. */
function yesterday(cost: (quarter: number) => number) {
  const costOfHeat = Array.from({ length: 96 }, (_, quarter) => ({
    value: cost(quarter),
    period: { start: new Date(Date.UTC(2025, 2, 13, 23, quarter * 15)).toISOString(), durationInMinutes: 15 },
  }));
  const period = { start: '2025-03-13T23:00:00Z', durationInMinutes: 24 * 60 };
  return { spaceHeating: { costOfHeat }, domesticHotWater: {}, electricityPrices: [{ value: 28, period }] };
}

test('Lena reads the cost of heat of today and of the days around it', async ({ page, home, simulator }) => {
  await home('lumo');
  await button(page, /^Equira/).click();
  await expect(bars(page)).toHaveCount(24);
  await expect(page.locator('app-equira-schedule')).toContainText('Heating goes from 21° to 19.5°.');
  await button(page, /^Price$/).click();
  await expect(page.locator('app-current-chart-data')).toHaveText(
    /10:00 – 11:00.*ct\/kWh\s*Electricity price.*ct\/kWh/,
  );
  await expectAccessible(page);
  await button(page, /^Price$/).click();
  await expect(page.locator('[data-series=energyPrices]')).toHaveCount(0);

  const body = yesterday((quarter) => [10, 12, 14, 16, 87, 87, 87, 87][quarter] ?? -10);
  await simulator.answer({ path: 'equira-hp.*/history', body });
  await button(page, 'Previous day').click();
  await expect(axisLabels(page)).toHaveText(['-45', '0', '45', '90']);
  await chart(page).press('Home');
  await expect(page.locator('app-current-chart-data')).toHaveText(/00:00 – 01:00\s*13\.0 ct\/kWh/);
  await button(page, /^Price$/).click();
  await chart(page).press('End');
  await expect(page.locator('app-current-chart-data')).toHaveText(/23:00 – 24:00.*Electricity price\s*28\.0 ct\/kWh/);

  await simulator.answer({ path: 'equira-hp.*/history', status: 500 });
  await button(page, 'Previous day').click();
  await closeError(page);
  await expect(chart(page)).toBeHidden();
  await simulator.answer({ path: 'equira-hp.*/history', status: 404 });
  await button(page, 'Try again').click();
  await expect(page.getByText('No data for this day')).toBeVisible();

  for (const step of ['Next', 'Previous', 'Next', 'Next', 'Next']) await button(page, `${step} day`).click();
  await expect(page.getByText('The electricity prices for this day are missing.')).toBeVisible();
  const days = (await simulator.requests('GET /history')).map(({ query }) => query['date']);
  expect(days).toEqual(['2025-03-14', '2025-03-13', '2025-03-13', '2025-03-16']);
});

test('the plan follows a new comfort temperature', async ({ page, home }) => {
  await home('lumo');
  const plan = page.locator('app-equira-schedule');
  await button(page, /^Equira/).click();
  await expect(plan).toContainText('Heating goes from 21° to 19.5°.');
  await page.keyboard.press('Escape');
  await button(page, /^Heat pump/).click();
  await button(page, 'Smart Schedule').click();
  await button(page, 'Comfort temperature').click();
  await turn(page, /./, 3);
  await expect(button(page, 'Comfort temperature')).toContainText('22.5 °C');
  await page.keyboard.press('Escape');
  await button(page, /^Equira/).click();
  await expect(plan).toContainText('Heating goes from 22.5° to 21°.');
});

test('a failed load is tried again, and a panel that stays open moves on to a day of 25 hours', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'lumo', now: '2025-10-25T21:58:00Z' });
  await simulator.signIn();
  await page.route(/equira-hp.*\/homes\//, (route) => route.fulfill({ status: 504 }));
  await page.goto('/en/main/home/equira/hp/overview');
  // The banner of the home screen asks as well, and would end the failure if it came later.
  await page.locator('app-electricity-tariff-banner').waitFor({ state: 'attached' });
  await expect(page.getByText('This page could not be loaded')).toBeVisible();
  await expect(page.locator('app-error-modal')).toHaveCount(0);
  await page.unrouteAll({ behavior: 'wait' });
  await button(page, 'Try again').click();
  await expect(bars(page)).toHaveCount(24);
  await simulator.pass(2 * 60_000);
  // In small steps, or the request for the new day would be given up before its answer can come.
  await expect(async () => {
    await simulator.pass(20_000);
    await expect(bars(page)).toHaveCount(25, { timeout: 5000 });
  }).toPass();
  await expect(button(page, /Sunday, 26\.10\.2025/)).toBeVisible();
});

test('the card tells of cooling, of a lost connection, and switches Equira on', async ({ page, simulator }) => {
  await open(page, simulator, 'equira-cooling', '/en/main/home/equira/hp/overview');
  await expect(button(page, /^Price$/)).toHaveAttribute('aria-pressed', 'true');
  await expect(page.locator('app-current-chart-data')).toHaveText(/09:00 – 10:00\s*— p\/kWh.*26\.0 p\/kWh/);
  await expect(page.locator('app-equira-schedule')).toBeHidden();
  await button(page, /^Hot Water$/).click();
  await expect(page.locator('app-equira-schedule')).toContainText('Water is heated ahead');

  const equira = { spaceHeating: { loadShiftingEnabled: false } };
  await simulator.patch({ homes: { 113: { equira, heatPump: { spaceOperationMode: 'HEATING', connected: false } } } });
  await page.reload();
  await expect(page.getByText('Your heat pump is offline. Equira')).toBeVisible();
  await button(page, 'Enable now').click();
  await expect.poll(() => patches(simulator)).toEqual([{ spaceHeatingLoadShiftingEnabled: true }]);
  await expect(bars(page)).toHaveCount(24);
  await expect(button(page, 'Enable now')).toBeHidden();
  await expect(page.locator('app-equira-schedule')).toBeHidden();
});

test('Lena tunes Equira, and what is refused does not look saved', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.patch({ homes: { 8: { equira: { spaceHeating: { copOptimizationEnabled: false } } } } });
  await simulator.signIn();
  await page.goto('/en/main/settings');
  await button(page, /Equira/).click();
  const cop = page.getByRole('checkbox', { name: 'Efficiency (COP)' });
  await expect(cop).toBeChecked();
  await expectAccessible(page);
  await simulator.answer({ method: 'PATCH', path: STATE, status: 500 });
  await cop.click();
  await closeError(page);
  await expect(cop).toBeChecked();

  await button(page, 'Room Heating').click();
  const slider = page.getByRole('slider', { name: 'Longest shift in hours' });
  await slider.press('ArrowRight');
  await expect(page.getByText('4 hours')).toBeVisible();
  await expect(slider).toBeFocused();
  await simulator.answer({ method: 'PATCH', path: STATE, status: 500 });
  await slider.press('Home');
  await closeError(page);
  await expect(slider).toHaveValue('4');
  await expectAccessible(page);
  await page.getByRole('checkbox').click();
  await expect(slider).toBeHidden();
  await button(page, 'Back').click();
  await button(page, 'Hot Water').click();
  await page.getByRole('checkbox', { name: 'Equira interventions' }).click();

  const off = { copOptimizationEnabled: false };
  await expect
    .poll(() => patches(simulator))
    .toEqual([
      { spaceHeating: off, domesticHotWater: off },
      { spaceHeating: { maxLoadShiftingHours: 4 } },
      { spaceHeating: { maxLoadShiftingHours: 1 } },
      { spaceHeatingLoadShiftingEnabled: false },
      { domesticHotWaterLoadShiftingEnabled: false },
    ]);
});

test('a flat tariff, unused PV and a heat pump without hot water lock their rows', async ({ page, simulator }) => {
  await open(page, simulator, 'troubled-equira', SETTINGS);
  await expect(page.getByText('With a flat tariff')).toBeVisible();
  await expect(page.getByRole('checkbox')).toBeDisabled();
  await expect(page.getByText('does not let Equira steer the hot water')).toBeVisible();
  await expect(button(page, 'Hot Water')).toBeDisabled();
  await button(page, /Photovoltaic.*Inactive/).click();
  await expect(button(page, '3.85 kW / 90° / 38°')).toBeDisabled();
  await expect(button(page, 'Add Panel Group')).toBeEnabled();
});

for (const host of ['a browser', 'the phone app'])
  test(`panel groups are changed, removed and added in ${host}`, async ({ page, simulator }) => {
    await simulator.start({ fixture: 'lumo' });
    await simulator.signIn();
    if (host === 'a browser') await page.goto('/en/main/home');
    else await PhonePage.open(page, '/en/web-view/home');
    await button(page, /^Equira/).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Settings' }).click();
    await button(page, /Photovoltaic.*Active/).click();
    await button(page, '5.2 kW / 180° / 30°').click();
    await page.getByLabel('Peak capacity').fill('6,4');
    await simulator.answer({ method: 'PATCH', path: STATE, status: 500 });
    await button(page, 'Save').click();
    await closeError(page);
    await expectAccessible(page);
    // The question about the unsaved input is answered with no.
    await page.keyboard.press('Escape');
    await button(page, 'Save').dblclick();
    await button(page, '6.4 kW / 180° / 30°').click();
    await button(page, 'Remove panel group').click();
    await button(page, /^Remove$/).click();

    await button(page, /Photovoltaic.*None/).click();
    await expect(page).toHaveURL(/pv\/panel-group\/add-first$/);
    await page.getByLabel('Peak capacity').fill('3');
    await page.getByLabel('Tilt').fill('45');
    await page.keyboard.press('Enter');
    await expect(button(page, '3 kW / 180° / 45°')).toBeEnabled();
    const group = { peakCapacityInWatts: 3000, azimuthInDegrees: 180, tiltInDegrees: 45 };
    expect((await patches(simulator)).slice(2)).toEqual([
      { pvSystem: { usedForLoadShifting: true, panelGroups: [] } },
      { pvSystem: { usedForLoadShifting: true, panelGroups: [group] } },
    ]);
    await button(page, 'Back').click();
    await expect(button(page, /Photovoltaic.*Active/)).toBeVisible();
    await button(page, 'Back').click();
    await expect(chart(page)).toBeVisible();
  });

test('a panel group keeps the direction that somebody else has corrected, also after a lost answer', async ({
  page,
  simulator,
}) => {
  await open(page, simulator, 'lumo', `${SETTINGS}/pv/panel-group/0`);
  const { homes } = await simulator.world<{ homes: object }>();
  const store = (peakCapacityInWatts: number, azimuthInDegrees: number) => {
    const panelGroups = [{ peakCapacityInWatts, azimuthInDegrees, tiltInDegrees: 30 }];
    return simulator.patch({ homes: { [Object.keys(homes)[0]]: { equira: { pvSystem: { panelGroups } } } } });
  };
  const capacity = page.getByLabel('Peak capacity');
  await capacity.fill('6,40');
  await store(5200, 170);
  await loseAnswer(page, /equira-hp/, () => store(6400, 90));
  await button(page, 'Save').click();
  await closeError(page);
  await capacity.fill('5.2');
  await button(page, 'Save').click();
  await expect(button(page, '5.2 kW / 90° / 30°')).toBeVisible();
  expect(await patches(simulator)).toMatchObject([
    { pvSystem: { panelGroups: [{ peakCapacityInWatts: 6400, azimuthInDegrees: 170 }] } },
    { pvSystem: { panelGroups: [{ peakCapacityInWatts: 5200, azimuthInDegrees: 90 }] } },
  ]);
});

test('a home without Equira is offered it', async ({ page, context, home, simulator }) => {
  await home('equira-offer');
  const inPhone = await context.newPage();
  const phone = await PhonePage.open(inPhone, '/en/web-view/home');
  await button(inPhone, /^Equira Heat for less/).click();
  await inPhone.getByText('Activate your free 3 months of Equira').click();
  await expect(inPhone.locator('app-equira-hp-banner')).toBeHidden();
  expect(await phone.payloadsOf('closeWindow')).toEqual(
    ['equira-hp-widget', 'equira-hp-free-trial-popup'].map((origin) => ({
      navigate: { screen: 'EQUIRA_HP_UPSELLING', params: { origin } },
    })),
  );
  await expect.poll(() => simulator.requests('DELETE /notifications/equiraHpFreeTrial')).toHaveLength(1);

  await button(page, /^Equira Heat for less/).click();
  await expect(button(page, 'Get Equira')).toBeVisible();
  await page.goto(`${SETTINGS}/space-heating`);
  await expect(page).toHaveURL(SETTINGS);
  expect(await simulator.requests('GET equira-hp')).toEqual([]);
});

test('a home without a heat pump has no page for Equira', async ({ home }) => {
  const page = await home('classic');
  await page.goto(SETTINGS);
  await expect(page).toHaveURL('/en/main/settings');
});

test('without a tariff the editor takes the place of the settings, and the home web view hears of the save', async ({
  page,
  context,
  simulator,
}) => {
  await simulator.start({ fixture: 'equira-new' });
  await PhonePage.open(page, '/en/web-view/home');
  await expect(page.getByText('Almost there!')).toBeVisible();

  const second = await context.newPage();
  const phone = await PhonePage.open(second, '/en/web-view/equira/hp/settings');
  await expect(second).toHaveURL(/settings\/tariff/);
  await button(second, 'Back').click();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
  await button(second, /^Save/).click();
  await expect(button(second, /Electricity Tariff.*Dynamic/)).toBeInViewport();
  await button(second, 'Your subscription').click();
  await expect(second.getByText('Free trial')).toBeInViewport();
  await button(second, 'Back').click();
  await expect(button(second, 'Your subscription')).toBeVisible();
  await button(second, 'Back').click();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(2);

  await comeBack(page);
  await expect(page.getByText('Almost there!')).toBeHidden();
});

for (const host of ['a browser', 'the phone app'])
  test(`going back from the first tariff skips the settings in ${host}`, async ({ page, simulator }) => {
    await simulator.start({ fixture: 'equira-new' });
    await simulator.signIn();
    if (host === 'a browser') await page.goto('/en/main/home');
    else await PhonePage.open(page, '/en/web-view/home');
    await page.getByText('Almost there!').click();
    await expect(page).toHaveURL(host === 'a browser' ? `${SETTINGS}/tariff` : /web-view\/home\/tariff/);
    await button(page, 'Back').click();

    await button(page, /^Equira Cost of heat/).click();
    await button(page, 'Enter tariff').click();
    await expect(page).toHaveURL(/settings\/tariff$/);
    await button(page, 'Back').click();
    await button(page, 'Enter tariff').click();
    await button(page, /^Save/).click();
    await expect(button(page, /Electricity Tariff.*Dynamic/)).toBeVisible();
    await button(page, 'Back').click();
    await expect(bars(page)).toHaveCount(24);
  });
