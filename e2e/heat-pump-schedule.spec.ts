import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { bodies, button, day, turn, visit } from './schedule-steps.ts';
import { type Simulator, closeError, expect, expectAccessible, test } from './support.ts';

interface Block {
  start: string;
  end: string;
  setpoint: { setpointType: string; setpointValue?: { value: string } };
}

const blockCards = (page: Page) => page.locator('app-schedule-time-block-card');
const row = (page: Page, name: string) => page.getByRole('button', { name });
const lastSent = async (simulator: Simulator) =>
  (await bodies(simulator, 'PUT /schedule')).at(-1) as Record<string, Block[]> | undefined;

/** A day of the week that was sent last, as "06:00-22:00 TARGET". */
const sentDay = async (simulator: Simulator, weekday: string) =>
  (await lastSent(simulator))?.[weekday].map(
    ({ start, end, setpoint }) => `${start}-${end} ${setpoint.setpointValue?.value ?? setpoint.setpointType}`,
  );

test('the heating week is overwritten, tuned, regrouped and handed to the rooms', async ({ page, simulator }) => {
  await visit(page, simulator, 'home/heat-pump/HEATING/schedule', { fixture: 'heat-pump-weeks' });
  await button(page, 'Overwrite schedule').dblclick();
  await expect(day(page, 'Monday - Sunday')).toBeVisible();
  expect(await bodies(simulator, 'PUT /schedule')).toMatchObject([{ targetSetpointValue: { value: '20.0' } }]);
  await expectAccessible(page);

  await simulator.answer({ method: 'PUT', path: 'schedule$', status: 500 });
  await row(page, 'Comfort temperature').click();
  await turn(page, /./, 2);
  await expect(row(page, 'Comfort temperature')).toContainText('21.0 °C');
  await closeError(page);
  await expect(row(page, 'Comfort temperature')).toContainText('20.0 °C');

  // The day is opened before the quiet time ends. The week is read before the save, and the reload after it fails: the
  // next save must still carry the change.
  await simulator.answer({ method: 'GET', path: 'heatPump/heating$' });
  await simulator.answer({ method: 'GET', path: 'heatPump/heating$', status: 500 });
  await turn(page, /./, 1);
  await expect(row(page, 'Comfort temperature')).toContainText('20.5 °C');
  await day(page, 'Monday - Sunday').click();
  await blockCards(page).click();
  await button(page, 'Delete time block').click();
  await expect(page.getByText('There are no time blocks yet')).toBeVisible();
  expect(await sentDay(simulator, 'sunday')).toEqual(['00:00-24:00 FALLBACK']);
  expect(await lastSent(simulator)).toMatchObject({ targetSetpointValue: { value: '20.5' } });
  await button(page, 'Back').click();
  await expect(button(page, 'Monday - Sunday')).toBeFocused();

  await row(page, 'Schedule Days').click();
  await page.getByRole('radio', { name: 'Mon – Fri, Sat, Sun' }).check();
  await page.keyboard.press('Escape');
  await expect(day(page, 'Saturday')).toBeVisible();

  await simulator.answer({ method: 'PUT', path: 'schedule/type$', status: 500 });
  await button(page, 'Room Guided').click();
  await closeError(page);
  await expect(button(page, 'Heat Pump Guided')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Room Guided').click();
  await expect(page.getByText('Your rooms guide the heat pump')).toBeVisible();
  await day(page, 'Saturday').click();
  await expect(page.getByRole('button')).toHaveText(['', 'Room Guided', 'Heat Pump Guided']);

  const events = await page.evaluate<string>('JSON.stringify(dataLayer)');
  expect(events.match(/(overwriteConfirmation|scheduleOverview|confirmOverwrite)\w+/g)).toEqual([
    'overwriteConfirmationHeating',
    'confirmOverwriteHeating',
  ]);
});

for (const host of ['phone', 'browser'])
  test(`the back button of the ${host} goes back one view, and asks about changes`, async ({ page, simulator }) => {
    await simulator.start({ fixture: 'heat-pump-weeks' });
    await simulator.signIn();
    const phone = host === 'phone' ? await PhonePage.open(page, '/en/web-view/home') : undefined;
    if (!phone) await page.goto('/en/main/home');
    const goBack = async () => {
      await expect(page).toHaveURL(/schedule$/);
      await (phone ? phone.goBack() : page.evaluate('history.back()'));
    };
    await row(page, 'Water tank').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Schedule' }).click();
    await day(page, 'Saturday').click();
    await blockCards(page).first().click();
    await page.locator('app-temperature-picker').getByRole('slider').press('ArrowUp');
    await expect(page.getByText('53 °C')).toBeVisible();
    await page.keyboard.press('Escape');
    await button(page, 'Cancel').click();
    await goBack();
    await button(page, 'Discard').click();
    await expect(blockCards(page)).toContainText(['52°', '48°']);
    await goBack();
    await expect(day(page, 'Sunday')).toBeVisible();
    await goBack();
    await expect(page).toHaveURL(/HOT_WATER\/manual-control/);
  });

test('in the phone app a hot-water block is edited past failures, and its day is copied', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'heat-pump-weeks' });
  await PhonePage.open(page, '/en/web-view/home');
  await simulator.answer({ method: 'GET', path: 'heatPump/domesticHotWater$', status: 500 });
  await row(page, 'Water tank').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Schedule' }).click();
  await button(page, 'Try again').click();
  await day(page, 'Saturday').click();

  await button(page, 'Add time block').click();
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'up to 2 time blocks' })).toBeVisible();
  await button(page, 'OK').click();
  await button(page, 'Back').click();

  await blockCards(page).first().click();
  await page.locator('app-temperature-picker').getByRole('slider').press('ArrowUp');
  await expect(page.getByText('53 °C')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Cancel').click();
  await simulator.answer({ method: 'PUT', path: 'schedule$', status: 500 });
  await button(page, 'Save').click();
  await closeError(page);
  await button(page, 'Save').dblclick();
  await expect(blockCards(page)).toContainText(['53°', '48°']);
  await button(page, 'Back').click();

  await button(day(page, 'Saturday'), 'Copy Schedule').click();
  await button(day(page, 'Monday - Friday'), 'Paste Schedule').click();
  await expect(page.locator('.cdk-live-announcer-element')).toHaveText('Schedule pasted');
  await expect
    .poll(() => sentDay(simulator, 'friday'))
    .toEqual(['00:00-05:00 FALLBACK', '05:00-08:00 53.0', '08:00-19:00 FALLBACK', '19:00-24:00 48.0']);
  expect(await sentDay(simulator, 'sunday')).toContain('05:00-08:00 52.0');
  expect(await simulator.requests('PUT /schedule')).toHaveLength(3);
  await button(page, 'Back').click();
  await expect(page).toHaveURL(/HOT_WATER\/manual-control/);
});
