import type { Page } from '@playwright/test';
import { PhonePage, openSimulatedPhone } from './phone.ts';
import { type Simulator, WIFI, expect, expectAccessible, test } from './support.ts';

const STEP = '/en/web-view/initial-setup/mobile-app/geofencing-selection';
const SETTINGS = '/en/web-view/settings/skills/geofencing';
const TO_HOME = [{ navigate: { screen: 'HOME' } }];

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const permission = (locationPermissionState: string) => ({ success: true, payload: { locationPermissionState } });
const saved = async (simulator: Simulator) =>
  (await simulator.requests('PUT /mobileDevices/5/settings')).map(({ body }) => body);
const answer = (page: Page, name: string, reply: unknown) =>
  page.evaluate(([message, value]) => window.phone.answer(message as string, value), [name, reply]);

test.beforeEach(({ simulator }) => simulator.start({ fixture: 'classic' }));

test('the home screen asks a phone that was skipped, until its answer is saved', async ({ page, simulator }) => {
  await page.addInitScript(() => {
    if (origin !== 'null' && !localStorage.getItem('persistedStorage'))
      localStorage.setItem('persistedStorage', JSON.stringify({ '5/hasBeenPromptedForGeofencing': 'false' }));
  });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await expect(page.getByRole('heading', { name: 'Activate Geofencing' })).toBeVisible();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await simulator.answer({ method: 'PUT', path: '/mobileDevices/5/settings', status: 500 });
  await button(page, 'Share location').click();
  await expect(page.getByText('Your choice was not saved.')).toBeVisible();

  await page.goto('/en/web-view/home?os=ANDROID&version=8.60.0');
  await button(page, 'Share location').click();
  await expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  expect(await saved(simulator)).toEqual([{ geoTrackingEnabled: true }, { geoTrackingEnabled: true }]);
  expect(await phone.payloadsOf('storeItem')).toContainEqual({ key: '5/hasBeenPromptedForGeofencing', data: 'true' });
  expect(await phone.goBack()).toMatchObject({ didGoBack: false });
});

test('iOS explains a refused permission', async ({ page, simulator }) => {
  const phone = await PhonePage.open(page, STEP, {
    os: 'IOS',
    answers: { requestLocationPermission: permission('DENIED') },
  });
  await button(page, 'Share location').click();
  await button(page, 'Open settings').click();
  expect(await phone.payloadsOf('openSystemSettings')).toHaveLength(1);

  await answer(page, 'requestLocationPermission', permission('RESTRICTED'));
  await button(page, 'Share location').click();
  await expect(page.getByRole('dialog').getByRole('button')).toHaveText(['Continue without geofencing']);
  await button(page, 'Continue without geofencing').click();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual(TO_HOME);
  expect(await saved(simulator)).toEqual([{ geoTrackingEnabled: false }]);
  expect(await phone.payloadsOf('requestLocationPermission')).toEqual([{ enable: true }, { enable: true }]);
});

test('Android is heard only when it was asked, however late it answers', async ({ page, simulator }) => {
  const phone = await PhonePage.open(page, STEP, { answers: { requestLocationPermission: { success: true } } });
  await expect(button(page, 'Not now')).toBeVisible();
  await phone.push('onLocationPermissionChanged', { locationPermissionState: 'DENIED' });
  await button(page, 'Share location').click();
  await expect(button(page, 'Not now')).toBeDisabled();
  await simulator.pass(30_000);
  await expect(page.getByText('Your phone did not answer.')).toBeVisible();
  await expect(button(page, 'Not now')).toBeEnabled();
  await phone.push('onLocationPermissionChanged', { locationPermissionState: 'GRANTED' });
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual(TO_HOME);
  expect(await saved(simulator)).toEqual([{ geoTrackingEnabled: true }]);
});

test('a home without rooms is not asked', async ({ page, simulator }) => {
  await simulator.patch({ homes: { 7: { rooms: { 0: null, 1: null, 2: null, 3: null, 4: null }, roomOrder: [] } } });
  const phone = await PhonePage.open(page, STEP);
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual(TO_HOME);
  expect(await phone.payloadsOf('requestLocationPermission')).toEqual([{ enable: false }]);
  expect(await saved(simulator)).toEqual([{ geoTrackingEnabled: false }]);
});

