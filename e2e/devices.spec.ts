import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, expectAccessible, test } from './support.ts';

const LIST = 'settings/home/rooms-and-devices';
const AT_LIST = /rooms-and-devices$/;

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
const dialog = (page: Page) => page.getByRole('dialog');
const reloadOrigin = (page: Page) => page.evaluate(() => sessionStorage.getItem('reloadOrigin'));

async function signIn(simulator: Simulator, fixture: FixtureName): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
}

const openDevice = (page: Page, path: string) => page.goto(`/en/main/${LIST}/device/${path}`);

async function askForRemoval(page: Page): Promise<void> {
  await expect(page.getByText('Connection', { exact: true })).toBeVisible();
  await button(page, 'Menu').click();
  await page.getByRole('option', { name: 'Remove device' }).click();
}

async function expectRemoved(page: Page, serial: string, last: () => Promise<void>): Promise<void> {
  await Promise.all([page.waitForEvent('load'), last()]);
  await expect(page).toHaveURL(AT_LIST);
  await expect(page.getByText('Living room')).toBeVisible();
  await expect(page.getByText(serial)).toHaveCount(0);
  expect(await reloadOrigin(page)).toBe('REMOVE_DEVICE_TO_RAD_NAVIGATION');
}

test('the home screen leads to troubled devices, whose settings last', async ({ home, simulator }) => {
  const page = await home('troubled-classic');
  const toHome = () => page.getByRole('link', { name: 'Home', exact: true }).click();
  await page.getByText('Bedroom').click();
  await button(page, 'Find the cause').click();
  await expect(page.getByText('This device is offline')).toBeVisible();
  await expect(page.getByText('DX7230000004')).toBeVisible();

  await toHome();
  await button(page, 'View device').click();
  await expect(page.getByText('E2 Error')).toBeVisible();
  await expect(page.getByRole('link', { name: 'Get help' })).toHaveAttribute('href', /#e2$/);
  await expectAccessible(page);
  await button(page, 'Blink display').dblclick();
  await expect(page.getByText('The display is blinking')).toBeVisible();
  expect(await simulator.requests('POST /identify')).toHaveLength(1);

  await simulator.answer({ method: 'PUT', path: 'childLock', status: 500 });
  const lock = page.getByRole('checkbox', { name: 'Child Lock' });
  await page.getByText('Child Lock', { exact: true }).click();
  await closeError(page);
  await expect(lock).not.toBeChecked();
  await page.getByText('Child Lock', { exact: true }).click();

  await button(page, 'Orientation Horizontal').click();
  await simulator.answer({ method: 'PUT', path: 'orientation', status: 500 });
  await page.getByRole('radio', { name: 'Vertical' }).click();
  await closeError(page);
  await expect(page.getByRole('radio', { name: 'Horizontal' })).toBeChecked();
  await page.getByRole('radio', { name: 'Vertical' }).click();
  await expect(page.getByRole('img', { name: /thermostat: vertical/ })).toBeVisible();

  // The overview is built anew on the way back in.
  await toHome();
  await button(page, 'View device').click();
  await expect(lock).toBeChecked();
  await expect(button(page, 'Orientation Vertical')).toBeVisible();
});

test('the badge of the settings shows wherever a classic home is opened', async ({ page, simulator }) => {
  await signIn(simulator, 'troubled-classic');
  await page.goto('/en/main/more');
  await expect(page.getByRole('link', { name: 'Settings' }).locator('.badge')).toBeVisible();
});

test('an offline Lumo room leads to the list that shows which device is offline', async ({ home }) => {
  const page = await home('troubled-lumo');
  await page.getByText('Bedroom').click();
  await button(page, 'Find the cause').click();
  await expect(page.getByText(/^Some devices are offline/)).toBeVisible();
  await expect(button(page, /^Quonel DX7431000005 Offline/)).toBeVisible();
});

test('the address of a page that a device does not have leads to the device', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  for (const path of [
    'DX2208815536/temperature-offset-selection',
    'NV1042887312/orientation',
    'NV1042887312/room-assignment',
  ]) {
    await openDevice(page, path);
    await expect(page.getByText('Connection', { exact: true })).toBeVisible();
    await expect(page).toHaveURL(/\/device\/\w+$/);
  }
});

