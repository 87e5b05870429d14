import type { Locator, Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, WIFI, closeError, expect, expectAccessible, test } from './support.ts';

const PASSWORD = 'correct horse';

test.use({ viewport: { width: 390, height: 844 } });

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const bodies = async (simulator: Simulator, filter: string) =>
  (await simulator.requests(filter)).map(({ body }) => body);

async function press(page: Page, ...names: string[]): Promise<void> {
  for (const name of names) {
    await waitFor(button(page, name).and(page.locator(':enabled')));
    await button(page, name).click();
    // The next button may have the same name, and must not be looked for before this tap has been drawn.
    await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(resolve)));
  }
}

/** Lets the polls run faster than in real time. */
const waitFor = (shown: Locator) =>
  expect(async () => {
    if (!(await shown.isVisible())) await shown.page().clock.runFor(1000);
    expect(await shown.isVisible(), `${shown}`).toBe(true);
  }).toPass({ intervals: [50], timeout: 12_000 });

async function chooseWifi(page: Page, password = PASSWORD): Promise<void> {
  await page.getByRole('combobox', { name: 'Network name' }).selectOption({ label: 'Elm House' });
  await page.getByLabel(`${WIFI} password`).fill(password);
  await expect(button(page, 'Connect')).toBeEnabled();
  await page.keyboard.press('Enter');
}

async function teach(page: Page, temperature: string): Promise<void> {
  await page.getByLabel('Temperature', { exact: true }).fill(temperature);
  await press(page, 'Next');
  await expect(heading(page, 'Prepare your remote control')).toBeVisible();
  await press(page, 'Next', 'Next');
  await expect(page.getByText('Press the power button')).toBeVisible();
}

/** The actions that the monitoring has been told, and the moments at which the device is named and forgotten. */
async function monitored(simulator: Simulator): Promise<unknown[][]> {
  const told = (await bodies(simulator, 'POST /outside/monitoring')) as { values: unknown[] }[];
  return told.map(({ values }) => values).filter(([name]) => /^(frim|mdc$)/.test(String(name)));
}

for (const os of ['IOS', 'ANDROID'] as const)
  test(`a new control comes online and into standard mode on ${os}`, async ({ page, simulator }) => {
    const logged: string[] = [];
    page.on('console', (line) => logged.push(line.text()));
    await page.addInitScript(() => localStorage.setItem('showLogs', '1'));
    // The phone has no internet while it is joined to the control's own network.
    let hasInternet = true;
    await page.route('**/*.png', (route) => (hasInternet ? route.fallback() : route.abort()));
    await simulator.start({ fixture: 'classic' });
    const phone = await PhonePage.open(page, '/en/web-view/settings/add-device/native-device-scan', { os });
    await expect(heading(page, 'Add device')).toBeVisible();
    await phone.push('onQrCode', { qrCode: 'UJ7216000009-1609' });
    await press(page, 'Add to home', 'Done', ...(os === 'IOS' ? ['Set Up'] : []), 'Next');
    await expect(page).toHaveURL(/settings\/frim-installation\/UJ7216000009/);
    hasInternet = false;
    await chooseWifi(page);
    await expect(page.locator('app-frim-step img')).toHaveJSProperty('naturalWidth', 800);
    hasInternet = true;
    await expect(button(page, 'Done')).toBeDisabled();
    await press(page, 'Done');
    await expect(heading(page, 'Updating firmware')).toBeVisible();
    await press(page, 'Next', 'Continue', 'Next', 'Send test signals');
    await button(page, 'My AC responds').dblclick();
    await expect(heading(page, 'Your Frimo is ready')).toBeVisible();
    expect(await simulator.requests('DELETE acSignals')).toHaveLength(1);

    await expect(page.getByRole('button', { name: 'Close' })).toHaveCount(1);
    await page.locator('app-star-rating button').nth(1).click();
    await page.getByRole('checkbox', { name: `Connecting to ${WIFI}` }).click();
    await expectAccessible(page);
    await button(page, 'Done').dblclick();
    await expect
      .poll(() => phone.payloadsOf('closeWindow'))
      .toEqual([{ navigate: { screen: 'DEVICE_DETAILS', params: { deviceSerial: 'UJ7216000009' } } }]);
    const steps = ['CONNECT_WIFI', 'UPDATE_FW', 'SETUP_AC_COMMAND_MATCHING', 'UPLOAD_COMMAND_TABLE', 'POSITION_DEVICE'];
    await expect
      .poll(() => monitored(simulator))
      .toEqual(
        expect.arrayContaining([
          ['mdc', { device: { serialNumber: 'UJ7216000009' } }],
          ...[...steps, 'COMPLETED'].map((step) => ['frimInstallationStep', { step }]),
          ['frimInstallationRating', { feedback: { rating: 2 } }],
          ['frimInstallationFeedback', { feedback: { rating: 2, categories: ['WIFI_SETUP'], comment: '' } }],
        ]),
      );
    expect(logged.join()).toContain('pushWifiCredentials');
    const stored = await page.evaluate(() =>
      JSON.stringify([localStorage, sessionStorage, document.cookie, location.href]),
    );
    expect(stored + JSON.stringify([await simulator.requests(), logged])).not.toContain(PASSWORD);
  });

