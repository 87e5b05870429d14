import type { Page } from '@playwright/test';
import { type Simulator, expect, setHidden, test } from './support.ts';

async function open(page: Page, simulator: Simulator, fixture: 'classic' | 'lumo' = 'classic'): Promise<void> {
  await simulator.start({ fixture });
  await simulator.signIn();
  await page.goto('/en/main/home');
  await expect(page.getByRole('button', { name: 'Living room' })).toBeVisible();
}

/** Like the living room, and last in the order. Gives the id of the home. */
async function addRoom(simulator: Simulator, differences: object): Promise<string> {
  const { homes } = await simulator.world<{
    homes: Record<string, { rooms: Record<string, object>; roomOrder: number[] }>;
  }>();
  const [[id, { rooms, roomOrder }]] = Object.entries(homes);
  const room = { ...rooms[1], ...differences, id: 9 };
  await simulator.patch({ homes: { [id]: { rooms: { 9: room }, roomOrder: [...roomOrder, 9] } } });
  return id;
}

const states = { classic: 'GET /zoneStates', lumo: 'GET /rooms' } as const;

for (const fixture of ['classic', 'lumo'] as const)
  test(`the ${fixture} home stays current, sleeps while hidden and is current at once when shown`, async ({
    page,
    simulator,
  }) => {
    await open(page, simulator, fixture);
    await simulator.forgetRequests();
    for (let i = 0; i < 3; i++) {
      await simulator.pass(16_000);
      await expect.poll(async () => (await simulator.requests(states[fixture])).length).toBe(i + 1);
    }
    await setHidden(page, true);
    await simulator.forgetRequests();
    await simulator.pass(120_000);
    expect(await simulator.requests(states[fixture])).toEqual([]);
    await setHidden(page, false);
    await simulator.pass(1000);
    await expect.poll(async () => (await simulator.requests(states[fixture])).length).toBe(1);
  });

test('refreshing goes on after an outage of an hour', async ({ page, simulator, context }) => {
  await open(page, simulator);
  await context.setOffline(true);
  for (let minute = 0; minute < 60; minute++) await page.clock.runFor(60_000);
  await simulator.forgetRequests();
  await context.setOffline(false);
  await simulator.pass(20_000);
  await expect.poll(async () => (await simulator.requests('GET /zoneStates')).length).toBeGreaterThan(0);
});

test('a room that was added elsewhere appears', async ({ page, simulator }) => {
  await open(page, simulator);
  await addRoom(simulator, { name: 'Attic' });
  await simulator.pass(16_000);
  await expect(page.getByRole('button', { name: 'Attic' })).toBeVisible();
  expect(await page.evaluate(() => sessionStorage.getItem('reloadOrigin'))).toBe('PERIODIC_REFRESH_INVALID_ROOMS');
});

test('a zone of a kind that the page does not know keeps no room away, and reloads nothing', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  const id = await addRoom(simulator, { name: 'Sauna', type: 'SAUNA' });
  await simulator.answer({ path: '/zones/9/capabilities$', status: 422, times: 0 });
  await page.goto('/en/main/home');
  const livingRoom = page.getByRole('button', { name: 'Living room' });
  await expect(livingRoom).toBeVisible();
  await simulator.patch({ homes: { [id]: { rooms: { 1: { connected: false } } } } });
  await simulator.pass(16_000);
  await expect(livingRoom).toContainText('No connection');
  expect(await page.evaluate(() => sessionStorage.getItem('reloadOrigin'))).toBeNull();
});

test('two rooms changed at the same moment both end on their new value', async ({ home, simulator }) => {
  const page = await home();
  await simulator.answer({ method: 'PUT', path: '/zones/1/overlay', delayMs: 1500, times: 1 });
  for (const room of ['Living room', 'Bedroom']) {
    await page.getByRole('button', { name: room }).click();
    const slider = page.getByRole('slider', { name: 'Temperature' });
    await slider.dispatchEvent('mousedown');
    await slider.fill('100');
    await slider.dispatchEvent('mouseup');
    await page.getByRole('button', { name: 'Close' }).click();
    await expect(slider).toBeHidden();
  }
  for (const room of ['Living room', 'Bedroom'])
    await expect(page.getByRole('button', { name: room })).toContainText(/to 25/, { timeout: 10_000 });
});

test('two phones that change one room agree after the next refresh', async ({ context, page, simulator }) => {
  await open(page, simulator);
  const other = await context.newPage();
  await other.goto('/en/main/home/zoneV2/1');
  await page.getByRole('button', { name: 'Living room' }).click();
  const sliders = [page, other].map((phone) => phone.getByRole('slider', { name: 'Temperature' }));
  for (const [index, position] of ['100', '50'].entries()) {
    await sliders[index].dispatchEvent('mousedown');
    await sliders[index].fill(position);
    await sliders[index].dispatchEvent('mouseup');
    await [page, other][index].getByRole('button', { name: 'Close' }).click();
    await expect.poll(async () => (await simulator.requests('PUT /zones/1/overlay')).length).toBe(index + 1);
  }
  await simulator.pass(16_000);
  for (const phone of [page, other])
    await expect(phone.getByRole('button', { name: 'Living room' })).toContainText('to 17.5');
});

test('a gateway that times out leaves nothing busy', async ({ home, simulator }) => {
  const page = await home();
  await page.getByRole('button', { name: 'Living room' }).click();
  await simulator.answer({ method: 'PUT', path: '/zones/1/overlay', status: 504 });
  const slider = page.getByRole('slider', { name: 'Temperature' });
  await slider.dispatchEvent('mousedown');
  await slider.fill('100');
  await slider.dispatchEvent('mouseup');
  const dialog = page.getByRole('dialog').filter({ hasText: 'something went wrong' });
  await expect(dialog).toBeVisible();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('progressbar')).toBeHidden();
  await simulator.forgetRequests();
  await expect
    .poll(async () => (await simulator.requests('GET /zoneStates')).length, { timeout: 20_000 })
    .toBeGreaterThan(0);
});
