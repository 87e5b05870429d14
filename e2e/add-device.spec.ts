/*
 * Drives the whole flow for adding a device, from typed or scanned code through lookup, consent
 * and registration to the step that follows. Some tests use a plain browser, others a page with a
 * phone bridge or a complete simulated phone. They check what the user sees and also what left the
 * page: logged GraphQL operations, messages to the phone and codes kept in localStorage. Failures
 * are injected for a limited number of requests, so that a retry in the same test can succeed.
 */
import type { Page } from '@playwright/test';
import type { FixtureName } from '../simulator/fixtures/fixtures.ts';
import { PhonePage, openSimulatedPhone } from './phone.ts';
import { type Simulator, expect, expectAccessible, test } from './support.ts';

const LIST = 'settings/home/rooms-and-devices';
const FLOW = `/en/main/${LIST}/add-device`;

/**
 * A dialog can repeat a button name of the page beneath it, and the last match in document order
 * is the one pressed.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const storedCodes = (page: Page) =>
  page.evaluate(() => Object.keys(localStorage).filter((key) => key.startsWith('registrationInfo')));
const label = (serial: string, code: string) => ({ qrCode: `https://kivo.example/device/${serial}/${code}` });

async function signIn(simulator: Simulator, fixture: FixtureName): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
}

/**
 * Enter in the code field submits the form, so callers need no button press.
 */
async function type(page: Page, serial: string, code: string): Promise<void> {
  await page.getByLabel('Serial number').fill(serial);
  await page.getByLabel('Code', { exact: true }).fill(code);
  await page.keyboard.press('Enter');
}

/**
 * Returns one entry per logged request, retries and duplicates included, so comparing the whole
 * array also checks how often an operation was sent. Bodies may be null, hence the optional
 * access.
 */
async function variablesOf(simulator: Simulator, operation: string): Promise<unknown[]> {
  const bodies = (await simulator.requests('POST')).map(({ body }) => body as Record<string, unknown> | null);
  return bodies.filter((body) => body?.['operationName'] === operation).map((body) => body?.['variables']);
}

/** The path of the registration backend, once it has been asked. */
const backendPath = async (simulator: Simulator) =>
  (await simulator.requests('POST')).find(({ body }) => (body as { operationName?: string })?.operationName)!.path;

test('without a camera a typed bridge and a second device join an empty home', async ({ page, home, simulator }) => {
  await home('empty-home');
  const add = async (serial: string, code: string) => {
    await button(page, 'Add device').click();
    await expect(page.getByRole('heading', { name: 'Camera not available' })).toBeVisible();
    await button(page, 'Enter code manually').click();
    await type(page, serial, code);
    await expect(button(page, 'Add to home')).toBeEnabled();
  };

  // Spaces and lower case are accepted: " nv71 1600 0001 " has to end up as NV7116000001, the
  // serial in the address checked below.
  await add(' nv71 1600 0001 ', '16-01');
  // The device must survive a reload at this point, which it can only do if its code was stored.
  await page.reload();
  await expect(button(page, 'Add to home')).toBeEnabled();
  // The path can be read here because the lookup has already made a request. Only the next request
  // fails, so "Try again" gets through.
  await simulator.answer({ method: 'POST', path: await backendPath(simulator), status: 500, times: 1 });
  await button(page, 'Add to home').click();
  await expectAccessible(page);
  await button(page, 'Try again').click();
  await expect(page).toHaveURL(/activate-internet-bridge\?.*nvSerialNumber=NV7116000001/);
  expect(await storedCodes(page)).toEqual([]);
  await page.keyboard.press('Escape');

  // Clears the failed and repeated requests of the bridge, so the AddDevice check below sees the
  // second device alone.
  await simulator.forgetRequests();
  await add('XU7216000002', '1602');
  // A double click must still send a single AddDevice, as the one-element array below demands.
  await button(page, 'Add to home').dblclick();
  // Either next step is accepted, since the bridge added before may or may not count as connected.
  await expect(page).toHaveURL(/(activate-smart-thermostat|internet-bridge-not-connected)\?serialNumber=XU7216000002/);
  expect(await variablesOf(simulator, 'AddDevice')).toEqual([{ serial: 'XU7216000002', authCode: '1602' }]);
  // The code of an added device is gone after a reload, and nobody is asked for it again.
  await page.reload();
  await button(page, 'Back').click();
  await expect(page.getByText('NV7116000001')).toBeVisible();

  // Its room is the first of this home.
  await page.getByText('XU7216000002').click();
  await page.getByRole('button', { name: /^Room/ }).click();
  await button(page, 'New room').click();
  await page.getByRole('dialog').getByRole('textbox').fill('Den');
  await button(page, 'Save').click();
  await expect(button(page, 'Room Den')).toBeVisible();
  await page.getByRole('link', { name: 'Home', exact: true }).click();
  await expect(page.locator('app-heating-widget')).toContainText('Den');
});