test('going back from the setup of a control that was just added leads to the devices', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  const phone = await PhonePage.open(page, '/en/web-view/settings/add-device/native-device-scan');
  await phone.push('onQrCode', { qrCode: 'UJ7216000009-1609' });
  await press(page, 'Add to home');
  await expect(button(page, 'Done')).toBeVisible();
  await phone.goBack();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate: { screen: 'ROOMS_AND_DEVICES' } }]);
});

test('every failure on the way offers a way on, and the next control starts afresh', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'ac-setup' });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  const open = async (serial: string) => {
    await page.getByText(serial).click();
    await press(page, 'Continue installation');
  };
  await press(page, 'View devices');
  await open('UJ7217500001');
  await phone.failNext('not-found');
  await press(page, 'Done');
  await expect(page.getByText('No device found')).toBeVisible();
  await phone.push('connectToFrimDeviceState', { deviceSerial: 'UJ7117500002', success: true });
  await expectAccessible(page);
  await press(page, 'Retry', 'Next');
  await chooseWifi(page, 'wrong');
  await expect(page.getByRole('alert')).toContainText('Check the password');
  await expectAccessible(page);
  await phone.failNext('connection-lost');
  await chooseWifi(page);
  await press(page, 'Next');
  await expect(page.getByLabel(`${WIFI} password`)).toHaveValue(PASSWORD);

  await simulator.answer({ method: 'GET', path: 'firmwareStatus', status: 500, times: 4 });
  await simulator.answer({ method: 'POST', path: 'confirm/firmwareUpdate', status: 500, times: 1 });
  await press(page, 'Connect', 'Done');
  expect(await phone.payloadsOf('disconnectFromWifiDevice')).toEqual([{ deviceSerial: 'UJ7217500001' }]);
  await waitFor(page.getByText('The server does not answer.'));
  await waitFor(page.locator('app-error-modal'));
  await closeError(page);
  await press(page, 'Continue', 'Next', 'Try again', 'Continue');
  await waitFor(page.getByText('Update failed'));
  await expect(page.getByRole('link', { name: 'Contact Support' })).toBeVisible();

  await page.keyboard.press('Escape');
  await open('UJ7217500003');
  await press(page, 'Next', 'Try again', 'Continue', 'Skip', 'Skip');
  await expect(page.getByRole('link', { name: 'Refund options' })).toBeVisible();
  expect((await monitored(simulator)).filter(([name]) => String(name).endsWith('Skip'))).toEqual([
    ['frimInstallationAcModelNameSkip', {}],
    ['frimInstallationAcPictureSkip', {}],
  ]);

  await page.keyboard.press('Escape');
  await open('UJ7217500001');
  await press(page, 'Next', 'Finish setup');
  await expect(heading(page, 'Your Frimo is ready')).toBeVisible();
  await Promise.all([page.waitForEvent('load'), button(page, 'Close').click()]);
  await expect(page).toHaveURL(/device\/UJ7217500001/);
  await expect(page.getByText('Air conditioning').first()).toBeVisible();
});

