import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, START, closeError, comeBack, expect, expectAccessible, test } from './support.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const popup = (page: Page, name: string) => page.getByRole('dialog', { name, exact: true });
const dismissed = async (simulator: Simulator) =>
  (await simulator.requests('DELETE')).map(({ path }) => path.split('/promotions/notifications/')[1]);

test('a trial of Velino from its introduction to its end', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'trial-lumo' });
  await simulator.signIn();
  await page.goto('/en/main/home');
  await button(page, 'See what it does').click();
  await button(page, 'Next').dblclick();
  await expect(page.getByRole('img', { name: 'Step 3 of 4' })).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Next').press('Enter');
  await expect(button(page, 'Got it')).toBeFocused();
  await page.keyboard.press('Enter');
  await page.waitForURL('**/main/home');

  await page.reload();
  await expect(popup(page, 'Enjoy FREE Velino for 30 days!')).toBeVisible();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await page.waitForURL('**/main/home');
  await page.locator('app-zv-reverse-trial-banner').getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => dismissed(simulator)).toEqual(['zvTrialIntroPopup', 'zvTrialIntroBanner']);

  await simulator.pass(31_000);
  await page.reload();
  await button(page, /30 days left/).click();
  await expect(popup(page, 'Velino')).toContainText('Your free Velino access ends in 30 days');
  await button(page, 'Keep saving').click();
  await expect(page.getByText(/Continue in the kivo.+ mobile app/)).toBeVisible();

  await simulator.patch({
    homes: { 51: { skills: { SORVO: [{ source: 'KIVO_MANAGED', type: 'TRIAL', expirationDate: START }] } } },
  });
  await page.goto('/en/main/home');
  await expect(page.getByRole('heading', { name: 'Your free Velino trial has ended.' })).toBeVisible();
  await button(page, 'Keep saving').click();
  await page.waitForURL('**/home/velino');
  await page.goBack();
  await page.waitForURL('**/main/home');
});

test('a prepared address dismisses nothing', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'promotions-classic' });
  await simulator.signIn();
  await page.goto('/en/main/home/last-resort-trial/..%2F..%2Fskills');
  await popup(page, 'Your Sorvo offer').getByRole('button', { name: 'Close' }).click();

  // The popup that really waits comes next.
  await expect(page.getByText('Valid until 26.03.2025')).toBeVisible();
  await popup(page, 'Your Sorvo offer').getByRole('button', { name: 'Close' }).click();
  await expect.poll(() => dismissed(simulator)).toEqual(['zvLastResortOfferIntroPopup']);
});

test('on the phone a reminder waits until it is answered, and a purchase ends the countdown', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'trial-ending-lumo' });
  await simulator.signIn();
  const phone = await PhonePage.open(page, '/en/web-view/home', { version: '9.2.0' });
  await expect(popup(page, 'Keep Velino')).toContainText('ends in 3 days');
  await phone.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await dismissed(simulator)).toEqual([]);

  await page.reload();
  await simulator.answer({ method: 'DELETE', path: '/notifications/', status: 500 });
  await popup(page, 'Keep Velino').getByRole('button', { name: 'Close' }).click();
  await closeError(page);
  await expect(page.getByRole('dialog')).toBeHidden();

  const events = (await phone.payloadsOf('logAnalyticsEvent')) as { name: string; parameters: string }[];
  const ofPopup = events.filter(({ parameters }) => /zvTrialKeepZVPopup.*velinoReverseTrial/.test(parameters));
  expect(ofPopup.map(({ name }) => name)).toEqual(['shown', 'closed']);

  await phone.push('onDeepLink', { url: 'kivo://velino/overview' });
  await button(page, 'Keep saving').click();
  const banner = page.getByText('Your free Velino trial runs for 3 more days.');
  await expect(banner).toBeAttached();
  await button(page, 'Subscribe now').click();
  await expect(banner).not.toBeAttached();
});

