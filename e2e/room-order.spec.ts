import type { Page } from '@playwright/test';
import { closeError, expect, loseAnswer, test } from './support.ts';

const handle = (page: Page, room: string) => page.getByRole('button', { name: `Reorder ${room}.` });
const rows = (page: Page) =>
  page.getByRole('listitem').filter({ has: page.getByRole('button', { name: /^Reorder / }) });

async function dragToTop(page: Page, room: string): Promise<void> {
  await handle(page, room).hover(); // waits until the panel takes input
  const from = (await handle(page, room).boundingBox())!;
  const to = (await rows(page).first().boundingBox())!;
  const x = from.x + from.width / 2;
  await page.mouse.move(x, from.y + from.height / 2);
  await page.mouse.down();
  await page.mouse.move(x, from.y, { steps: 4 });
  await page.mouse.move(x, to.y + 8, { steps: 8 });
  await expect(page.getByText('Move to row 1 of 5')).toBeAttached();
  await page.mouse.up();
}

test.beforeEach(async ({ home }) => {
  const page = await home('classic');
  await page.getByRole('button', { name: 'Reorder Rooms' }).click();
  await expect(rows(page)).toHaveText(['Living room', 'Bedroom', 'Kitchen', 'Hot water', 'Office']);
});

test('a dragged room is the first one on the home screen', async ({ page, simulator }) => {
  await dragToTop(page, 'Kitchen');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(rows(page)).toHaveCount(0);
  await expect(page.locator('app-heating-widget').first()).toContainText('Kitchen');
  const [{ body }, ...others] = await simulator.requests('PUT /zoneOrder');
  expect([body, others]).toEqual([[{ id: 4 }, { id: 1 }, { id: 2 }, { id: 0 }, { id: 3 }], []]);
});

test('the arrow keys move a room, and a failed save keeps the new order', async ({ page, simulator }) => {
  await simulator.answer({ method: 'PUT', path: 'zoneOrder', status: 500 });
  await handle(page, 'Living room').focus();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  await expect(page.getByText('Move to row 3 of 5')).toBeAttached();
  await expect(handle(page, 'Living room')).toBeFocused();

  const order = ['Bedroom', 'Kitchen', 'Living room', 'Hot water', 'Office'];
  await page.getByRole('button', { name: 'Confirm' }).click();
  await page.locator('app-error-modal').getByRole('button').click();
  await expect(rows(page)).toHaveText(order);
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.locator('app-heating-widget').first()).toContainText('Bedroom');
});

test('an order that is moved back after a lost answer is sent', async ({ page, simulator }) => {
  await loseAnswer(page, /zoneOrder/);
  await handle(page, 'Bedroom').press('ArrowUp');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await closeError(page);
  await simulator.pass(16_000);
  await handle(page, 'Bedroom').press('ArrowDown');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page).toHaveURL(/\/main\/home$/);
  const orders = (await simulator.requests('PUT /zoneOrder')).map(({ body }) => body);
  expect(orders[1]).toEqual([{ id: 1 }, { id: 2 }, { id: 4 }, { id: 0 }, { id: 3 }]);
});

test('without a change nothing is sent', async ({ page, simulator }) => {
  await handle(page, 'Bedroom').press('ArrowUp');
  await handle(page, 'Bedroom').press('ArrowDown');
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page).toHaveURL(/\/main\/home$/);
  expect(await simulator.requests('PUT /zoneOrder')).toEqual([]);
});

test('a dragged room takes the list along to places below the screen', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 250 });
  await handle(page, 'Living room').hover();
  const { x, y } = (await handle(page, 'Living room').boundingBox())!;
  await page.mouse.move(x + 20, y + 20);
  await page.mouse.down();
  await page.mouse.move(x + 20, 245, { steps: 8 });
  await expect(page.getByText('Move to row 5 of 5')).toBeAttached();
  await page.mouse.up();
  await expect(rows(page).last()).toHaveText('Living room');
});
