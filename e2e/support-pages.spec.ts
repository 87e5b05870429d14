import type { Page } from '@playwright/test';
import { expect, test } from './support.ts';

const more = /\/main\/more$/;
const closeChat = (page: Page) => page.getByRole('button', { name: 'Close chat' });

test('the help centres and the chat, opened by their addresses, lead to the page above them', async ({
  page,
  simulator,
}) => {
  await simulator.start();
  await simulator.signIn();
  await page.goto('/en/main/more/support');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(more);
  await page.goto('/en/main/more/intercom');
  await closeChat(page).click();
  await expect(page).toHaveURL(more);
  await page.getByRole('button', { name: 'Chat with us' }).click();
  await closeChat(page).click();
  await expect(page).toHaveURL(more);
});