test('every refusal of a typed code says what to do next', async ({ page, simulator }) => {
  await signIn(simulator, 'empty-home');
  await page.goto(`${FLOW}/manual-registration`);
  const WRONG = 'No device has this serial number and code.';
  // With a fourth entry the refusal is a dialog closed by that button. Without one the message
  // stands in the form, which stays open for the next code.
  const cases: [serial: string, code: string, text: string, closes?: string][] = [
    ['XU72', '1602', WRONG],
    ['DX7416000013', '1613-001-3013', 'Continue in the kivo', 'Got it'],
    ['XU7216000002', '9999', WRONG],
    ['UJ7216000031', '1631', 'This device belongs to another home.', 'Close'],
    ['DX7216000033', '1633', 'Add the Bridge first', 'Close'],
    ['GK7016000034', '1634', 'This model cannot be added', 'Close'],
  ];
  for (const [serial, code, text, closes] of cases) {
    await type(page, serial, code);
    await expect(page.getByText(text)).toBeVisible();
    if (closes) await button(page, closes).click();
    else await expectAccessible(page);
  }
  // Six codes were typed but only four lookups may be sent, so the others are refused without this
  // query.
  expect(await variablesOf(simulator, 'DeviceRegistrationInfo')).toHaveLength(4);
  expect(await storedCodes(page)).toEqual([]);

  // A failed check is not a refusal: the flow can go on, but it leads to the app stores instead of
  // "Add to home".
  await simulator.answer({ method: 'POST', path: await backendPath(simulator), status: 504, times: 1 });
  await type(page, 'UJ7216000009', '1609');
  await expect(page.getByText('The device could not be checked.')).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Register device').click();
  await expect(page.getByRole('link', { name: 'App Store' })).toBeVisible();
  await expect(button(page, 'Add to home')).toHaveCount(0);
  // The unchecked code stays stored while the flow is open and is dropped when Escape leaves it.
  expect(await storedCodes(page)).toHaveLength(1);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/rooms-and-devices$/);
  expect(await storedCodes(page)).toEqual([]);
});

test('a step without its device leads to the start, and consents keep the device', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  // Nothing has been scanned or typed yet. Even the address that names a device leads to the
  // start, because its serial alone comes without a code; the "from" value has to survive the
  // redirect.
  for (const [address, start] of [
    ['?from=QR_CODE_SCANNER', /add-device\/device-scan\?from=QR_CODE_SCANNER$/],
    ['/import-home-setup', /add-device\/device-scan$/],
    ['/device-found?serialNumber=XU7216000002&deviceType=XU72', /add-device\/device-scan$/],
  ] as const) {
    await page.goto(FLOW + address);
    await expect(page).toHaveURL(start);
  }

  await page.goto(`${FLOW}/manual-registration`);
  await type(page, 'XU7216000021', '1621');
  await expect(page.getByRole('heading', { name: /needs your consent/ })).toBeVisible();
  await button(page, 'Accept').click();
  await expect(page.getByRole('heading', { name: 'Energy and comfort services' })).toBeVisible();
  await button(page, 'Accept').click();
  await expect(page).toHaveURL(/device-found\?serialNumber=XU7216000021&deviceType=XU72&/);
  await button(page, 'Back').click();
  // Typing the same device again leads straight to "Add to home", so consents already given are
  // not asked for twice.
  await type(page, 'XU7216000021', '1621');
  await button(page, 'Add to home').click();
  await expect(page).toHaveURL(/activate-smart-thermostat\?serialNumber=XU7216000021&deviceType=XU72$/);
});

