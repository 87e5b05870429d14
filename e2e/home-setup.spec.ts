import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { expect, test } from './support.ts';

const INVITATION = '/en/home-setup/join-home?token=welcome-noah';
const PHONE_START = '/en/web-view/initial-setup/home/start';

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();
const onHomeScreen = (page: Page, name: string) => expect(page.getByRole('heading', { name, level: 1 })).toBeVisible();

async function nameHome(page: Page, name: string): Promise<void> {
  await page.getByRole('checkbox', { name: 'Devices' }).click();
  await press(page, 'Continue');
  const field = page.getByRole('textbox', { name: 'Home name' });
  await field.fill('');
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await field.fill(name);
  await press(page, 'Continue');
}

async function fillAddress(page: Page): Promise<void> {
  await page.getByPlaceholder('Address line 1').fill('Seeweg 4');
  await page.getByPlaceholder('Postcode').fill('82319');
  await page.getByPlaceholder('City').fill('Starnberg');
  await page.getByLabel('Country').selectOption('Germany');
}

test.beforeEach(({ simulator }, { title }) =>
  simulator.start({ fixture: title.includes('of a partner') ? 'partner-consents' : 'new-user' }),
);

test('a new user creates a home, past a reload and a failure', async ({ page, simulator }) => {
  // A Linux machine without a language.
  await page.addInitScript(() => Object.defineProperty(navigator, 'language', { value: 'C' }));
  await simulator.signIn();
  await page.goto('/en/home-setup/start');
  await nameHome(page, 'Lake House');
  for (const field of ['Address line 1', 'Postcode', 'City']) {
    await fillAddress(page);
    await page.getByPlaceholder(field).fill('  ');
    await expect(page.getByRole('button', { name: 'Create home' })).toBeDisabled();
  }
  await fillAddress(page);
  await page.reload();

  await simulator.answer({ method: 'POST', path: '/homes$', status: 500 });
  await press(page, 'Create home');
  await press(page, 'Close');
  await press(page, 'Create home');
  await onHomeScreen(page, 'Lake House');
  const created = await simulator.requests('POST /v2/homes');
  expect(created.map(({ status }) => status)).toEqual([500, 201]);
  expect(created[1].body).toEqual({
    name: 'Lake House',
    address: { addressLine1: 'Seeweg 4', addressLine2: '', zipCode: '82319', city: 'Starnberg', country: 'DEU' },
    geolocation: { latitude: 47.9983, longitude: 11.3407 },
    contactDetails: { name: 'Noah Berg', email: 'noah@example.org', phone: '+00000000' },
  });
});

for (const [next, name, city] of [
  ['Noah', 'Lake House', 'Starnberg'],
  ['Maya', 'Home', ''],
])
  test(`after the session has expired ${next} finds "${name}" in the setup`, async ({ page, simulator }) => {
    // Maya has no home either.
    await simulator.patch({ users: { 'maya@example.org': { homes: [] } } });
    await simulator.signIn();
    await page.goto('/en/home-setup/start');
    await nameHome(page, 'Lake House');
    await fillAddress(page);
    await simulator.answer({ method: 'GET', path: '/me$', status: 401 });
    await simulator.answer({ method: 'POST', path: '/oauth2/token', status: 400, body: { error: 'invalid_grant' } });
    await page.reload();
    await press(page, next);
    await page.getByRole('checkbox', { name: 'Devices' }).click();
    await press(page, 'Continue');
    await expect(page.getByRole('textbox', { name: 'Home name' })).toHaveValue(name);
    await press(page, 'Continue');
    await expect(page.getByPlaceholder('City')).toHaveValue(city);
  });

for (const next of ['another try', 'a reload'])
  test(`after a lost answer ${next} opens the home that was made`, async ({ page, simulator }) => {
    await simulator.signIn();
    await page.goto('/en/home-setup/start');
    await nameHome(page, 'Lake House');
    await fillAddress(page);
    await page.route(/\/v2\/homes(\?|$)/, (route) => route.fetch().then(() => route.abort('connectionreset')), {
      times: 1,
    });
    await press(page, 'Create home');
    await press(page, 'Close');
    if (next === 'a reload') await page.reload();
    else await press(page, 'Create home');
    await onHomeScreen(page, 'Lake House');
    expect(await simulator.requests('POST /v2/homes')).toHaveLength(1);
  });

test('a double tap on Close signs the phone out once', async ({ page }) => {
  const phone = await PhonePage.open(page, PHONE_START);
  await press(page, 'Agree');
  await page.getByRole('button', { name: 'Close' }).evaluate((close: HTMLElement) => [close.click(), close.click()]);
  await expect(page.getByText('You have been logged out')).toBeVisible();
  expect(await phone.payloadsOf('logout')).toHaveLength(1);
});