test('a cold offset page outlasts a failed load and a failed save', async ({ page, simulator }) => {
  await signIn(simulator, 'troubled-lumo');
  await simulator.answer({ method: 'GET', path: 'roomsAndDevices$', status: 500 });
  await openDevice(page, 'DX7431000003/temperature-offset-selection');
  await closeError(page);
  await button(page, 'Try again').click();
  await expect(page.getByText('21.4°')).toBeVisible();
  await page.getByRole('slider').first().press('End');
  await expect(page.getByText('19.4°')).toBeVisible();

  await simulator.answer({ method: 'PATCH', path: 'devices', status: 500 });
  await button(page, 'Save Offset').click();
  await button(page, 'OK').click();
  await closeError(page);
  await button(page, 'Save Offset').click();
  await button(page, 'OK').click();
  await expect(button(page, 'Temperature Offset -1.0°')).toBeVisible();
  expect((await simulator.requests('PATCH /devices')).at(-1)?.body).toEqual({ temperatureOffset: -1 });

  // Going back from the dialog saves, too.
  await button(page, 'Temperature Offset -1.0°').click();
  await page.getByRole('slider').first().press('Home');
  await button(page, 'Save Offset').click();
  await expect(dialog(page)).toBeVisible();
  await page.goBack();
  await expect(button(page, 'Temperature Offset 1.0°')).toBeVisible();
});

for (const [fixture, serial] of [
  ['classic', 'DX2208815536'],
  ['lumo', 'DX7404105728'],
] as const)
  test(`a ${fixture} device moves to a new room and on, and the tiles follow`, async ({ home, simulator }) => {
    const page = await home(fixture);
    const expectTiles = async (present: string, absent: string) => {
      await page.getByRole('link', { name: 'Home', exact: true }).click();
      await expect(page.locator('app-heating-widget').filter({ hasText: present })).toHaveCount(1);
      await expect(page.locator('app-heating-widget').filter({ hasText: absent })).toHaveCount(0);
      await page.goBack();
    };
    await page.getByRole('link', { name: /^Settings/ }).click();
    await button(page, /^Rooms and devices/).click();
    await page.getByText(serial).click();
    await button(page, 'Room Living room').click();
    await expect(button(page, 'Confirm')).toBeDisabled();
    await button(page, 'New room').click();
    await expect(dialog(page).getByRole('textbox')).toBeFocused();
    await expectAccessible(page);
    await simulator.answer({ method: 'POST', path: 'zones$|moveToNewRoom', status: 500 });
    await page.keyboard.type(' Attic ');
    await page.keyboard.press('Enter');
    await closeError(page);
    await button(page, 'Save').dblclick();

    await button(page, 'Room Attic').click();
    await page.getByLabel('Room Name').fill('Loft');
    await button(page, 'Confirm').click();
    await expect(button(page, 'Room Loft')).toBeVisible();
    await expectTiles('Loft', 'Attic');

    await button(page, 'Room Loft').click();
    await page.getByRole('radio', { name: 'Bedroom' }).click();
    await button(page, 'Confirm').click();
    await button(page, 'Proceed').click();
    await expect(button(page, 'Room Bedroom')).toBeVisible();
    await expectTiles('Bedroom', 'Loft');
    const flags = (await simulator.requests('POST')).flatMap(
      ({ query }) => query['force'] ?? query['deleteRoomIfLastDevice'] ?? [],
    );
    expect(flags).toEqual(['false', 'false', 'true']);
  });