test('the phone app hands over codes: a later one wins, and every way out works', async ({ page, simulator }) => {
  await signIn(simulator, 'classic');
  const phone = await PhonePage.open(page, '/en/web-view/settings/add-device/native-device-scan');
  // Gives the target of the latest closeWindow message, or undefined while none has been sent,
  // which lets it be polled.
  const lastScreen = async () => ((await phone.payloadsOf('closeWindow')).at(-1) as { navigate: object })?.navigate;
  await expect(page.getByRole('heading', { name: 'Add device' })).toBeVisible();

  await phone.push('onQrCode', { qrCode: 'WIFI:S:Elm;P:secret;;' });
  await expect(page.getByRole('heading', { name: 'Code not recognised' })).toBeVisible();
  await phone.push('onQrCode', label('UJ7216000031', '1631'));
  await expect(page.getByRole('heading', { name: 'Already registered' })).toBeVisible();
  await expectAccessible(page);
  await button(page, 'Scan another code').click();
  await expect.poll(lastScreen).toEqual({ screen: 'QR_CODE_SCANNER' });

  // Both lookups are held back for 300 ms, so the second code arrives while the first is still
  // being checked. The bridge must win, and the code of XU7216000002 must not remain stored.
  await simulator.answer({ method: 'POST', path: await backendPath(simulator), delayMs: 300, times: 2 });
  await phone.push('onQrCode', label('XU7216000002', '1602'));
  await phone.push('onQrCode', label('NV7116000001', '1601'));
  await expect(page).toHaveURL(
    /\/settings\/add-device\/device-found\?serialNumber=NV7116000001&.*from=QR_CODE_SCANNER/,
  );
  expect(await storedCodes(page)).toEqual(['registrationInfo-NV7116000001']);
  await expect(page.getByText('This one takes its place')).toBeVisible();
  await button(page, 'Add to home').click();
  // The window closes with everything the replacement screen needs, the code included.
  await expect.poll(lastScreen).toEqual({
    screen: 'BRIDGE_REPLACEMENT',
    params: { deviceSerial: 'NV7116000001', deviceType: 'NV71', authCode: '1601', installFlowId: '879.2' },
  });
});

test('with stacks the flow leads back step by step, and at its end to the list', async ({ page, simulator }) => {
  await signIn(simulator, 'empty-home');
  const phone = await PhonePage.open(page, '/en/web-view/settings');
  await button(page, 'Rooms and devices').click();
  await expect(page).toHaveURL(/rooms-and-devices$/);
  // The phone's scanner opens the flow in a web view of its own, so the test puts a step on the stack itself.
  await page.evaluate(() => {
    const path = `${location.pathname}/add-device/manual-registration`;
    const state = JSON.parse(sessionStorage.getItem('stack-router-state')!);
    // The stored path has no language prefix: "/en/web-view/…" becomes "/web-view/…". The address
    // set below names the same step, so stack and location agree when the reload starts the app
    // from them.
    state.tabs.SETTINGS.push([[path.replace('/en/', '/')], {}, { context: 'add-device' }]);
    sessionStorage.setItem('stack-router-state', JSON.stringify(state));
    history.replaceState(null, '', path);
  });
  await page.reload();
  await type(page, 'NV7116000001', '1601');
  await expect(button(page, 'Add to home')).toBeEnabled();
  // Going back from the found device must return to the typed step on the stack, whose form is
  // used again next.
  expect(await phone.goBack()).toMatchObject({ didGoBack: true });
  await type(page, 'NV7116000001', '1601');
  await button(page, 'Add to home').click();
  await expect(page).toHaveURL(/activate-internet-bridge/);
  await page.keyboard.press('Escape');
  await expect(page.getByText('NV7116000001')).toBeVisible();
  await expect(page).toHaveURL(/rooms-and-devices$/);
  // A single step back from the list reaches the settings, so no step of the finished flow is left
  // on the stack.
  await phone.goBack();
  await expect(page).toHaveURL(/web-view\/settings$/);
});

test('a typed Matter code is decoded by the phone, and a classic home refuses the device', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'classic');
  await PhonePage.open(page, '/en/web-view/settings/add-device/manual-registration');
  await type(page, 'dx7416000013', '1613-001-3013');
  await button(page, 'Add to home').click();
  await expect(page.getByText('Cannot be registered')).toBeVisible();
  // The eleven typed digits 16130013013 give the passcode 16130013, and the serial typed in lower
  // case is sent in capitals.
  expect(await variablesOf(simulator, 'AddMatterDevice')).toEqual([{ serial: 'DX7416000013', passcode: 16130013 }]);
  await button(page, 'Close').click();
  await button(page, 'Back').click();
  await expect(page.getByLabel('Serial number')).toBeVisible();
});

test('a device that needs a bridge waits for it, also when the home could not be asked at first', async ({
  page,
  simulator,
}) => {
  await signIn(simulator, 'empty-home');
  let hasFailed = false;
  await page.route(
    (url) => url.pathname.endsWith('/graphql'),
    (route) => {
      // Only the first connection query fails. Other operations, and the same query after "Try
      // again", fall through to the simulator.
      if (hasFailed || route.request().postDataJSON().operationName !== 'HomeLumoConnectionStatus')
        return route.fallback();
      // Set before the answer goes out, so a query arriving meanwhile is not failed as well.
      hasFailed = true;
      return route.fulfill({ status: 500 });
    },
  );
  await PhonePage.open(page, '/en/web-view/settings/add-device/manual-registration');
  await type(page, 'DX7416000013', '16130013013');
  await button(page, 'Try again').click();
  await expect(page).toHaveURL(/bridge-lumo-needed-v2/);
  // Without a bridge the device must not be sent at all, not even as an attempt that the backend
  // refuses.
  expect(await variablesOf(simulator, 'AddMatterDevice')).toEqual([]);
});

