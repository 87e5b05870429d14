import { PhonePage } from './phone.ts';
import { expect, test } from './support.ts';

test('a page that cannot be fetched says so, and opens once the network is back', async ({ home, context }) => {
  const page = await home();
  const said: string[] = [];
  page.on('dialog', (dialog) => {
    said.push(dialog.message());
    void dialog.accept();
  });
  const room = page.getByText('Living room');
  await expect(room).toBeVisible();
  const settings = page.getByRole('link', { name: 'Settings' });
  await context.setOffline(true);
  await settings.click();
  await expect.poll(() => said).toEqual([expect.stringContaining('Check your Internet connection')]);
  await expect(room).toBeVisible();
  await context.setOffline(false);
  // The browser remembers the failure, so the page reloads before it can open another one.
  await expect(async () => {
    await settings.click();
    await expect(page).toHaveURL('/en/main/settings', { timeout: 2500 });
  }).toPass();
});

for (const host of ['a browser', 'the phone app'])
  test(`a start in ${host} that lacks its files offers another try`, async ({ page, simulator }) => {
    await simulator.start();
    await simulator.signIn();
    page.on('dialog', (dialog) => void dialog.accept());
    // The page has reloaded by itself already, which did not help.
    await page.addInitScript(() => sessionStorage.setItem('missingFileReload', `${Date.now()}`));
    await page.route('**/chunk-*', (route) => route.abort());
    if (host === 'a browser') await page.goto('/en/main/home');
    else await PhonePage.open(page, '/en/web-view/home');
    const tryAgain = page.getByRole('button', { name: 'Try again' });
    await expect(tryAgain).toBeVisible();
    await page.unroute('**/chunk-*');
    await tryAgain.click();
    await expect(page.getByText('Living room')).toBeVisible();
  });
