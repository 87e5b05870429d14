import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, comeBack, expect, expectAccessible, test } from './support.ts';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const lastBody = async (simulator: Simulator, filter: string) => (await simulator.requests(filter)).at(-1)?.body;

async function open(page: Page, simulator: Simulator, path: string, fixture: FixtureName = 'classic'): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
  await page.goto(`/en/${path}`);
}

async function closeErrorDialog(page: Page): Promise<void> {
  const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ hasNotText: 'to confirm' });
  await dialog.getByRole('button').last().click();
  await expect(dialog).toHaveCount(0);
}

test('renames the home, keeps the input through a failure, and asks before it is lost', async ({ page, simulator }) => {
  await open(page, simulator, 'main/settings/home/details/rename');
  const name = page.getByRole('textbox', { name: 'Home name' });
  await expect(name).not.toHaveValue('');
  for (const wrong of ['X ', '   ', 'x'.repeat(41)]) {
    await name.fill(wrong);
    await expect(page.getByText('Enter a name for your home.')).toBeVisible();
    await expect(button(page, 'Save')).toBeDisabled();
  }
  await name.fill('Chalet');
  await simulator.answer({ method: 'PUT', path: '/details', status: 500 });
  await button(page, 'Save').click();
  await closeErrorDialog(page);
  // The home is read before the save and after it. The second time fails, and the pages that follow know the new name.
  await simulator.answer({ method: 'GET', path: '/v2/homes/7$', delayMs: 1 });
  await simulator.answer({ method: 'GET', path: '/v2/homes/7$', status: 500 });
  await name.press('Enter');
  await closeErrorDialog(page);
  await expect.poll(async () => (await simulator.requests('PUT /details')).at(-1)?.status).toBeLessThan(300);
  expect(await lastBody(simulator, 'PUT /details')).toMatchObject({
    id: 7,
    name: 'Chalet',
    address: { country: 'DEU' },
  });
  await expect(button(page, 'Save')).toBeDisabled();

  await name.fill('Villa');
  const question = page.waitForEvent('dialog').then(async (dialog) => (await dialog.accept(), dialog.message()));
  await button(page, 'Back').click();
  expect(await question).toBe('You have not saved your changes. They will be discarded.');
  await expect(button(page, 'Home name Chalet')).toBeVisible();

  await button(page, 'Contact details').click();
  await page.getByLabel('Name', { exact: true }).fill('Nora');
  await expect(page.getByText('Enter your first and last name.')).toBeVisible();
  await page.getByLabel('Name', { exact: true }).fill('Nora Berg');
  await page.getByLabel('Email').fill('nora+a/b@example.org');
  await expectAccessible(page);
  await button(page, 'Save').click();
  await expect
    .poll(() => lastBody(simulator, 'PUT /details'))
    .toMatchObject({ name: 'Chalet', contactDetails: { name: 'Nora Berg', email: 'nora+a/b@example.org' } });
});

test('the pin follows a new address, and a moved pin outlasts a reload of the home', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  const phone = await PhonePage.open(page, '/en/web-view/settings');
  await button(page, 'Home details').click();
  await button(page, 'Primary address').click();
  await page.getByLabel('Address line 1').fill('  ');
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByLabel('Address line 1').fill('Hafenweg 3');
  await page.getByLabel('Postcode').fill('20095');
  await page.getByLabel('City', { exact: true }).fill('Hamburg');
  await button(page, 'Save').click();
  await expect
    .poll(() => lastBody(simulator, 'PUT /details'))
    .toMatchObject({ address: { city: 'Hamburg' }, geolocation: { latitude: expect.closeTo(53.5, 0) } });
  const { geolocation } = (await lastBody(simulator, 'PUT /details')) as { geolocation: unknown };

  await button(page, 'Primary address').click();
  await button(page, 'Edit Pin').click();
  await expect(button(page, 'Confirm Address')).toBeDisabled();
  await page.getByRole('button', { name: 'Your home', exact: true }).press('ArrowUp');
  await expect(button(page, 'Confirm Address')).toBeEnabled();
  page.once('dialog', (dialog) => void dialog.dismiss());
  await phone.goBack();
  await simulator.patch({ homes: { 7: { details: { name: 'Renamed elsewhere' } } } });
  await simulator.pass(1000);
  const reloaded = page.waitForResponse(/\/v2\/homes\/7\?/);
  // Another web view has left the sign to load the home again.
  await page.evaluate(() => localStorage.setItem('triggerReloadSorvo', '1'));
  await comeBack(page);
  await (await reloaded).finished();
  await button(page, 'Confirm Address').click();
  await expect(page).toHaveURL(/details\/address(\?|$)/);
  expect(await lastBody(simulator, 'PUT /details')).toMatchObject({ name: 'Renamed elsewhere' });
  expect(await lastBody(simulator, 'PUT /details')).not.toMatchObject({ geolocation });
});

