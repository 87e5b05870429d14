import type { Page } from '@playwright/test';
import { button, shows, walk } from './device-steps.ts';
import { PhonePage } from './phone.ts';
import { expect, expectAccessible, test } from './support.ts';

const FLOW = '/en/web-view/settings/home/rooms-and-devices/add-device';
const [THERMOSTAT, SENSOR] = ['DX7416000013', 'YE7416000099'];
const PAYLOAD = 'MT:Y.K9042C00KA0648G00';

const storedCodes = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('registrationInfo')));

async function scan(page: Page, serialNumber: string, os: 'ANDROID' | 'IOS', version: string): Promise<PhonePage> {
  const phone = await PhonePage.open(page, `${FLOW}/native-device-scan`, { os, version });
  await shows(page, 'Add device');
  await phone.push('onMatterQrCode', { serialNumber, passcode: '16130013', matterOnboardingPayload: PAYLOAD });
  return phone;
}

for (const [os, version] of [
  ['ANDROID', '8.61.0'],
  ['IOS', '8.31.0'],
] as const)
  test(`${os}: a sensor comes online after a missing permission and two resets`, async ({ page, simulator }) => {
    await simulator.start({ fixture: 'unsubscribed-lumo' });
    await simulator.signIn();
    const phone = await scan(page, SENSOR, os, version);
    await walk(page, ['Device found', 'Add to home'], ['Power your device']);
    await phone.failNext('no-location');
    await walk(page, ['Confirm distance from device']);
    await shows(page, os === 'IOS' ? 'Allow Bluetooth' : 'Allow location access');
    await phone.failNext('not-found');
    await button(page, 'Search again').click();
    await walk(page, [/^We couldn’t find/, 'Initiate Factory Reset']);
    await expect(page).toHaveURL(/nym-lumo-factory-reset\?.*prevStep=confirm-distance$/);
    await expect(page.getByText('for 5 seconds')).toBeVisible();
    await phone.failNext('not-found');
    await walk(page, ['Factory Reset'], [/^We still couldn’t find/, 'Retry Factory Reset'], ['Factory Reset']);

    await shows(page, 'Your Nymra is connected');
    await expect(page).toHaveURL(/nym-lumo-matter-commissioning-v2\?/);
    const registeredBorderRouters = [{ deviceType: 'NV72', serialNumber: 'NV7250004100', connected: true }];
    expect(await phone.payloadsOf('commissionMatterDevice')).toEqual([
      { serialNumber: SENSOR, matterOnboardingPayload: PAYLOAD, registeredBorderRouters },
    ]);
    expect(await storedCodes(page)).toEqual([]);
    await page.reload();
    await walk(page, ['Your Nymra is connected']);
    await expect(page).toHaveURL(new RegExp(`device/${SENSOR}`));
  });

test('a connected sensor is neither reset nor commissioned again by who goes back or scans its code anew', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'unsubscribed-lumo' });
  await simulator.signIn();
  let phone = await scan(page, SENSOR, 'ANDROID', '8.61.0');
  await walk(page, ['Device found', 'Add to home'], ['Power your device'], ['Confirm distance from device']);
  await shows(page, 'Your Nymra is connected');

  // It no longer answers over Bluetooth.
  await phone.goBack();
  await phone.failNext('not-found');
  await walk(page, ['Confirm distance from device']);
  await shows(page, 'Your Nymra is connected');
  expect(await phone.payloadsOf('commissionMatterDevice')).toHaveLength(1);

  phone = await scan(page, SENSOR, 'ANDROID', '8.61.0');
  await phone.failNext('not-found');
  await walk(page, ['Device found', 'Add to home'], ['Power your device'], ['Confirm distance from device']);
  await shows(page, 'Your Nymra is connected');
  expect(await phone.payloadsOf('commissionMatterDevice')).toEqual([]);
});

test('an old phone app commissions a thermostat without a bridge, at the second attempt', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'empty-home' });
  await simulator.signIn();
  const connect = () =>
    walk(
      page,
      ['Device found', 'Add to home'],
      ["Couldn't find a connected Bridge", 'Skip'],
      [/^Remove the battery$/],
      ['Remove the battery strip'],
      ['Power your device'],
      ['Choose your language'],
      ['Make sure your device is ready', 'Connect'],
    );

  let phone = await scan(page, THERMOSTAT, 'ANDROID', '8.54.0');
  await phone.failNext('thread');
  await connect();
  await shows(page, 'Device not connected');
  await expect(page).toHaveURL(/qnl-lumo-matter-commissioning\?/);
  await expect(page.getByText('your Quonel is on')).toBeAttached();
  await expectAccessible(page);
  await button(page, 'Scan code again').click();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate: { screen: 'QR_CODE_SCANNER' } }]);

  phone = await scan(page, THERMOSTAT, 'ANDROID', '8.54.0');
  await connect();
  await shows(page, 'Your Quonel is connected');
  expect(await phone.payloadsOf('commissionMatterDevice')).toEqual([
    { serialNumber: THERMOSTAT, matterOnboardingPayload: PAYLOAD },
  ]);
});

test('a newer phone app adds a device without a bridge only when the user skips', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'empty-home' });
  await simulator.signIn();
  await scan(page, 'XU7416000098', 'IOS', '8.31.0');
  await walk(page, ['Device found']);
  await shows(page, "Couldn't find a connected Bridge");
  expect(JSON.stringify(await simulator.world())).not.toContain('XU7416000098');
  await button(page, 'Skip').click();
  await walk(page, ['Power your device'], ['Confirm distance from device']);
  await shows(page, 'Your Brisel is connected');
});

test('the device page configures the Thread network after a failure, and then warns no more', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'troubled-lumo' });
  await simulator.signIn();
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await button(page, 'View Devices').click();
  await page.getByText('JT7431000002').click();
  const row = page.getByRole('button', { name: /Thread border router/i });
  await expect(row).toContainText('Setup is not finished');
  await phone.failNext('thread');
  await row.click();
  await expect(page.getByText('Unable to configure your Relvin')).toBeVisible();
  await button(page, 'Try again').click();
  await button(page, 'Done').click();
  await expect(page).toHaveURL(/device\/JT7431000002/);
  await expect(row).not.toContainText('Setup is not finished');
  expect(await phone.payloadsOf('configureThreadNetwork')).toHaveLength(2);
});

test('a commissioning without a stored code shows one dialog when the device cannot be loaded', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'empty-home' });
  await simulator.answer({ method: 'GET', path: `/devices/${SENSOR}`, status: 500 });
  await PhonePage.open(page, `${FLOW}/nym-lumo-matter-commissioning-v2?serialNumber=${SENSOR}&deviceType=YE74`);
  await shows(page, 'Device not connected');
  await expect(page.locator('app-dialog-v2-footer')).toHaveCount(1);
  await expect(page.getByText('Something went wrong')).toHaveCount(0);
});

test('a factory reset shows its instructions and no error when the firmware cannot be read', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'empty-home' });
  await simulator.answer({ method: 'GET', path: `/devices/${SENSOR}`, status: 500 });
  await PhonePage.open(page, `${FLOW}/nym-lumo-factory-reset?serialNumber=${SENSOR}&deviceType=YE74`);
  await expect(page.getByText('for 5 seconds')).toBeVisible();
  await simulator.pass(1000);
  await expect(page.getByText('something went wrong')).toHaveCount(0);
});
