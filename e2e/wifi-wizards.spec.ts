import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import type { WorldData } from '../simulator/homes/model.ts';
import { button } from './device-steps.ts';
import { type PhoneApp, PhonePage } from './phone.ts';
import { type Simulator, WIFI, comeBack, expect, expectAccessible, test } from './support.ts';

const FLOW = '/en/web-view/settings/home/rooms-and-devices/add-device';
const [BRIDGE, OPTIMISER, FZ, JT] = ['NV7217007890', 'ZP7417000002', 'FZ7417000003', 'JT7417000004'];
const PASSWORD = 'open-sesame';

const title = (page: Page, name: string) => expect(page.getByRole('heading', { name, exact: true })).toBeVisible();

async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) await button(page, name).click();
}

async function open(
  page: Page,
  simulator: Simulator,
  step: string,
  app: PhoneApp,
  fixture: FixtureName = 'wifi-setup',
) {
  await simulator.start({ fixture });
  return PhonePage.open(page, `${FLOW}/${step}`, { version: '8.61.0', ...app });
}

async function chooseNetwork(page: Page, label: string, password?: string): Promise<void> {
  await page.getByLabel('Network name').selectOption({ label });
  if (password) await page.getByLabel(`${WIFI} password`).fill(password);
  await press(page, 'Connect');
}

async function expectOnline(simulator: Simulator, serial: string): Promise<void> {
  const { homes } = await simulator.world<WorldData>();
  const device = Object.values(homes).find(({ devices }) => devices[serial])!.devices[serial];
  expect([device.connectionState.value, device.needsThreadSetup]).toEqual([true, undefined]);
}

/** Gives a check of all that the page has requested, logged, stored or told the phone in other messages. */
async function watchPassword(page: Page) {
  const told: string[] = [];
  page.on('request', (request) => told.push(`${request.url()} ${request.postData()}`));
  page.on('console', (message) => told.push(message.text()));
  await page.addInitScript(() => localStorage.setItem('showLogs', '1'));
  return async (phone: PhonePage) => {
    told.push(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage, location.href, history.state])));
    told.push(JSON.stringify((await phone.received()).filter(({ name }) => name !== 'pushWifiCredentials')));
    expect(told.join()).toContain('pushWifiCredentials');
    expect(told.join()).not.toContain(PASSWORD);
  };
}

test('a scanned Bridge comes online after a wrong password, which only the phone gets to see', async ({
  page,
  simulator,
}) => {
  const expectPasswordKept = await watchPassword(page);
  const phone = await open(page, simulator, 'native-device-scan', { os: 'ANDROID' }, 'unsubscribed-lumo');
  await title(page, 'Add device');
  await phone.push('onQrCode', { qrCode: `${BRIDGE}-1234` });
  await press(page, 'Add to home');

  await title(page, 'Power your kivo\u2060° Bridge');
  await press(page, 'Continue', `Use ${WIFI} password`);
  await expect(page.locator('b', { hasText: 'kivo7890' })).toBeVisible();
  await press(page, 'Connect to device', `Configure ${WIFI}`);
  await expect(button(page, 'Connect')).toBeDisabled();
  await expectAccessible(page);

  const ssid = 'Neighbours <b>5 GHz</b> 🐝';
  await phone.failNext('wrong-password');
  await chooseNetwork(page, ssid, PASSWORD);
  await expect(page.getByText(`${ssid} is your own network`)).toBeVisible();
  await expect(button(page, 'Close')).toBeVisible();
  await press(page, 'Choose network again', 'Show password');
  await expect(page.locator('input[type=text][data-dd-privacy=mask]')).toHaveValue(PASSWORD);
  await page.getByLabel(`${WIFI} password`).press('Enter');

  await expect(page.getByText('Thread network configured')).toBeVisible();
  await page.getByRole('button', { name: /^4/ }).click();
  await expect(page.getByText('Thank you for your rating!')).toBeVisible();
  await simulator.pass(1000);
  await expectAccessible(page);
  await press(page, 'Add devices');
  await expect(page).toHaveURL(/rooms-and-devices(\?|$)/);
  await expect(page.getByText(BRIDGE)).toBeVisible();
  await expect(page.locator('app-device-status-icon svg')).toHaveCount(0);
  await expectOnline(simulator, BRIDGE);

  const credentials = { deviceSerial: BRIDGE, ssid, type: 'WPA2', password: PASSWORD };
  expect(await phone.payloadsOf('pushWifiCredentials')).toEqual([credentials, credentials]);
  expect(await phone.payloadsOf('disconnectFromWifiDevice')).toEqual([]);
  await expectPasswordKept(phone);
});