test("takes back the partner's consent, and deletes the home once its contact address is typed", async ({
  page,
  simulator,
}) => {
  await open(page, simulator, 'main/settings/appearance', 'troubled-classic');
  await page.getByRole('radio', { name: 'Dark Mode' }).check();
  await page.reload();
  await expect(page.getByRole('radio', { name: 'Dark Mode' })).toBeChecked();

  await button(page, 'Back').click();
  await button(page, 'Remote maintenance').click();
  await button(page, 'Choose services').click();
  await page.getByText('Boiler diagnostics', { exact: true }).click();
  await button(page, 'Save selection').click();
  await expect
    .poll(() => lastBody(simulator, 'PUT /consent'))
    .toEqual({ consentGranted: { partner: 'FIXORA', additionalConsents: [] } });

  await expect(button(page, 'Choose services')).toBeVisible();
  await button(page, 'Back').click();
  await button(page, 'Home details').click();
  await button(page, 'Delete Home').click();
  const field = page.getByLabel('Type tara@example.org to confirm');
  await field.fill('tara@example.com');
  await expect(field).toHaveAttribute('aria-invalid', 'true');
  await field.press('Enter');
  await field.fill('tara@example.org');
  await expectAccessible(page);
  await simulator.answer({ method: 'DELETE', path: '/homes/30', status: 500 });
  await field.press('Enter');
  await closeErrorDialog(page);
  await button(page, 'Delete Home').last().dblclick();
  await expect(page).toHaveURL(/oauth2/);
  expect((await simulator.requests('DELETE /homes/30')).map(({ status }) => status < 300)).toEqual([false, true]);
});

test('changes the name and the address of the account, and stays signed in', async ({ page, simulator }) => {
  await open(page, simulator, 'main/more', 'default');
  await button(page, /^Name/).click();
  await expect(page.getByRole('textbox')).toHaveValue(simulator.users[0].name);
  await page.getByRole('textbox').fill('Nora Berg');
  await simulator.answer({ method: 'PATCH', path: '/api/user', status: 500 });
  await button(page, 'Save').click();
  await closeErrorDialog(page);
  await button(page, 'Save').click();
  await expect.poll(() => simulator.requests('PATCH /api/user')).toMatchObject([{}, { body: { name: 'Nora Berg' } }]);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  // The new name shows also before the account has been loaded again.
  await simulator.answer({ method: 'GET', path: '/v2/me$', status: 500 });
  await button(page, 'Back').click();
  await expect(button(page, 'Name Nora Berg')).toBeVisible();

  await button(page, /^Email/).click();
  const email = page.getByRole('textbox');
  await expect(email).toHaveValue(simulator.users[0].email);
  await email.fill('tara@example.or');
  await email.press('End');
  await email.press('g');
  await expect(page.getByText('Another account uses this address.')).toBeVisible();
  await email.fill('nora+a/b@example.org');
  await simulator.answer({ method: 'POST', path: 'changeEmail', status: 504 });
  await button(page, 'Save').click();
  await expect(page.getByText('The address could not be changed.')).toBeVisible();
  // The change arrives, but its answer does not.
  await page.route(/changeEmail/, (route) => route.fetch().then(() => route.fulfill({ status: 500 })), { times: 1 });
  await button(page, 'Save').click();
  await expect(page.getByText('Your address has been changed.')).toBeVisible();
  await button(page, 'Back').click();
  await expect(button(page, 'Name Nora Berg')).toBeVisible();
  await expect(button(page, 'Email nora+a/b@example.org')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('persistedStorage'))).toContain(
    '"nora+a/b@example.org.analyticsConsentGranted":true',
  );

  const prompt = page
    .waitForEvent('dialog')
    .then(async (dialog) => (await dialog.accept('JigsawPlumbox'), dialog.message()));
  await page.getByText(/^Version/).click({ clickCount: 8 });
  expect(await prompt).toMatch(/^Version: /);
  await expect(page.locator('style.dev-dark-mode')).toHaveCount(1);

  await button(page, /^Language/).click();
  await button(page, 'Language: English').click();
  await page.getByText('français').click();
  await page.route('**/fr/main/**', (route) => route.fulfill({ body: '' }));
  await simulator.answer({ method: 'PATCH', path: '/api/user', status: 500 });
  await button(page, 'Save').click();
  await closeErrorDialog(page);
  await button(page, 'Save').click();
  await expect(page).toHaveURL('/fr/main/more/language');
  expect(await lastBody(simulator, 'PATCH /api/user')).toEqual({ locale: 'fr' });

  // An English page leads to French also when the account is French already.
  await page.goto('/en/main/more/language');
  await button(page, 'Save').click();
  await expect(page).toHaveURL('/fr/main/more/language');
});

