import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, holdRequests, loseAnswer, test } from './support.ts';

const SETTINGS = '/en/main/settings/skills/valtry';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const rows = (page: Page) => page.locator('app-entry-list app-list-item');
const sent = async (simulator: Simulator, filter: string) => (await simulator.requests(filter)).map(({ body }) => body);

/** Chooses a day of the month that the calendar opens on, or of the month before. */
async function choose(page: Page, row: string, day: string, { monthBefore = false } = {}): Promise<void> {
  await page.getByRole('group', { name: row }).getByRole('button').click();
  if (monthBefore) await button(page, 'Previous month').click();
  await page.getByLabel(day, { exact: true }).click();
}

test.beforeEach(async ({ simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
});

test('a reading must fit its neighbours, survives a failed save, and can be changed and deleted', async ({
  page,
  simulator,
}) => {
  const readings = Object.entries({ '2025-01-10': 1000, '2025-03-01': 1200, '2025-02-01': 1100.5 }).map(
    ([date, reading]) => ({ id: date, date, reading }),
  );
  await simulator.patch({ homes: { 7: { energy: { readings, settings: { consumptionUnit: 'm3' } } } } });
  await page.goto('/en/main/settings');
  await page.getByRole('button', { name: 'Valtry' }).click();
  await button(page, 'Meter Readings').click();
  await expect(rows(page)).toHaveText(['01. Mar. 20251,200 m³', '01. Feb. 20251,100.5 m³', '10. Jan. 20251,000 m³']);
  await expect(page).toHaveTitle('kivo° - Meter Readings');
  await expectAccessible(page);

  await button(page, 'Add Meter Reading').click();
  const reading = page.getByRole('textbox', { name: 'Reading' });
  await choose(page, 'Date', 'March 1, 2025');
  await expect(page.getByText('There is already a reading for this day.')).toBeVisible();
  await choose(page, 'Date', 'February 15, 2025', { monthBefore: true });
  await reading.fill('1050');
  await expect(page.getByText('lower than the previous reading: 1,100.5 m³ on 01. Feb. 2025')).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();
  await expectAccessible(page);

  await reading.fill('1150,5');
  await simulator.answer({ method: 'POST', path: 'meterReadings', status: 500 });
  await button(page, 'Save').click();
  await closeError(page);
  await page.keyboard.press('Escape');
  await button(page, 'Cancel').click();
  await expect(reading).toHaveValue('1150,5');
  await button(page, 'Save').dblclick();
  await expect(page.getByRole('heading', { name: 'Congratulations!' })).toBeFocused();
  expect(await sent(simulator, 'POST /meterReadings')).toEqual(Array(2).fill({ date: '2025-02-15', reading: 1150.5 }));
  await button(page, 'Close').click();

  await rows(page).nth(1).click();
  await reading.fill('1160');
  // A slow save keeps the focus in the form, and answers the question about unsaved edits by itself.
  const slowSave = Promise.withResolvers<void>();
  await page.route(/meterReadings\/.+/, (route) => slowSave.promise.then(() => route.continue()), { times: 1 });
  await reading.press('Enter');
  await expect(page.locator('fieldset:disabled :focus')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Exit')).toBeVisible();
  slowSave.resolve();
  await expect(button(page, 'Exit')).toBeHidden();
  await rows(page).filter({ hasText: '1,160' }).click();
  await button(page, 'Delete reading').click();
  await button(page, 'Delete').click();
  await expect(rows(page)).toHaveCount(3);
  await button(page, 'Back').last().click();
  await expect(page).toHaveURL(SETTINGS);
});

test('a corrected reading goes with its day, whatever another resident has made of it meanwhile', async ({
  page,
  simulator,
}) => {
  const store = (date: string, reading: number) =>
    simulator.patch({ homes: { 7: { energy: { readings: [{ id: 'one', date, reading }] } } } });
  await store('2025-02-10', 1200);
  await page.goto(SETTINGS);
  await button(page, 'Meter Readings').click();
  await rows(page).click();
  await page.getByRole('textbox', { name: 'Reading' }).fill('1250');
  await store('2025-03-01', 1450);
  await button(page, 'Save').click();
  await expect(rows(page)).toContainText('10. Feb. 2025');
  expect(await sent(simulator, 'PUT /meterReadings')).toEqual([{ date: '2025-02-10', reading: 1250 }]);
});

test('whoever goes back while a reading is being saved is not asked, and finds it in the list', async ({ page }) => {
  await page.goto(`${SETTINGS}/consumption-input`);
  await rows(page).first().click();
  await page.getByRole('textbox', { name: 'Reading' }).fill('99 999');
  const letGo = await holdRequests(page, 'PUT', /meterReadings/);
  await button(page, 'Save').click();
  // A question would be answered with no.
  await page.goBack();
  await expect(rows(page)).toHaveCount(4);
  letGo();
  await expect(rows(page).first()).toContainText('99,999');
});

test('a corrected price goes with its unit, and a new end with its start, whatever somebody else has changed', async ({
  page,
  simulator,
}) => {
  const store = (changes: object) => {
    const tariff = { id: 'one', tariffInCents: 12, unit: 'kWh', startDate: '2024-02-14' };
    return simulator.patch({ homes: { 7: { energy: { tariffs: [{ ...tariff, ...changes }] } } } });
  };
  const open = async () => {
    await store({});
    await page.goto(`${SETTINGS}/energy-tariffs/edit/one`);
  };
  await open();
  await page.getByRole('textbox', { name: 'Price' }).fill('0.13');
  await store({ tariffInCents: 121, unit: 'm3', startDate: '2024-03-01' });
  await button(page, 'Save').click();
  await expect(rows(page)).toHaveText('01.03.24 - Present0.13€/kWh');

  await open();
  await page.getByRole('checkbox', { name: 'Current tariff' }).press('Enter');
  await choose(page, 'End date', 'March 9, 2025');
  await store({ tariffInCents: 14, startDate: '2025-03-10' });
  await button(page, 'Save').click();
  await expect(rows(page)).toHaveText('14.02.24 - 09.03.250.14€/kWh');
});

test('a price that is taken back after a lost answer is stored as it was, beside what somebody else has changed', async ({
  page,
  simulator,
}) => {
  const days = { startDate: '2025-01-01', endDate: '2025-01-31' };
  const store = (consumption: number, unitPriceInCents: number) => {
    const heatingBills = [{ id: 'one', ...days, consumption, unitPriceInCents }];
    return simulator.patch({ homes: { 7: { energy: { heatingBills } } } });
  };
  await store(12_000, 11);
  await page.goto(`${SETTINGS}/consumption-input/heating-bills/one`);
  const price = page.getByRole('textbox', { name: 'Unit price' });
  await price.fill('0,150');
  await loseAnswer(page, /heatingBills\/one/);
  await button(page, 'Save').click();
  await closeError(page);
  await store(12_500, 15);
  await price.fill('0.11');
  await button(page, 'Save').click();
  await expect
    .poll(async () => (await sent(simulator, 'PUT /heatingBills'))[1])
    .toEqual({ ...days, consumption: 12_500, unitPriceInCents: 11 });
});

test('an entry that was stored although its answer was lost is not added again, but corrected', async ({
  page,
  simulator,
}) => {
  await page.goto(`${SETTINGS}/consumption-input/meter-readings`);
  const reading = page.getByRole('textbox', { name: 'Reading' });
  await reading.fill('99 999');
  await loseAnswer(page, /meterReadings/);
  // Nor does the list tell at once that the reading is stored.
  await simulator.answer({ method: 'GET', path: 'meterReadings', status: 500 });
  await button(page, 'Save').click();
  await closeError(page);
  await expect(reading).toHaveValue('99 999');
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'Congratulations!' })).toBeVisible();
  expect(await sent(simulator, 'POST /meterReadings')).toHaveLength(1);

  await simulator.patch({ homes: { 7: { energy: { tariffs: [] } } } });
  await page.goto(`${SETTINGS}/energy-tariffs/add`);
  await page.getByRole('textbox', { name: 'Price' }).fill('1,085');
  const isCurrent = page.getByRole('checkbox', { name: 'Current tariff' });
  await isCurrent.press('Enter');
  await choose(page, 'End date', 'March 31, 2025');
  await isCurrent.press('Enter');
  await loseAnswer(page, /tariffs/);
  await button(page, 'Save').click();
  await closeError(page);
  await page.getByRole('textbox', { name: 'Price' }).fill('0.13');
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'Congratulations!' })).toBeVisible();
  await button(page, 'Close').click();
  await expect(rows(page)).toHaveText(/0\.13€\/kWh$/);
});