test('this phone leaves geofencing, and cannot return without the permission', async ({ page, simulator }) => {
  const phone = await PhonePage.open(page, '/en/web-view/home', { os: 'IOS' });
  await expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://settings/location-based-control' });
  const toggle = page.getByRole('checkbox', { name: 'Use for geofencing' });
  await expect(toggle).toBeChecked();
  await page.getByRole('link', { name: 'Optimal phone settings' }).click();
  expect(await phone.payloadsOf('openUrl')).toEqual([{ url: expect.stringContaining('geofencing-ios') }]);
  await expectAccessible(page);
  await simulator.answer({ method: 'PUT', path: '/mobileDevices/5/settings', status: 500 });
  await page.getByText('Use for geofencing').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await expect(toggle).toBeChecked();
  expect(await phone.payloadsOf('requestLocationPermission')).toEqual([]);
  await page.getByText('Use for geofencing').click();
  await expect.poll(() => phone.payloadsOf('requestLocationPermission')).toEqual([{ enable: false }]);
  await expect(button(page, `Home ${WIFI} detection`)).toBeDisabled();

  await answer(page, 'requestLocationPermission', permission('INSUFFICIENT'));
  await expect(toggle).toBeEnabled();
  await page.getByText('Use for geofencing').click();
  await button(page, 'Continue without geofencing').click();
  await expect(toggle).not.toBeChecked();
  expect(await saved(simulator)).toEqual([{ geoTrackingEnabled: false }, { geoTrackingEnabled: false }]);
});

test('the switch follows a phone that has lost the permission', async ({ page }) => {
  const phone = await PhonePage.open(page, '/en/web-view/settings/skills/geofencing');
  const toggle = page.getByRole('checkbox', { name: 'Use for geofencing' });
  await expect(toggle).toBeChecked();
  await phone.push('disableGeofencing');
  await expect(toggle).not.toBeChecked();
});

test('home Wi-Fi shows only what the phone has accepted', async ({ page }) => {
  const phone = await PhonePage.open(page, SETTINGS);
  await button(page, `Home ${WIFI} detection`).click();
  const networks = page.getByRole('listitem').getByRole('button');
  await networks.nth(1).click();
  await expect(networks).toHaveText(['Remove', 'Remove', 'Add']);
  await expectAccessible(page);

  const toggle = page.getByRole('checkbox', { name: `Use Home ${WIFI}` });
  for (const name of ['saveGeofencingWifiNetworks', 'setGeofencingWifiDetection'])
    await answer(page, name, { success: false });
  await networks.nth(2).click();
  await expect(page.getByText('Your choice was not saved.')).toBeVisible();
  await expect(networks).toHaveText(['Remove', 'Remove', 'Add']);
  await page.getByText(`Use Home ${WIFI}`, { exact: true }).click();
  await expect(page.getByText('Your choice was not saved.')).toBeVisible();
  await expect(toggle).toBeChecked();

  for (const name of ['saveGeofencingWifiNetworks', 'setGeofencingWifiDetection'])
    await answer(page, name, { success: true });
  await page.getByText(`Use Home ${WIFI}`, { exact: true }).click();
  await expect(networks).toHaveCount(0);
  const selections = async () =>
    ((await phone.payloadsOf('saveGeofencingWifiNetworks')) as { selected: boolean }[][]).map((list) =>
      list.map(({ selected }) => +selected).join(''),
    );
  await expect.poll(selections).toEqual(['110', '111', '000']);
});

test('the owner of the simulated phone takes it away and refuses the permission', async ({ page, simulator }) => {
  const app = await openSimulatedPhone(page, `?open=${STEP}`);
  await page.getByLabel(/^Location permission/).selectOption('Restricted');
  await page.getByLabel('Where the phone is').selectOption('At work');
  await app.getByRole('button', { name: 'Share location' }).click();
  await expect(app.getByText('Location access is restricted')).toBeVisible();
  expect(await simulator.world()).toHaveProperty('homes.7.phones.5.location.distanceFromHomeInMeters', 12_000);
});