for (const [os, reply] of [
  ['IOS', { success: false, failureReason: 'No route to the device' }],
  ['ANDROID', undefined],
] as const)
  test(`${os}: a password that does not reach the device is not called wrong, and enters no report`, async ({
    page,
    simulator,
  }) => {
    const expectPasswordKept = await watchPassword(page);
    const phone = await open(page, simulator, `uj-lumo-installation?serialNumber=${JT}&deviceType=JT74`, { os });
    await press(page, `Use ${WIFI} password`, 'Connect to device', `Configure ${WIFI}`);
    await page.evaluate((own) => window.phone.answer('pushWifiCredentials', own), reply);
    await chooseNetwork(page, 'Elm House', PASSWORD);
    await expect.poll(() => phone.payloadsOf('pushWifiCredentials')).toHaveLength(1);
    await page.clock.fastForward(300_000);
    await expect(page.getByText('Your phone has lost the connection')).toBeVisible();
    await press(page, 'Connect to device', `Configure ${WIFI}`);
    await expect(page.getByLabel(`${WIFI} password`)).toHaveValue(PASSWORD);
    await expectPasswordKept(phone);
  });

test('an optimiser that refuses the phone comes online by WPS, after a visit to the settings', async ({
  page,
  simulator,
}) => {
  const answers = { connectToWifiDevice: { success: false } };
  const phone = await open(page, simulator, `vlm-installation?serialNumber=${OPTIMISER}`, { os: 'IOS', answers });
  await press(page, 'Continue', `Use ${WIFI} password`, 'Connect to device');
  await title(page, "Can't connect to your Vilmar");
  await expectAccessible(page);

  await phone.failNext('no-permission');
  await press(page, 'Try a different method', 'Simple Setup', 'WPS activated', 'Pressed Connect', 'Open settings');
  expect(await phone.payloadsOf('openSystemSettings')).toHaveLength(1);
  expect(await phone.payloadsOf('checkDeviceJoinedWifi')).toHaveLength(1);
  await comeBack(page);

  await press(page, 'View installation instructions');
  await expect(page).toHaveURL(new RegExp(`${OPTIMISER}\\?highlightInstructions=true`));
  await expectOnline(simulator, OPTIMISER);
});

test('a JT receiver gets through a factory reset, a lost connection and a failed Thread setup', async ({
  page,
  simulator,
}) => {
  const phone = await open(page, simulator, `uj-lumo-shortcut-option?serialNumber=${JT}`, { version: '10.0.0' });
  await press(page, `Configure ${WIFI}`, `Use ${WIFI} password`);
  for (const name of ['Connect to device', 'Retry']) {
    await phone.failNext('not-found');
    await press(page, name);
    await title(page, 'Your Relvin couldn’t connect');
  }
  await phone.push('connectToWifiDeviceState', { deviceSerial: FZ, success: true });
  await press(page, 'Initiate Factory Reset');
  await expect(page.locator('video source')).toHaveAttribute('src', /reset-new\.mp4/);
  await phone.failNext('not-found');
  await press(page, 'Continue');
  await title(page, 'Your Relvin still couldn’t connect');
  await press(page, 'Retry Factory Reset', 'Continue', `Configure ${WIFI}`);

  await title(page, `Choose your ${WIFI} network`);
  await phone.failNext('connection-lost');
  await chooseNetwork(page, 'Corner Café');
  await expect(page.getByText('Your phone has lost the connection')).toBeVisible();
  await phone.failNext('thread');
  await press(page, 'Connect to device', `Configure ${WIFI}`, 'Connect');
  await title(page, 'Unable to configure your Relvin');
  await press(page, 'Retry');
  await title(page, 'Congratulations!');
  expect(await phone.payloadsOf('pushWifiCredentials')).toHaveLength(2);

  await page.getByRole('button', { name: /^5/ }).click();
  await expect(page).toHaveURL(new RegExp(`device/${JT}(?!.*highlight)`));
  await expectOnline(simulator, JT);
});

test("the phone's back button goes back one step at a time, and the close button still closes", async ({
  page,
  simulator,
}) => {
  const phone = await open(page, simulator, `uj-lumo-shortcut-option?serialNumber=${JT}`, {});
  await press(page, `Configure ${WIFI}`, `Use ${WIFI} password`, 'Connect to device', `Configure ${WIFI}`);
  await title(page, `Choose your ${WIFI} network`);
  await phone.goBack();
  await title(page, 'Connect to your Relvin');
  await phone.goBack();
  await press(page, `Use ${WIFI} password`, 'Back');
  await phone.goBack();
  await press(page, `Configure ${WIFI}`, `Use ${WIFI} password`, 'Close');
  await expect(page).toHaveURL(/rooms-and-devices(\?|$)/);
});