test('in the panel a running tariff is ended before the next is added, and Escape goes back step by step', async ({
  page,
  simulator,
}) => {
  await page.goto('/en/main/home/valtry/settings/energy-tariffs/add');
  const price = page.getByRole('textbox', { name: 'Price' });
  await price.fill('0,315');
  await expect(page.getByText('overlap with another tariff (14.02.24 - Present)')).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await button(page, 'Exit').click();

  await rows(page).click();
  await page.getByRole('checkbox', { name: 'Current tariff' }).press('Enter');
  await choose(page, 'End date', 'March 9, 2025');
  await button(page, 'Save').click();
  await button(page, 'Add Energy Tariff').click();
  await price.fill('0,315');
  await button(page, 'Save').click();
  await page.getByRole('heading', { name: 'Congratulations!' }).press('Escape');
  await expect(rows(page)).toHaveText(['10.03.25 - Present0.315€/kWh', '14.02.24 - 09.03.250.121€/kWh']);
  expect(await sent(simulator, 'POST /tariffs')).toEqual([
    { tariffInCents: 31.5, unit: 'kWh', startDate: '2025-03-10' },
  ]);

  await page.keyboard.press('Escape');
  await button(page, 'Display Unit kWh').click();
  await page.getByRole('radio', { name: 'm³' }).check();
  // The question about the unsaved choice is answered with no.
  await page.keyboard.press('Escape');
  await button(page, 'Save').click();
  await button(page, 'Change unit').click();
  await button(page, 'Display Unit m³').press('Escape');
  await expect(page).toHaveURL('/en/main/home');
});

