import type { Page, Route } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, stopPageClock, test } from './support.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const bodies = async (simulator: Simulator, filter: string) =>
  (await simulator.requests(filter)).map(({ body }) => body);

async function open(page: Page, simulator: Simulator, fixture: FixtureName, path: string): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
  await page.goto(`/en/main/settings/${path}`);
}

test('plans a holiday, which shows at home and is found again from the hot water', async ({ page, simulator }) => {
  await open(page, simulator, 'lumo', 'skills/holiday-mode');
  await expect(button(page, /^Each Room/)).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Holiday Mode' }).click();
  await expect
    .poll(() => bodies(simulator, 'PATCH holidayMode'))
    .toMatchObject([{ enabled: true, startDate: '2025-03-15T09:30:00.000Z', endDate: '2025-03-22T09:30:00.000Z' }]);

  await simulator.answer({ method: 'PATCH', path: 'holidayMode', status: 500 });
  await page.getByRole('tab', { name: 'Custom per room' }).click();
  await closeError(page);
  await button(page, /^Each Room/).click();
  await page.getByRole('slider', { name: 'Temperature' }).press('ArrowUp');
  await expect(button(page, /^Each Room/)).not.toContainText('15.0°');
  await button(page, /^Hot Water/).click();
  await button(page, 'Mar 22, 2025').click();
  await page.getByRole('dialog').getByText('25', { exact: true }).click();
  await expect
    .poll(async () => (await bodies(simulator, 'PATCH holidayMode')).at(-1))
    .toMatchObject({
      endDate: '2025-03-25T09:30:00.000Z',
      roomSettings: { activeMode: 'ALL_ROOMS' },
      hotWaterSettings: { power: 'ON' },
    });
  await expectAccessible(page);

  await simulator.advance(15 * 60_000);
  await page.goto('/en/main/home');
  await expect(button(page, /End Holiday Mode/)).toBeVisible();
  await button(page, /^Hot water/).click();
  await button(page, 'Modify Holiday Mode settings').click();
  await expect(button(page, 'Mar 15, 2025')).toBeDisabled();
  await expect(button(page, 'Mar 25, 2025')).toBeEnabled();
  await expect(button(page, '10:30 AM')).toHaveCount(2);
});

test('a running holiday keeps its start, and a page opened again waits for the last change', async ({
  page,
  simulator,
}) => {
  await open(page, simulator, 'cancelled-lumo', 'skills/holiday-mode');
  await expect(button(page, 'Mar 13, 2025')).toBeDisabled();
  await expect(button(page, /^Bedroom/)).toContainText('Off');
  let slowChange: Route | undefined;
  await page.route(/holidayMode/, (route) => void (slowChange = route), { times: 1 });
  const holiday = page.getByRole('checkbox', { name: 'Holiday Mode' });
  await holiday.click();
  await button(page, 'Back').click();
  await button(page, /^Holiday Mode/).click();
  await expect(page.getByRole('heading', { name: 'Holiday Mode' })).toBeVisible();
  await slowChange!.continue();
  await expect(holiday).not.toBeChecked();
});

for (const [fixture, request] of [
  ['classic', 'openWindowDetection'],
  ['lumo', 'owd/rooms'],
] as const)
  test(`open window, ${fixture}: a refusal shows, and a waiting duration outlives its page`, async ({
    page,
    simulator,
  }) => {
    await simulator.start({ fixture });
    await simulator.signIn();
    await PhonePage.open(page, '/en/web-view/settings/open-window-detection');
    const row = page.locator('app-owd-room-list app-list-item').first();
    const detection = page.getByRole('checkbox', { name: 'Open Window Detection' });
    await row.click();
    await simulator.answer({ method: 'PUT', path: request, status: 500 });
    await detection.click();
    await closeError(page);
    await expect(detection).toBeChecked();
    await expectAccessible(page);

    await simulator.forgetRequests();
    await stopPageClock(page);
    await page.getByRole('slider', { name: 'minutes' }).press('ArrowRight');
    await page.clock.runFor(400);
    await detection.press('Space');
    await button(page, 'Back').press('Enter');
    await page.clock.resume();
    await expect
      .poll(() => bodies(simulator, `PUT ${request}`))
      .toMatchObject([
        { enabled: false, timeoutInSeconds: 900 },
        { enabled: false, timeoutInSeconds: 960 },
      ]);
    await expect(row).toContainText('Off');
  });

test('a room that is gone leads back to the list', async ({ page, simulator }) => {
  await open(page, simulator, 'classic', 'skills/open-window-detection/99');
  await button(page, 'Show all rooms').click();
  await expect(page).toHaveURL(/open-window-detection$/);
});

test('adaptive heating asks before it is turned off', async ({ page, simulator }) => {
  await open(page, simulator, 'lumo', 'skills/adaptive-heating');
  const adaptive = page.getByRole('checkbox', { name: 'Adaptive Heating' });
  await adaptive.click();
  await button(page, 'Cancel').click();
  await expect(adaptive).toBeChecked();
  await adaptive.click();
  await page.keyboard.press('Escape');
  await button(page, 'Turn off and reset').click();
  await expect.poll(() => bodies(simulator, 'PATCH adaptiveHeating')).toEqual([{ adaptiveHeatingEnabled: false }]);
  await expect(adaptive).not.toBeChecked();
});

test('the maximum flow temperature is saved once, at the latest on the way back', async ({ page, simulator }) => {
  await open(page, simulator, 'classic', 'skills/flow-temperature-optimization/max-flow-temperature');
  const wheel = page.getByRole('slider', { name: 'Temperature' });
  const value = page.locator('app-wheel-row .value');
  await expect(value).toHaveText('55°');
  await simulator.answer({ method: 'PUT', path: 'flowTemperature', status: 500 });
  await wheel.press('ArrowRight');
  await wheel.press('ArrowRight');
  await closeError(page);
  await expect(value).toHaveText('55°');

  await wheel.press('Home');
  await expect(value).toHaveText('None');
  await button(page, 'Back').click();
  await expect(button(page, /^Maximum flow temperature/)).toContainText('None');
  expect(await bodies(simulator, 'PUT flowTemperature')).toEqual([
    { maxFlowTemperature: 57 },
    { maxFlowTemperature: null },
  ]);
  await expect(page.getByRole('checkbox', { name: 'Automated optimization' })).toBeDisabled();
  await expectAccessible(page);
});

test('without the subscription the automated optimization leads to it', async ({ page, simulator }) => {
  await open(page, simulator, 'unsubscribed-lumo', 'flow-temperature-optimization');
  await button(page, /^Unlock Velino/).click();
  await expect(page).toHaveURL(/skills\/velino/);
});
