import type { Page } from '@playwright/test';
import { closeError, expect, test } from './support.ts';

const more = /\/main\/more$/;
const closeChat = (page: Page) => page.getByRole('button', { name: 'Close chat' });

/** The simulator's stand-in stays away, and the page's own security policy refuses the script of the real chat. */
const withoutStandIn = () => {
  let chat: unknown;
  let isStandIn = true;
  Object.defineProperty(window, 'Intercom', {
    configurable: true,
    get: () => chat,
    set: (value: unknown) => (isStandIn ? (isStandIn = false) : (chat = value)),
  });
};

test('a chat that is blocked says so and gives way to the page above it', async ({ page, simulator, expectError }) => {
  expectError(/widget\.intercom\.io/);
  await simulator.start();
  await simulator.signIn();
  await page.addInitScript(withoutStandIn);
  await page.goto('/en/main/more/intercom');
  await closeError(page);
  await expect(page).toHaveURL(more);
});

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