test('nobody is told to reset a Relvin that is online, but who wants another Wi-Fi for it can', async ({
  page,
  simulator,
}) => {
  const serial = 'FZ7416000017';
  const phone = await open(page, simulator, 'native-device-scan', {}, 'unsubscribed-lumo');
  await title(page, 'Add device');
  await phone.push('onQrCode', { qrCode: `${serial}-1617` });
  await press(page, 'Add to home', 'Continue', `Use ${WIFI} password`);

  /** Once it is online, it has closed its own network. */
  const failToConnect = async () => {
    await phone.failNext('not-found');
    await press(page, 'Connect to device');
  };
  const failAfterWifi = async () => {
    await press(page, `Configure ${WIFI}`);
    await phone.failNext('thread');
    await chooseNetwork(page, 'Corner Café');
    await title(page, 'Unable to configure your Relvin');
    await phone.goBack();
    await failToConnect();
    await title(page, 'Completing installation');
  };
  await press(page, 'Connect to device');
  await failAfterWifi();
  await press(page, `Change ${WIFI} configuration`, `Use ${WIFI} password`);
  await failToConnect();
  await title(page, 'Your Relvin couldn’t connect');
  await press(page, 'Retry');
  await failAfterWifi();

  await press(page, 'Continue');
  await expect(page.getByText('The Thread network is configured.')).toBeVisible();
  await expectOnline(simulator, serial);
});

test("after the installation the phone's back button does not lead to adding the Bridge again", async ({
  page,
  simulator,
}) => {
  const phone = await open(page, simulator, 'native-device-scan', {}, 'unsubscribed-lumo');
  await phone.push('onQrCode', { qrCode: `${BRIDGE}-1234` });
  await press(page, 'Add to home', 'Continue', `Use ${WIFI} password`, 'Connect to device', `Configure ${WIFI}`);
  await chooseNetwork(page, 'Corner Café');
  await title(page, 'Congratulations!');
  await phone.goBack();
  await expect(page).toHaveURL(/rooms-and-devices(\?|$)/);
  await expect(page.getByText(BRIDGE)).toBeVisible();
});

test('a send that fails shows on a receiver, and leaving by Escape lets go of the device', async ({
  page,
  simulator,
  expectError,
}) => {
  expectError(/timed out/);
  const phone = await open(page, simulator, `uj-lumo-installation?serialNumber=${FZ}&deviceType=FZ74`, {
    version: '10.0.0',
  });
  await press(page, 'Continue', `Use ${WIFI} password`);
  await page.evaluate(() => window.phone.answer('connectToWifiDevice', undefined));
  await press(page, 'Connect to device');
  await expect(page.getByText('Searching for device')).toBeVisible();
  await page.clock.fastForward(300_000);
  await title(page, 'Your Relvin couldn’t connect');

  await page.keyboard.press('Escape');
  await expect.poll(() => phone.payloadsOf('disconnectFromWifiDevice')).toEqual([{ deviceSerial: FZ }]);
});

test('a Bridge whose state cannot be loaded asks once, and one that is online offers a new Wi-Fi', async ({
  page,
  simulator,
}) => {
  const serial = 'NV7250017000';
  await simulator.start({ fixture: 'wifi-setup' });
  await simulator.answer({ method: 'GET', path: `/devices/${serial}`, status: 500, times: 1 });
  const phone = await PhonePage.open(page, `${FLOW}/bridge-lumo-installation?serialNumber=${serial}`, { os: 'IOS' });
  await press(page, 'Try again', `Change ${WIFI} configuration`);
  await expect(page.getByRole('link', { name: `${WIFI} LED is not breathing?` })).toBeVisible();
  await expectAccessible(page);
  await press(page, 'Back');
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
  expect(await phone.payloadsOf('disconnectFromWifiDevice')).toEqual([{ deviceSerial: serial }]);
});

test('the local-network prompt returns to the step that raised it, and to no other address', async ({
  page,
  simulator,
}) => {
  const prompt = `local-network-settings-prompt?serialNumber=${OPTIMISER}&prevStep=`;
  const phone = await open(page, simulator, `${prompt}../../../../more`, {});
  await press(page, 'Open settings');
  await comeBack(page);
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);

  await page.goto(`${FLOW}/${prompt}vlm-installation`);
  await press(page, 'Open settings');
  await comeBack(page);
  await expect(page).toHaveURL(/add-device\/vlm-installation\?serialNumber=ZP(?!.*prevStep)/);
});
