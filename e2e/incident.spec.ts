import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, holdRequests, test } from './support.ts';

const notice = (page: Page) => page.locator('app-incident-notification').getByRole('button');
const panel = (page: Page) => page.getByRole('dialog', { name: 'Tendra' });
const heading = (page: Page) => panel(page).getByRole('heading', { level: 2 });

async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
}

async function chooseFromMenu(page: Page, name: string): Promise<void> {
  await press(page, 'Menu');
  await page.getByRole('option', { name }).click();
}

const responses = async (simulator: Simulator) =>
  (await simulator.requests('PUT /incidents/42/response')).map(
    ({ body }) => (body as { response: Record<string, unknown> }).response,
  );

async function expectEnded(page: Page, simulator: Simulator, outcome: string): Promise<void> {
  await expect(page).toHaveURL(/\/home(\?.*)?$/);
  await expect(notice(page)).toHaveCount(0);
  expect((await responses(simulator)).at(-1)).toMatchObject({ progress: 'FINISHED', outcome });
}

const COLD_RADIATOR = ['Start the check', 'I have hot water', 'My heating is cold'];

test('a resident diagnoses a cold room, leaves the guide, comes back and fixes the boiler', async ({
  home,
  simulator,
}) => {
  const page = await home('failed-boiler');
  await expect(page.locator('app-branding').getByRole('img', { name: 'Kaldero' })).toBeVisible();
  await expect(notice(page)).toContainText(/2 hours ago.*Your room Living room is not heating as expected\./);
  await notice(page).click();
  await expect(panel(page)).toContainText('Your room Living room is not warming up');
  await press(page, 'Start the check', 'I have hot water', 'Back');
  await expect(page.getByRole('button', { name: 'I have hot water' })).toHaveAttribute('aria-current', 'true');
  await press(page, 'I have hot water');
  await expect(heading(page)).toHaveText('Please check if you have heating in your room Living room');
  await expectAccessible(page);
  await press(page, 'My heating is cold', 'Fix it now', 'Yes, display/light is ON');
  await expect(panel(page).getByRole('img', { name: 'Kaldero' })).toBeVisible();
  await expect(heading(page)).toHaveText('Check if water pressure is right');
  await chooseFromMenu(page, 'Continue later');
  await expect(notice(page)).toHaveText(/^\s*Tendra\s*A heating system incident is still waiting to be fixed\.\s*$/);

  await page.reload();
  await notice(page).click();
  await press(page, 'No, pressure is low', 'I’ll top up the pressure');
  await expect(heading(page)).toHaveText('All done for now');
  await page.context().route('https://*.example/**', (route) => route.fulfill({ body: '' }));
  const booking = page.context().waitForEvent('page');
  await page.getByRole('link', { name: 'book a repair' }).click();
  await expect(await booking).toHaveURL(/kaldero\.example\/en\/[^?]*$/);
  await page.goBack();
  await expectEnded(page, simulator, 'SELF_FIX_FINISHED');
  expect((await responses(simulator)).slice(0, 2)).toEqual([
    { progress: 'DIAGNOSIS_FINISHED', diagnosis: { hasHotWater: true, hasHeating: false } },
    { progress: 'POWER_CHECK' },
  ]);
});

test('the result cannot be taken back, and without a repair service an installer is suggested', async ({
  home,
  simulator,
}) => {
  const page = await home('failed-boiler-lumo');
  await notice(page).click();
  await press(page, ...COLD_RADIATOR);
  await expect(panel(page).getByRole('button')).toHaveText(['', 'Fix it now', 'Fix it later', 'No thanks, all good']);
  await page.goBack();
  await expect(panel(page)).toHaveCount(0);

  await notice(page).click();
  await press(page, 'Start the check', 'I don’t have hot water', 'Book a repair');
  await expect(heading(page)).toHaveText('Please contact an installer');
  await press(page, 'I’ll contact an installer');
  await expectEnded(page, simulator, 'REPAIR_REQUESTED');
  expect((await responses(simulator)).map(({ progress }) => progress)).toEqual(['DIAGNOSIS_FINISHED', 'FINISHED']);
});

test('an explanation survives a refusal, and Escape waits for the answer', async ({ home, simulator }) => {
  const page = await home('failed-boiler-lumo');
  await notice(page).click();
  await press(page, 'I know the cause');
  await page.getByRole('radio', { name: 'A window or door was open' }).check();
  await page.getByRole('textbox').fill('Painters');
  await expectAccessible(page);
  await simulator.answer({ method: 'PUT', path: 'response', status: 500 });
  const letGo = await holdRequests(page, 'PUT', /response/);
  await press(page, 'Send answer');
  await page.keyboard.press('Escape');
  letGo();
  await closeError(page);
  await press(page, 'Send answer');
  await expectEnded(page, simulator, 'USER_EXPLAINED');
  const { issueDescription } = (await responses(simulator))[1];
  expect(issueDescription).toEqual({ cause: 'WINDOW_OPEN', extraReason: 'Painters' });
});