test('classic devices are removed after their questions', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  await openDevice(page, 'UJ3120562176');
  await askForRemoval(page);
  await expect(dialog(page)).toContainText('from home Elm House?');
  await button(page, 'Remove device').click();
  await expect(dialog(page)).toContainText('The room this device is in will be deleted');
  await expectRemoved(page, 'UJ3120562176', () => button(page, 'Continue').click());

  await page.getByText('DX2208815792').click();
  await simulator.answer({ method: 'POST', path: 'crumbo', status: 200, body: { data: null }, times: 1 });
  await askForRemoval(page);
  await button(page, 'Try again').click();
  await expect(dialog(page)).toContainText('the room and its schedule will be deleted');
  await simulator.answer({
    method: 'POST',
    path: 'crumbo',
    status: 200,
    body: { data: { removeDevice: { __typename: 'Busy' } } },
  });
  await button(page, 'Remove device').click();
  await expect(dialog(page)).toContainText('could not be removed');
  await expectRemoved(page, 'DX2208815792', () => button(page, 'Remove device').click());

  await page.getByText('NV1042887312').click();
  await askForRemoval(page);
  await expect(dialog(page)).toContainText('will be offline without it');
  await expectRemoved(page, 'NV1042887312', () => button(page, 'Remove device').click());
});

test('a bridge pairs, its successor needs the phone, and an unknown device leads to the list', async ({
  page,
  simulator,
  expectError,
}) => {
  await signIn(simulator, 'troubled-classic');
  await openDevice(page, 'NV7130000001');
  await simulator.answer({ method: 'POST', path: 'pairing', status: 500 });
  await button(page, 'Activate pairing').click();
  await closeError(page);
  await button(page, 'Activate pairing').click();
  await expect(dialog(page)).toContainText('Pairing mode will remain active for 12 hours.');
  await button(page, 'OK').click();
  await button(page, 'Deactivate pairing').click();
  await expect(button(page, 'Activate pairing')).toBeEnabled();
  expect(await simulator.requests('GET /devices/NV7130000001')).toHaveLength(3);

  // The bridge has obeyed although its answer was lost.
  await page.route('**/pairing*', async (route) => route.fulfill({ response: await route.fetch(), status: 500 }));
  await button(page, 'Activate pairing').click();
  await closeError(page);
  await expect(button(page, 'Deactivate pairing')).toBeVisible();

  await openDevice(page, 'NV7130000009');
  await button(page, 'Continue installation').click();
  await expect(dialog(page)).toContainText('mobile app');

  expectError(/Device with serial number DX0 not found/);
  await openDevice(page, 'DX0/orientation');
  await expect(page).toHaveURL(AT_LIST);
});

test('in the phone app: deep links, Matter linking, honest copying and the removal of the bridge', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'troubled-lumo');
  const phone = await PhonePage.open(page, '/en/web-view/home');
  // The thumb lands a little below the words.
  await button(page, 'View Devices').click({ position: { x: 20, y: 34 } });
  await page.getByText('DX7431000007').click();
  await expect(page.getByText('Charge Device Battery')).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://devices/DX7431000003' });
  await expect(page.getByText('DX7431000003')).toBeVisible();

  await button(page, 'Link to another Matter app').click();
  await expect(dialog(page)).toContainText('2718-281-8284');
  expect(await phone.payloadsOf('startMultiAdmin')).toEqual([{ deviceSerial: 'DX7431000003' }]);
  // It says so for two seconds, which a busy machine would miss if it looked only after the click.
  await Promise.all([button(page, 'Copied').waitFor(), button(page, 'Copy code').click()]);
  await page.evaluate(() => (document.execCommand = () => false));
  await button(page, /^Cop(ied|y code)$/).click();
  await expect(dialog(page)).toContainText('Copying did not work');
  await button(page, 'Close').click();
  await button(page, 'Copy serial number').click();
  await expect(page.getByText('Copying did not work')).toBeVisible();
  await page.evaluate(() => window.phone.answer('startMultiAdmin', { success: false }));
  await button(page, 'Link to another Matter app').click();
  await expect(page.getByText('No pairing code could be made')).toBeVisible();

  await phone.push('onDeepLink', { url: 'kivo://devices/JT7431000002' });
  await expect(page.getByText('JT7431000002')).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://devices/NV7231000001' });
  await expect(page.getByText('NV7231000001')).toBeVisible();
  await expect(button(page, 'Thread border router')).toHaveCount(1);
  await askForRemoval(page);
  await expect(dialog(page)).toContainText('Remove Bridge');
  await expectRemoved(page, 'NV7231000001', () => button(page, 'Remove').click());
});