test('the phone shares data as its owner chooses, and keeps showing that Alexa is linked', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  const phone = await PhonePage.open(page, '/en/web-view/home', { os: 'IOS' });
  await expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  await phone.push('onActiveBottomBarTabChanged', { tab: 'SETTINGS' });
  await button(page, 'Alexa').click();
  await expect(button(page, 'Alexa Linked')).toBeVisible();

  await phone.push('onActiveBottomBarTabChanged', { tab: 'MORE' });
  await expect(button(page, 'Data sharing')).toBeVisible();
  await simulator.answer({ method: 'GET', path: 'mobileDevices/.*/settings', status: 500 });
  await button(page, 'Data sharing').click();
  await closeErrorDialog(page);
  await button(page, 'Data sharing').click();
  await page.getByText('Share usage data').click();
  await page.getByText('Share debugging information').click();
  await expect
    .poll(() => lastBody(simulator, 'PUT /settings'))
    .toMatchObject({ onDemandLogRetrievalEnabled: true, geoTrackingEnabled: true });
  expect(await phone.payloadsOf('consentChanged')).toEqual([{ analyticsGranted: false, origin: 'home' }]);
  await button(page, 'Back').click();
  await expect(button(page, 'Sign out')).toBeVisible();

  await phone.push('onActiveBottomBarTabChanged', { tab: 'SETTINGS' });
  await expect(button(page, 'Alexa Linked')).toBeVisible();
});

test('the link of the battery e-mails opens their switch, which goes back when the change is refused', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'troubled-classic' });
  await simulator.signIn();
  await simulator.answer({ method: 'GET', path: 'emailNotificationSettings', status: 500 });
  await page.goto('/en/low-battery-email-settings');
  await button(page, 'Try again').click();
  const emails = page.getByRole('checkbox');
  await expect(emails).toBeChecked();
  await simulator.answer({ method: 'PATCH', path: 'emailNotificationSettings', status: 500 });
  await page.getByText('Emails', { exact: true }).click();
  await closeErrorDialog(page);
  await expect(emails).toBeChecked();
  await page.getByText('Emails', { exact: true }).click();
  await expect.poll(() => simulator.requests('PATCH /emailNotificationSettings')).toHaveLength(2);
  await button(page, 'Back').click();
  await expect(page.getByRole('checkbox', { name: 'Low battery information' })).not.toBeChecked();
});

test('a phone that gives no position switches both presence reminders off', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'unsubscribed-classic' });
  const answers = { getGeolocation: { success: false } };
  await PhonePage.open(page, '/en/web-view/settings/notifications', { os: 'IOS', answers });
  for (const reminder of ['Home reminder', 'Away reminder']) {
    await page.getByText(reminder).click();
    await button(page, 'Not now').click();
    await expect(page.getByRole('checkbox', { name: 'Away reminder' })).not.toBeChecked();
    await expect(page.getByRole('checkbox', { name: 'Home reminder' })).not.toBeChecked();
  }
  await expectAccessible(page);
  await button(page, 'Special Offers On').click();
  await page.getByText('In-App Message').click();
  await expect
    .poll(() => lastBody(simulator, 'PUT /settings'))
    .toMatchObject({
      specialOffersEnabled: false,
      geoTrackingEnabled: true,
      pushNotifications: { awayModeReminder: false, homeModeReminder: false, openWindowReminder: true },
    });
});

test('the Valtry reminder opens by its address, and leads to the settings of a phone that blocks it', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'troubled-lumo' });
  await simulator.patch({
    homes: {
      31: {
        energy: { reminder: { sendInAppNotification: null, frequency: null } },
        phones: { 310: { settings: { pushNotifications: { valtryReminder: false } } } },
      },
    },
  });
  const phone = await PhonePage.open(page, '/en/web-view/settings/notifications/valtry');
  await expect(page.getByRole('checkbox', { name: 'Push Notification' })).toBeDisabled();
  await expect(page.getByRole('radio', { name: 'Once a year' })).toBeDisabled();
  await page.getByText('In-App Message').click();
  await page.getByRole('radio', { name: 'Once a year' }).check();
  await expect
    .poll(() => lastBody(simulator, 'PUT /reminder'))
    .toEqual({ sendInAppNotification: true, frequency: 'YEARLY' });
  await expectAccessible(page);
  await button(page, 'Open Android Settings').click();
  await expect
    .poll(() => phone.payloadsOf('closeWindow'))
    .toMatchObject([{ navigate: { screen: 'SYSTEM_NOTIFICATIONS_SETTINGS' } }]);
  await page.reload();
  await expect(page.getByRole('checkbox', { name: 'Push Notification' })).toBeEnabled();
});