test('"Done" repeats a report of the end that failed', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'failed-boiler' });
  await simulator.signIn();
  await page.goto('/en/main/home/self-fix/power_fix');
  await expect.poll(() => responses(simulator)).toHaveLength(1);
  await simulator.answer({ method: 'PUT', path: 'response', status: 500 });
  await press(page, 'Power is now ON');
  await closeError(page);
  await press(page, 'Done');
  await expectEnded(page, simulator, 'SELF_FIX_FINISHED');
  expect(await responses(simulator)).toHaveLength(3);
});

test('addresses lead to screens that can be reached, and each run counts its own skips', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'failed-boiler' });
  await simulator.signIn();
  await page.goto('/en/main/home/incident-detection/confirmation');
  await expect(page).toHaveURL(/incident-detection\/INFORMATION$/);
  await page.goto('/en/main/home/self-fix/BOOK_A_REPAIR');
  for (const title of [/water pressure/, /fault code/, 'You may need to get your boiler checked']) {
    await chooseFromMenu(page, 'Skip this step');
    await expect(heading(page)).toHaveText(title);
  }
  await press(page, 'Menu');
  await expect(page.getByRole('option')).toHaveText(['Continue later', 'Ignore incident']);
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Menu', exact: true })).toBeFocused();
  await press(page, 'Back');
  await expect(heading(page)).toHaveText(/fault code/);
  await chooseFromMenu(page, 'Continue later');

  await notice(page).click();
  await chooseFromMenu(page, 'Skip this step');
  await expect(heading(page)).toHaveText('A boiler reset may help');
  await chooseFromMenu(page, 'Ignore incident');
  await expectEnded(page, simulator, 'IGNORED');
});

test('the flow opens before a slow list of incidents, and then tells of the room', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'failed-boiler' });
  await simulator.signIn();
  const slowList = Promise.withResolvers<void>();
  await page.route(/\/incidents\b/, (route) => slowList.promise.then(() => route.continue()));
  await page.goto('/en/main/home/incident-detection');
  await expect(page.getByRole('button', { name: 'Start the check' })).toBeVisible();
  slowList.resolve();
  await expect(panel(page)).toContainText('Your room Living room is not warming up');
});

test('the flow works without the partner files, and when its incident is gone', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'failed-boiler' });
  await simulator.signIn();
  await page.route('**/assets/api/partners/*', (route) => route.fulfill({ status: 500 }));
  await page.goto('/en/main/home');
  await notice(page).click();
  await closeError(page);
  await simulator.patch({ homes: { 190: { incidents: [] } } });
  await press(page, 'Start the check', 'I have hot water', 'My heating is warm');
  await expect(heading(page)).toHaveText('Your heating is working');
  await press(page, 'Close incident');
  await expectEnded(page, simulator, 'FALSE_ALARM');
});

test('in the phone app the flow books a repair, survives a reload and leaves no screen behind', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'failed-boiler' });
  await simulator.signIn();
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await notice(page).click();
  await press(page, ...COLD_RADIATOR, 'Book a repair');
  await expect.poll(() => phone.payloadsOf('openUrl')).toEqual([{ url: expect.stringContaining('kaldero.example') }]);
  await phone.goBack();
  await expect(panel(page)).toHaveCount(0);

  await phone.push('onDeepLink', { url: 'kivo://boiler-repair-services/book-repair' });
  await press(page, ...COLD_RADIATOR);
  await expect(page).toHaveURL(/CONFIRMATION/);
  await page.reload();
  await press(page, ...COLD_RADIATOR, 'Fix it later');
  await notice(page).click();
  await press(page, 'Menu', 'Skip this step');
  await expect(heading(page)).toHaveText('Check if water pressure is right');
  await press(page, 'Menu', 'Ignore incident');
  await expectEnded(page, simulator, 'NO_HELP_NEEDED');
  expect(await phone.goBack()).toMatchObject({ didGoBack: false });

  const incidents = [{ id: 43, zoneId: 2, detectedAt: '2025-03-15T09:00:00Z', status: 'NEW' }];
  await simulator.patch({ homes: { 190: { incidents } } });
  await phone.push('triggerRefresh', { data: 'INCIDENTS' });
  await expect(notice(page)).toContainText('Bedroom');
});