test('a link to the instructions of a missing device says that it failed', async ({ page, simulator, expectError }) => {
  expectError(/Could not find device XU7299999999/);
  await signIn(simulator, 'classic');
  const phone = await PhonePage.open(page, `/en/web-view/${LIST}`);
  await expect(page.getByText('Living room')).toBeVisible();
  await phone.push('onDeepLink', { url: 'kivo://devices/XU7299999999/resume-installation' });
  await closeError(page);
});

test('a settings web view reloads once on request, and tells the home web view of a removal', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'classic');
  await PhonePage.open(page, `/en/web-view/${LIST}/device/KD7219210752?reloadData=true`);
  await page.waitForEvent('load');
  await expect(page.getByText('KD7219210752')).toBeVisible();
  expect(page.url()).not.toContain('reloadData');
  expect(await reloadOrigin(page)).toBe('BOILER_DEVICE_NAVIGATION');

  await askForRemoval(page);
  await expectRemoved(page, 'KD7219210752', () => button(page, 'Remove device').click());
  expect(await page.evaluate(() => localStorage.getItem('triggerReloadDeviceData'))).toBe('1');
});

test('the notice of an unfinished installation leads to the phone, which replaces the bridge', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'troubled-classic');
  const phone = await PhonePage.open(page, '/en/web-view/home', { os: 'IOS' });
  await button(page, 'View devices').click();
  await page.getByText('UJ7230000010').click();
  await expect(page.getByText('Not finished')).toBeVisible();
  await expect(button(page, 'Continue installation')).toBeVisible();
  await phone.goBack();
  await page.getByText('NV7130000009').click();
  await button(page, 'Continue installation').click();
  await expect
    .poll(() => phone.payloadsOf('closeWindow'))
    .toEqual([{ navigate: { screen: 'CONTINUE_BRIDGE_REPLACEMENT', params: { deviceSerial: 'NV7130000009' } } }]);
});

test('with large text a row gives its value a line of its own', async ({ page, simulator }) => {
  await signIn(simulator, 'troubled-classic');
  await page.setViewportSize({ width: 320, height: 640 });
  await openDevice(page, 'DX7230000005');
  await page.evaluate(() => (document.documentElement.style.fontSize = '200%'));
  await expect.poll(() => page.getByText('Horizontal').evaluate((value) => value.clientHeight)).toBeLessThan(60);
});

test('a Lumo thermostat keeps its own picture when it is turned, also by night', async ({ page, simulator }) => {
  await signIn(simulator, 'troubled-lumo');
  await page.emulateMedia({ colorScheme: 'dark' });
  await openDevice(page, 'DX7431000003');
  await button(page, 'Orientation Horizontal').click();
  await page.getByRole('radio', { name: 'Vertical' }).click();
  await expect(page.getByRole('img', { name: /thermostat: vertical/ })).toHaveJSProperty('naturalWidth', 502);
  await page.goBack();
  await expect(page.getByRole('img', { name: 'Quonel' })).toHaveAttribute('src', /lineLumo\/QNL-dark/);
  await page.reload();
  await expect(button(page, 'Orientation Vertical')).toBeVisible();
});