test('neither a user test nor an old iOS adds a Matter device', async ({ page, simulator }) => {
  await signIn(simulator, 'empty-home');
  const path = '/en/web-view/settings/add-device/native-device-scan';
  const phone = await PhonePage.open(page, path, { os: 'IOS' });
  // Each scan waits for the start heading first, so the code is pushed only when the scanning step
  // is showing again.
  const scan = async (matterOnboardingPayload = 'MT:Y.K90-KA16140014014') => {
    await expect(page.getByRole('heading', { name: 'Add device' })).toBeVisible();
    await phone.push('onMatterQrCode', { serialNumber: 'XU7416000014', passcode: 16140014, matterOnboardingPayload });
  };

  await scan();
  // The older system version arrives after the scan, so "Continue" has to judge by the newest data
  // from the phone, not by what it knew at opening.
  await phone.push('onNewMetaData', { device: { os: 'IOS', version: '8.60.0', osVersion: '16.3' } });
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Update iOS' })).toBeVisible();

  await simulator.patch({ homes: { 160: { details: { enabledFeatures: ['FIGMA_USER_TEST_INSTALLATION'] } } } });
  // Opening the page anew lets it load the home with the feature just switched on.
  await page.goto(path);
  await scan('MT:short');
  await expect(page.getByRole('heading', { name: 'Code not recognised' })).toBeVisible();
  await scan();
  await expect.poll(() => phone.payloadsOf('openUrl')).toEqual([{ url: expect.stringMatching(/\/matter-test$/) }]);
  // Three scans lead to one lookup in total, as the malformed payload and the user test do not
  // both add another.
  expect(await variablesOf(simulator, 'MatterDeviceRegistrationInfo')).toHaveLength(1);
  expect(await variablesOf(simulator, 'AddMatterDevice')).toEqual([]);
});

test('the simulated phone imports a prepared home, and scans a Matter device next', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'empty-home' });
  const app = await openSimulatedPhone(page);
  // Presses buttons inside the app on the phone's screen, while button(page, …) below reaches the
  // controls around it, such as "Scan label".
  const press = (name: string) => app.getByRole('button', { name, exact: true }).last().click();
  const scan = async (name: string) => {
    await press('Add device');
    await page.getByLabel('Device from the box').selectOption({ label: name });
    await button(page, 'Scan label').click();
    await press('Add to home');
  };

  await scan('Prepared Bridge Lumo');
  await expect(app.getByText('3 rooms with 4 devices')).toBeVisible();
  const path = await backendPath(simulator);
  // This failure is a GraphQL result naming an error type, unlike the plain status 500 used
  // further down, and the two lead to different messages.
  const refusal = { data: { addDevice: { __typename: 'DeviceGenerationError' } } };
  await simulator.answer({ method: 'POST', path, body: refusal, times: 1 });
  await press('Add only this device');
  await expect(app.getByText('Cannot be registered')).toBeVisible();
  await press('Close');

  await simulator.answer({ method: 'POST', path, status: 500, times: 1 });
  await press('Import home');
  await press('Try again');
  await press('Continue');
  await expect(app.getByRole('group', { name: 'Kitchen' })).toBeVisible();
  const ownershipDevice = { serial: 'NV7277130240', authCode: '1612' };
  // Two entries are expected, the failed import and its retry, both with the same serial and code.
  // Choosing "Add only this device" earlier must not have sent one.
  expect(await variablesOf(simulator, 'applyHomeSetup')).toEqual([{ ownershipDevice }, { ownershipDevice }]);

  await scan('Quonel Lumo');
  // Polled because the press returns before the request is logged. The home has its bridge by now,
  // so the Matter device is sent on without the step that asks for one.
  await expect
    .poll(() => variablesOf(simulator, 'AddMatterDevice'))
    .toEqual([{ serial: 'DX7416000013', passcode: 16130013 }]);
});

test('a home that has its Bridge Lumo, but no room yet, is not welcomed as a new one', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'empty-home' });
  const app = await openSimulatedPhone(page);
  await app.getByRole('button', { name: 'Add device' }).click();
  await page.getByLabel('Device from the box').selectOption({ label: 'Bridge Lumo' });
  await button(page, 'Scan label').click();
  await app.getByRole('button', { name: 'Add to home' }).click();
  await expect(app.getByRole('heading', { name: /Power your/ })).toBeVisible();

  // The bridge was added inside the simulated phone; this page signs in itself to look at the same
  // home.
  await simulator.signIn();
  await page.goto('/en/main/home');
  // An array makes the check cover the number of cards too: exactly one, with the text "Add more".
  await expect(page.locator('app-no-zone-card')).toHaveText([/Add more/]);
});