test('an older control with an unknown remote control learns cooling and heating', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'ac-setup' });
  await PhonePage.open(page, '/en/web-view/settings/frim-installation/UJ7117500002', { os: 'IOS' });
  await press(page, 'Done', 'Set Up', 'Enter network manually');
  await page.getByLabel('Network name').fill('Hidden');
  await page.getByLabel('Security').selectOption({ label: 'No password' });
  await press(page, 'Connect', 'Done', 'Next', 'Try again', 'Continue');
  await page.getByLabel('Brand and model').fill(' Polar 9 ');
  await page.getByRole('radio', { name: '°F' }).click();
  await press(page, 'Confirm');
  await page.locator('[type=file]').setInputFiles({ name: 'a.png', mimeType: 'image/png', buffer: Buffer.from('a') });
  await press(page, 'Next', 'Next');
  expect(await bodies(simulator, 'PUT acSpecs')).toEqual([
    { modelName: 'Polar 9', remoteControl: { temperatureUnit: 'FAHRENHEIT' } },
  ]);

  await page.getByLabel('Temperature', { exact: true }).fill('20');
  await expect(page.getByText('from 59°F to 86°F')).toBeVisible();
  await page.getByLabel('Temperature', { exact: true }).fill('71');
  await press(page, 'Next', 'Back');
  await expect(page.getByLabel('Temperature', { exact: true })).toHaveValue('71');
  await teach(page, '61');
  await waitFor(button(page, 'Repeat this command'));
  await expectAccessible(page);
  await press(page, 'Repeat this command', 'Next', 'Next');
  expect(await bodies(simulator, 'POST COOL/restartStep')).toEqual([{ index: 1 }]);
  await press(page, 'Does not work', 'Reteach COOL mode');
  await teach(page, '62');
  await press(page, 'Next', 'Next', 'Works well', 'Record heat mode');
  await teach(page, '86');
  await press(page, 'Next', 'Next');
  await page.getByRole('checkbox', { name: 'AC Power' }).click();
  await press(page, 'Works well', 'Next', 'Finish setup');
  await expect(heading(page, 'Your Frimo is ready')).toBeVisible();
  expect(await bodies(simulator, 'POST HEAT/test')).toEqual([{ value: 'ON' }, { value: 'OFF' }]);
  expect((await monitored(simulator)).filter(([name]) => String(name).includes('Ac'))).toEqual([
    ['frimInstallationAcModelNameConfirm', { modelName: 'Polar 9' }],
    ['frimInstallationAcPictureConfirm', {}],
  ]);
});

test('leaving stops the test signals, and what cannot be installed here leads elsewhere', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'ac-setup' });
  const flow = '/en/web-view/settings/frim-installation';
  const phone = await PhonePage.open(page, `${flow}/UJ7117500002`, { version: '8.45.0' });
  const handedOver = (navigate: object) => expect.poll(() => phone.payloadsOf('closeWindow')).toEqual([{ navigate }]);
  await handedOver({ screen: 'NATIVE_FRIM_INSTALLATION', params: { deviceSerial: 'UJ7117500002' } });
  await page.goto(`${flow}/UJ7200000000?os=ANDROID&version=8.45.0`);
  await handedOver({ screen: 'ROOMS_AND_DEVICES' });

  await simulator.patch({
    homes: { 175: { installations: [{ id: 1, state: 'POSITION_DEVICE', devices: [{ serialNo: 'UJ7217500003' }] }] } },
  });
  await page.goto(`${flow}/UJ7217500003?os=ANDROID&version=8.45.0`);
  await press(page, 'Next', 'Send test signals');
  await expect(button(page, 'My AC responds')).toBeEnabled();
  await press(page, 'Close');
  await expect.poll(() => simulator.requests('DELETE acSignals')).toHaveLength(1);

  await page.reload();
  await press(page, 'Next', 'Send test signals');
  await expect(button(page, 'My AC responds')).toBeEnabled();
  await simulator.forgetRequests();
  await page.reload();
  await expect.poll(() => simulator.requests('DELETE acSignals')).not.toHaveLength(0);
});

test('a step whose answer is lost goes on, and the back button sends the feedback', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'ac-setup' });
  await simulator.patch({
    homes: { 175: { installations: [{ id: 1, state: 'POSITION_DEVICE', devices: [{ serialNo: 'UJ7217500003' }] }] } },
  });
  await page.route('**/confirm/devicePosition*', async (route) => {
    await route.fulfill({ response: await route.fetch(), status: 500 });
  });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await press(page, 'View devices');
  await page.getByText('UJ7217500003').click();
  await press(page, 'Continue installation', 'Next', 'Finish setup');
  await closeError(page);
  await page.locator('app-star-rating button').first().click();
  await page.getByRole('checkbox', { name: 'Setting up the AC' }).click();
  await phone.goBack();
  await expect
    .poll(async () => (await monitored(simulator)).slice(-2))
    .toEqual([
      ['frimInstallationFeedback', { feedback: { rating: 1, categories: ['AC_MATCHING'], comment: '' } }],
      ['mdc'],
    ]);
});
