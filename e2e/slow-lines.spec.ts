import type { Page } from '@playwright/test';
import { closeError, expect, holdRequests, setHidden, test } from './support.ts';

const tile = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const slider = (page: Page) => page.getByRole('slider', { name: 'Temperature' });
const allOff = (page: Page) =>
  page.getByRole('list', { name: 'Quick actions' }).getByRole('button', { name: 'All off' }).click();

/** The panel of a classic room is opened, its slider gets these keys, and it is closed again. */
async function setRoom(page: Page, room: string, ...keys: string[]): Promise<void> {
  await tile(page, room).click();
  for (const key of keys) await slider(page).press(key);
  await page.keyboard.press('Escape');
  await expect(slider(page)).toHaveCount(0);
}

test('a presence that is still being saved shows in the panel that is opened again', async ({ home }) => {
  const page = await home('presence');
  const letGo = await holdRequests(page, 'PUT', /presenceLock/);
  const choices = page.getByRole('group', { name: 'Presence' });
  await tile(page, 'Geofencing').click();
  await choices.getByRole('button', { name: 'Away' }).click();
  await page.keyboard.press('Escape');
  await expect(choices).toHaveCount(0);
  await tile(page, 'Geofencing').click();
  await expect(choices.getByRole('button', { pressed: true })).toHaveText('Away');
  await expect(choices.getByRole('button', { name: 'Home' })).toBeDisabled();
  letGo();
  await expect(choices.getByRole('button', { name: 'Home' })).toBeEnabled();
  await expect(choices.getByRole('button', { pressed: true })).toHaveText('Away');
});

test('what hot water does while away is still there when the page is opened again', async ({ home, simulator }) => {
  const page = await home('lumo');
  await simulator.answer({ method: 'PUT', path: '/awayConfig', delayMs: 3000 });
  await tile(page, /^Hot water/).click();
  await tile(page, 'Smart Schedule').click();
  const choose = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const isHeated = page.getByRole('checkbox', { name: 'Hot Water' });
  await choose('Away');
  await isHeated.press('Space');
  await choose('Home');
  await expect(isHeated).toHaveCount(0);
  await choose('Away');
  await expect(isHeated).toBeChecked();
});

test('air conditioning that is opened again shows what is on its way, and can be set back', async ({
  home,
  simulator,
}) => {
  const page = await home('classic');
  await simulator.answer({ method: 'PUT', path: '/overlay', delayMs: 4000 });
  const sent = page.waitForRequest(/overlay/);
  await tile(page, 'Office').click();
  await slider(page).press('ArrowUp');
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '16°');
  await page.keyboard.press('Escape');
  await expect(slider(page)).toHaveCount(0);
  await sent;
  const readAgain = page.waitForRequest(/zones\/\d+\/state/);
  await tile(page, 'Office').click();
  await readAgain;
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '16°');
  await slider(page).press('ArrowDown');
  await expect.poll(() => simulator.requests('PUT /overlay').then(({ length }) => length)).toBe(2);
});

for (const wakes of [true, false])
  test(`"All off" holds when the phone is put away right after it${wakes ? ', and taken up again' : ''}`, async ({
    home,
    simulator,
  }) => {
    const page = await home('classic');
    const letGo = await holdRequests(page, 'PUT', /zones\/1\/overlay/);
    await setRoom(page, 'Living room', 'End');
    await allOff(page);
    await setHidden(page, true);
    await expect.poll(() => simulator.requests('POST /overlay').then(({ length }) => length)).toBe(1);
    if (wakes) await setHidden(page, false);
    letGo();
    await expect.poll(() => simulator.requests('POST /overlay').then(({ length }) => length)).toBe(2);
    await setHidden(page, false);
    await expect(tile(page, 'Living room')).toContainText('Off');
  });

test('"All off" that the home refuses is told also over the panel of a room', async ({ home, simulator }) => {
  const page = await home('classic');
  await simulator.answer({ method: 'POST', path: '/overlay', status: 503 });
  const letGo = await holdRequests(page, 'POST', /overlay/);
  await allOff(page);
  await tile(page, 'Living room').click();
  await expect(slider(page)).toBeVisible();
  letGo();
  await closeError(page);
  await expect(slider(page)).toBeVisible();
});

test('the settings of a room open while its temperature is still being saved', async ({ home }) => {
  const page = await home('classic');
  await page.route(/zones\/1\/overlay/, () => undefined);
  await setRoom(page, 'Living room', 'End');
  await page.getByRole('link', { name: 'Settings' }).click();
  await page.getByText('Rooms and devices').click();
  await tile(page, 'Living room').click();
  await expect(tile(page, /^Manual Control/)).toBeVisible();
});