test('a home without data goes from the deep link through the wizard to its first bill and the reminder', async ({
  page,
  simulator,
}) => {
  await simulator.patch({ homes: { 7: { energy: null } } });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await expect(page.locator('app-room-tile-frame').first()).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://valtry-readings' });
  await page.getByRole('dialog').getByRole('button', { name: 'Set up Valtry' }).click();
  await button(page, /On my heating bill/).click();
  await page.getByRole('radio', { name: 'Units' }).check();
  await expectAccessible(page);
  await button(page, 'Save').click();

  await button(page, 'Add Heating Bills').click();
  await choose(page, 'Start date', 'February 1, 2025', { monthBefore: true });
  await choose(page, 'End date', 'March 1, 2025');
  await page.getByRole('textbox', { name: 'Consumption' }).fill('1,250');
  await page.getByRole('textbox', { name: 'Unit price' }).fill('0.07');
  await button(page, 'Save').click();
  await button(page, 'Set up a reminder').click();
  await expect(page.getByRole('heading', { name: 'Valtry - Reminder' })).toBeVisible();
  await phone.goBack();
  await expect(button(page, 'Display Unit Units')).toBeDisabled();
  await button(page, 'Heating Bills').click();
  await expect(rows(page)).toHaveText('01.02.25 - 01.03.25Unit Price - 0.07€/Unit1,250 Units');
  await rows(page).click();
  await page.getByRole('textbox', { name: 'Consumption' }).fill('1,300');
  await button(page, 'Save').click();
  await expect(rows(page)).toHaveText('01.02.25 - 01.03.25Unit Price - 0.07€/Unit1,300 Units');

  // Leaving the generic unit frees the display unit again.
  await phone.goBack();
  await button(page, 'Data Source and Unit').click();
  await page.getByRole('radio', { name: 'Meter Readings' }).check();
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByRole('radio', { name: 'm³' }).check();
  await button(page, 'Save').click();
  await button(page, 'Change unit').click();
  await expect(button(page, 'Display Unit m³')).toBeEnabled();
  expect(await sent(simulator, 'PATCH /settings')).toEqual([
    { dataSource: 'heatingBills', consumptionUnit: 'unit', preferredEnergyUnit: 'unit' },
    { dataSource: 'meterReadings', consumptionUnit: 'm3', preferredEnergyUnit: 'm3' },
  ]);
});

test('settings and lists that failed to load can be tried again', async ({ page, simulator }) => {
  await simulator.answer({ method: 'GET', path: '/homes/7/settings$', status: 500 });
  await simulator.answer({ method: 'GET', path: 'meterReadings', status: 500 });
  await page.goto(`${SETTINGS}/consumption-input`);
  for (const failed of ['This page could not be loaded', 'This could not be loaded.']) {
    await closeError(page);
    await expect(page.getByRole('dialog').getByText(failed)).toBeVisible();
    await page.getByRole('dialog').getByRole('button', { name: 'Try again' }).click();
  }
  await expect(rows(page)).toHaveCount(4);
});

test('the schedules open in a panel below Valtry, where Escape closes a room before the list', async ({ page }) => {
  await page.goto('/en/main/home/valtry/smart-schedule-settings');
  await page.locator('app-smart-schedule-skill app-list-item').first().click();
  await button(page, /^Saturday/).press('Escape');
  await expect(page).toHaveURL('/en/main/home/valtry/smart-schedule-settings');
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL('/en/main/home');
});
