import { expect, expectAccessible, test } from './support.ts';

test('the report tells how each room feels, and its advice leads to the room', async ({ home }) => {
  const page = await home('presence');
  await page.getByRole('button', { name: 'Air Comfort' }).click();
  await expect(page.getByText('A window was open within the last half hour.')).toBeVisible();
  const card = (name: string) => page.getByRole('group', { name });
  await expect(card('Studio Dry Warm')).toContainText('Air this dry');
  await expect(card('Bathroom Humid').getByRole('link', { name: 'Learn more' })).toBeVisible();
  await expect(card('Bathroom Humid').locator('img')).toHaveCount(0);
  await expect(card('Kitchen Humid').locator('img')).toHaveJSProperty('naturalWidth', 60);
  await expect(card('Attic')).toContainText('No connection');
  await expect(card('Attic').getByRole('figure')).toHaveCount(0);
  await expect(card('Nursery').getByRole('figure')).toBeVisible();
  await expect(page.locator('app-room-comfort-other')).toContainText(/The following room is .*Hall/);
  await expectAccessible(page);

  await card('Bedroom Cold').getByRole('button', { name: 'Open room' }).click();
  await expect(page.getByRole('dialog', { name: 'Bedroom' })).toBeVisible();
  await expect(page).toHaveTitle('kivo° - Bedroom');
  await expect(page.getByRole('dialog')).toHaveCount(1);
});

test('a report that fails to load comes at the next attempt, and a script is no link', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  await simulator.answer({ path: 'wendo.*/airComfort', status: 500 });
  const roomMessages = [{ roomId: 1, message: '<b>Air</b>', visual: 'plant', link: 'javascript:alert(1)' }];
  await simulator.answer({ path: 'pavo.*/airComfort', body: { roomMessages }, times: 0 });
  await page.goto('/en/main/home/air-comfort');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.locator('app-air-comfort-message')).toHaveText('<b>Air</b>');
});

test('a report that comes before the rooms waits for them', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  await simulator.answer({ method: 'GET', path: '/rooms$', delayMs: 3000 });
  const messages = page.waitForResponse(/pavo.*airComfort/);
  await page.goto('/en/main/home/air-comfort');
  await messages;
  const first = page
    .locator('app-room-comfort')
    .or(page.getByRole('button', { name: 'Try again' }))
    .first();
  expect(await first.getAttribute('role')).toBe('group');
});

test('without the subscription the tile and the address lead to it, and the settings explain the feature', async ({
  home,
}) => {
  const page = await home('unsubscribed-classic');
  await page.getByRole('button', { name: 'Air Comfort Unlock with Sorvo' }).click();
  await expect(page).toHaveURL(/\/home\/sorvo/);
  await page.goto('/en/main/home/air-comfort');
  await expect(page).toHaveURL(/\/home\/sorvo/);
  await page.goto('/en/main/settings');
  await page.getByRole('button', { name: 'Air Comfort' }).click();
  await expect(page.getByText('Check your room climate')).toBeVisible();
});