test('the overview shows what runs, also after a failure, and leads to what is off', async ({ home, simulator }) => {
  const page = await home('troubled-lumo');
  await simulator.answer({ method: 'GET', path: '/v2/.*/aiOverview', status: 500 });
  await button(page, 'Velino overview').press('Enter');
  await closeError(page);
  await button(page, 'Try again').click();

  const overview = popup(page, 'Velino');
  await expect(overview).toContainText('7/10');
  await expect(overview).toContainText('A device is offline');
  await expect(overview).toContainText('Monitoring in 4 out of 4 rooms');
  await expectAccessible(page);
  await overview.getByRole('heading', { name: 'Adaptive Heating' }).click();
  await button(page, 'Enable Preheat Before Arrival').click();
  await page.waitForURL('**/settings/skills/smart-schedule/1/details#away');
});

test('every tile that can be turned on leads to its page', async ({ home, simulator }) => {
  const pages = {
    ADAPTIVE_HEATING: 'Adaptive Heating',
    GEOFENCING: 'Geofencing',
    OPEN_WINDOW_DETECTION: 'Open Window Detection',
    FLOW_TEMPERATURE_OPTIMIZATION: 'Flow Temperature Optimization',
    HOLIDAY_MODE: 'Holiday Mode',
    TENDRA: 'Tendra',
  };
  const page = await home('lumo');
  const off = (names: string[]) => ({
    activeFeatures: [],
    inactiveFeatures: names.map((name) => ({ name })),
    notifications: [],
  });
  await simulator.answer({ path: '/v2/.*/aiOverview', body: off([]), times: 0 });
  await simulator.answer({ path: '/aiOverview', body: off(Object.keys(pages)), times: 0 });
  await button(page, 'Velino overview').click();
  for (const name of Object.values(pages)) {
    await expect(page.locator('app-velino-tile')).toHaveText(Object.values(pages).map((title) => new RegExp(title)));
    await page.locator('app-velino-tile').getByRole('button', { name }).click();
    await expect(page.getByRole('heading', { level: 1, name })).toBeVisible();
    await page.goBack();
  }
});

test('promotions and skills that time out greet nobody with a dialog, and are asked for again', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'trial-ending-lumo' });
  await simulator.signIn();
  await simulator.answer({ path: '/skills$', status: 504, times: 0 });
  await simulator.answer({ path: '/promotions$', status: 504, delayMs: 1000 });
  const failure = page.waitForResponse(/\/promotions/);
  await page.goto('/en/main/home');
  await failure;
  await button(page, 'Reorder Rooms').click();
  await expect(page.getByRole('dialog')).toHaveText([/Living room/]);
  await page.goBack();

  await comeBack(page);
  await expect(page.getByRole('dialog')).toHaveText([/Keep Velino/]);
});

test("a purchase in the settings' own web view ends the offers of the home's", async ({ page, context, simulator }) => {
  await simulator.start({ fixture: 'trial-ending-lumo' });
  const SEPARATE_VIEWS = { version: '8.50.0' };
  await PhonePage.open(page, '/en/web-view/home', SEPARATE_VIEWS);
  await popup(page, 'Keep Velino').getByRole('button', { name: 'Close' }).click();
  const banner = page.getByText('Your free Velino trial runs for 3 more days.');
  await expect(banner).toBeVisible();

  const settings = await context.newPage();
  await PhonePage.open(settings, '/en/web-view/settings/skills/velino/paywall', SEPARATE_VIEWS);
  await button(settings, 'Subscribe now').click();
  await settings.waitForURL(({ pathname }) => !pathname.includes('paywall'));
  await comeBack(page);
  await expect(banner).not.toBeAttached();
});

test('a home shown before the store has answered in another web view gets what is bought there', async ({
  page,
  context,
  simulator,
}) => {
  await simulator.start({ fixture: 'unsubscribed-classic' });
  const SEPARATE_VIEWS = { version: '8.50.0', answers: { startSubscription: { success: true } } };
  await PhonePage.open(page, '/en/web-view/home', SEPARATE_VIEWS);
  const offer = button(page, /^Sorvo Save/);
  await expect(offer).toBeVisible();

  const settings = await context.newPage();
  await PhonePage.open(settings, '/en/web-view/settings/skills/sorvo/paywall', SEPARATE_VIEWS);
  await button(settings, 'Start free trial').click();
  await expect(button(settings, 'Restore purchase')).toBeDisabled();
  await comeBack(page);
  await page.request.post('/phone/purchase');
  await page.clock.runFor(9000);
  await expect(offer).toBeHidden();
});
