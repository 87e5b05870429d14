import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, closeError, expect, test } from './support.ts';

const click = (text: string) => (page: Page) => page.getByText(text, { exact: true }).click();
const save = (label: string, value: string) => async (page: Page) => {
  await page.getByLabel(label, { exact: true }).fill(value);
  await page.getByRole('button', { name: 'Save' }).click();
};
const bodies = async (simulator: Simulator, filter: string) =>
  (await simulator.requests(filter)).map(({ body }) => body);

async function open(page: Page, simulator: Simulator, path: string, isLumo = false): Promise<void> {
  await simulator.start({ fixture: isLumo ? 'cancelled-lumo' : 'classic' });
  await PhonePage.open(page, `/en/web-view/${path}`);
}

/** What the user changes, what somebody else changes in the same record meanwhile, and what is then written. */
const cases = {
  'holiday mode': {
    path: 'settings/skills/holiday-mode',
    isLumo: true,
    act: click('Same for all rooms'),
    elsewhere: { holidayMode: { enabled: false, active: false } },
    read: '/settings/holidayMode$',
    write: 'PATCH /settings/holidayMode',
    expected: { enabled: false, roomSettings: { activeMode: 'ALL_ROOMS' } },
  },
  'the notifications of a phone': {
    path: 'settings/notifications',
    act: click('Open windows'),
    elsewhere: { phones: { 5: { settings: { geoTrackingEnabled: false } } } },
    read: '/mobileDevices/5/settings$',
    write: 'PUT /mobileDevices/5/settings',
    expected: { geoTrackingEnabled: false, pushNotifications: { openWindowReminder: false } },
  },
  'what a phone shares': {
    path: 'more/data-sharing',
    act: click('Share debugging information'),
    elsewhere: { phones: { 5: { settings: { geoTrackingEnabled: false } } } },
    read: '/mobileDevices/5/settings$',
    write: 'PUT /mobileDevices/5/settings',
    expected: { geoTrackingEnabled: false, onDemandLogRetrievalEnabled: true },
  },
  'the battery e-mails': {
    path: 'settings/notifications/low-battery',
    act: click('Emails'),
    elsewhere: { emailNotifications: { newsletter: true } },
    read: '/emailNotificationSettings$',
    write: 'PATCH /emailNotificationSettings',
    expected: { newsletter: true, lowBatteryReminder: false },
  },
  'the reminder of Valtry': {
    path: 'settings/notifications/valtry',
    act: click('In-App Message'),
    elsewhere: { energy: { reminder: { frequency: 'YEARLY' } } },
    read: '/reminder$',
    write: 'PUT /reminder',
    expected: { frequency: 'YEARLY' },
  },
  'open window detection': {
    path: 'settings/open-window-detection/1',
    act: (page: Page) => page.getByRole('checkbox').click(),
    elsewhere: { rooms: { 1: { openWindowDetection: { timeoutInSeconds: 1800 } } } },
    read: '/zones$',
    write: 'PUT /zones/1/openWindowDetection',
    expected: { enabled: false, timeoutInSeconds: 1800 },
  },
  'the name of the home': {
    path: 'settings/home/details/rename',
    act: save('Home name', 'Chalet'),
    elsewhere: { details: { address: { city: 'Kiel' } } },
    read: '/homes/7$',
    write: 'PUT /details',
    expected: { name: 'Chalet', address: { city: 'Kiel' } },
  },
  'the contact of the home': {
    path: 'settings/home/details/contact',
    act: save('Phone number (optional)', '040 1234'),
    elsewhere: { details: { name: 'Oak House', contactDetails: { email: 'ben@example.org' } } },
    read: '/homes/7$',
    write: 'PUT /details',
    expected: { name: 'Oak House', contactDetails: { email: 'ben@example.org', phone: '040 1234' } },
  },
};

for (const [what, { path, act, elsewhere, read, write, expected, ...line }] of Object.entries(cases))
  test(`${what}: a change keeps what somebody else has changed, and is refused when that cannot be read`, async ({
    page,
    simulator,
  }) => {
    await open(page, simulator, path, 'isLumo' in line);
    await expect(page.locator('app-switch-row, input').first()).toBeVisible();
    await simulator.answer({ method: 'GET', path: read, status: 500 });
    await act(page);
    await closeError(page);
    expect(await bodies(simulator, write)).toEqual([]);
    await simulator.patch({ homes: { ['isLumo' in line ? 43 : 7]: elsewhere } });
    await act(page);
    await expect.poll(() => bodies(simulator, write)).toMatchObject([expected]);
  });

test('open window detection: a page that closes sends what waits behind a running change', async ({
  page,
  simulator,
}) => {
  const { path, act, write } = cases['open window detection'];
  await open(page, simulator, path);
  await simulator.answer({ method: 'PUT', path: '/openWindowDetection', delayMs: 60_000 });
  await act(page);
  await expect.poll(() => bodies(simulator, write)).toHaveLength(1);
  await page.getByRole('slider', { name: 'minutes' }).press('ArrowRight');
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  await expect.poll(() => bodies(simulator, write)).toHaveLength(2);
  expect((await bodies(simulator, write))[1]).toMatchObject({ enabled: false, timeoutInSeconds: 960 });
});

for (const what of ['open window detection', 'the name of the home'] as const)
  test(`${what}: a page that closes does not wait for the record`, async ({ page, simulator }) => {
    const { path, act, read, write } = cases[what];
    await open(page, simulator, path);
    await expect(page.locator('app-switch-row, input').first()).toBeVisible();
    await simulator.answer({ method: 'GET', path: read, delayMs: 60_000 });
    await act(page);
    await page.evaluate(() => dispatchEvent(new Event('pagehide')));
    await expect.poll(() => bodies(simulator, write)).toHaveLength(1);
  });