test('the token of an invitation that cannot be fetched stays out of analytics', async ({ page }) => {
  await page.route(/\/v2\/invitations\//, (route) => route.abort('connectionreset'));
  await PhonePage.open(page, '/en/web-view/initial-setup/home/join-home?token=welcome-noah');
  await press(page, 'Agree');
  await expect.poll(() => page.evaluate('JSON.stringify(dataLayer)')).toContain('/invitations/***');
});

test('an invited person who signs in first still finds the invitation', async ({ page }) => {
  await page.goto(INVITATION);
  await press(page, 'Noah');
  const invitation = page.getByText('Maya Lind has invited you to join Harbour Loft at Havenkade 12');
  await expect(invitation).toBeVisible();
  // Analytics tell the address.
  await expect(page).toHaveURL('/en/home-setup/join-home');
  await page.reload();
  await expect(invitation).toBeVisible();
  await press(page, 'Join home');
  await press(page, 'Agree');
  await onHomeScreen(page, 'Harbour Loft');
});

test('an invitation reaches the right person past whoever is signed in', async ({ page, simulator }) => {
  await simulator.signIn(simulator.users[1]);
  await page.goto(INVITATION);
  await expect(page.getByText('You are signed in as Maya Lind who already has access to this home.')).toBeVisible();
  await press(page, 'Use another account');
  await press(page, 'Noah');
  await press(page, 'Join home');
  await press(page, 'Agree');
  await onHomeScreen(page, 'Harbour Loft');
});

test('a tab that was left in the setup opens the home that another tab has joined', async ({
  context,
  page,
  simulator,
}) => {
  await simulator.signIn();
  await page.goto('/en/home-setup/asset-selection');
  await page.getByRole('checkbox', { name: 'Devices' }).click();
  const other = await context.newPage();
  await other.goto(INVITATION);
  await press(other, 'Join home');
  await onHomeScreen(other, 'Harbour Loft');
  await press(page, 'Continue');
  await onHomeScreen(page, 'Harbour Loft');
});

test('an invitation whose acceptance got no answer still opens the home', async ({ page, simulator }) => {
  await simulator.signIn();
  await page.goto(INVITATION);
  await page.route(/\/accept\?/, (route) => route.fetch().then(() => route.abort('connectionreset')), { times: 1 });
  await press(page, 'Join home');
  await onHomeScreen(page, 'Harbour Loft');
});

test('an invitation that is gone says so, and another one can be declined', async ({ page, simulator }) => {
  await simulator.signIn();
  await page.goto('/en/home-setup/join-home?token=gone');
  await expect(page.getByText('Invitation Invalid')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goto(INVITATION);
  await press(page, 'Decline invitation');
  await expect(page.getByRole('heading', { name: 'Welcome Noah Berg!' })).toBeVisible();
  await press(page, 'Join existing home');
  await expect(page.getByText('Ask the account owner to invite you')).toBeVisible();
});

for (const step of ['home-name', 'home-address'])
  test(`"Back" leads from ${step}, opened by its address, to the welcome page`, async ({ page, simulator }) => {
    await simulator.signIn();
    await page.goto(`/en/home-setup/${step}`);
    await expect(page.getByRole('heading', { name: 'Name your Home' })).toBeVisible();
    await press(page, 'Back');
    await expect(page.getByRole('heading', { name: 'Welcome Noah Berg!' })).toBeVisible();
  });

test('without a home every way to the home screen leads to the setup', async ({ page, simulator }) => {
  await simulator.signIn();
  await page.goto('/en/home-setup/nowhere');
  await press(page, 'Home');
  await expect(page.getByRole('heading', { name: 'Welcome Noah Berg!' })).toBeVisible();
});

test('a home of a partner opens after both of its consents', async ({ page, simulator }) => {
  await simulator.signIn();
  await page.goto('/en/main/home');
  await expect(page.getByText('Your contract is with Flamaria S.p.A.')).toBeVisible();
  await page.keyboard.press('Escape');
  await press(page, 'Accept');
  await expect(page.getByRole('heading', { name: 'Energy and comfort services' })).toBeVisible();
  await press(page, 'Accept');
  await expect(page).toHaveURL('/en/main/home');
  const granted = (await simulator.requests('PUT /consent')).map(({ body }) => body);
  expect(granted).toEqual(
    [[], ['REMOTE_MONITORING']].map((additionalConsents) => ({
      consentGranted: { partner: 'FLAMARIA', additionalConsents },
    })),
  );
});

for (const os of ['ANDROID', 'IOS'] as const)
  test(`a new user of the ${os} app creates a home, and the phone joins it by itself`, async ({ page }) => {
    const phone = await PhonePage.open(page, PHONE_START, { os });
    await press(page, 'Agree');
    await nameHome(page, 'Lake House');
    await fillAddress(page);
    await press(page, 'Create home');
    await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate: { screen: 'HOME' } }]);
    expect(await phone.payloadsOf('consentChanged')).toEqual([{ analyticsGranted: true, origin: 'initialSetup' }]);
    expect(await phone.payloadsOf('deviceSelected')).toMatchObject([{ name: 'Phone of Noah Berg' }]);
    await page.goto(`/en/web-view/home?os=${os}&version=8.60.0`);
    await onHomeScreen(page, 'Lake House');
  });

test('an invited user of the phone app joins and takes over a phone of the home', async ({ page, simulator }) => {
  const phone = await PhonePage.open(page, '/en/web-view/initial-setup/home/join-home?token=welcome-noah');
  await press(page, 'No thanks');
  await press(page, 'Join home');
  await press(page, "Maya's phone");
  await press(page, 'Use phone');
  await press(page, 'Share location');
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate: { screen: 'HOME' } }]);
  expect(await phone.payloadsOf('deviceSelected')).toEqual([{ mobileDeviceId: 21, name: "Maya's phone" }]);
  expect(await simulator.requests('POST /mobileDeviceClaim')).toHaveLength(1);
});

test('a phone that was added without an answer can be chosen, and is not added twice', async ({ page, simulator }) => {
  const phone = await PhonePage.open(page, '/en/web-view/initial-setup/home/join-home?token=welcome-noah');
  await press(page, 'No thanks');
  await press(page, 'Join home');
  await page.route(/\/mobileDevices\?/, (route) =>
    route.request().method() === 'POST' ? route.fetch().then(() => route.abort('connectionreset')) : route.fallback(),
  );
  await press(page, 'Add this phone');
  await press(page, 'OK');
  await press(page, 'Phone of Noah Berg');
  await press(page, 'Use phone');
  await press(page, 'Share location');
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate: { screen: 'HOME' } }]);
  expect(await simulator.requests('POST /mobileDevices')).toHaveLength(1);
});
