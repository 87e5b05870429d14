import { PhonePage } from './phone.ts';
import { expect, expectAccessible, test } from './support.ts';

test('a wide window opens the first page beside the menu, a narrow one the menu alone', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  const menu = page.getByRole('navigation', { name: 'Settings' });
  await page.goto('/en/main/settings?foo=1');
  await expect(menu.getByRole('button', { name: 'People' })).toBeVisible();
  await expect(page).toHaveURL(/main\/settings\?foo=1$/);
  await expectAccessible(page);

  await page.setViewportSize({ width: 1200, height: 800 });
  await page.reload();
  await expect(page).toHaveURL(/settings\/home\/rooms-and-devices\?foo=1$/);
  await menu.getByRole('button', { name: 'People' }).click();
  await expect(page.getByText('Other people in this home')).toBeVisible();
  await expect(menu.locator('[aria-current=page]')).toHaveText('People');
});

for (const [fixture, shown, hidden] of [
  ['classic', ['HomeKit', 'Alexa', 'Sorvo'], /Holiday Mode|Adaptive Heating/],
  ['lumo', ['Holiday Mode', 'Adaptive Heating', 'Notifications'], /HomeKit|Alexa|Sorvo/],
] as const)
  test(`the menu of an iPhone offers what a ${fixture} home has`, async ({ page, simulator }) => {
    await simulator.start({ fixture });
    await simulator.signIn();
    await PhonePage.open(page, '/en/web-view/settings', { os: 'IOS' });
    const menu = page.getByRole('navigation', { name: 'Settings' });
    for (const name of shown) await expect(menu.getByRole('button', { name })).toBeVisible();
    await expect(menu).not.toContainText(hidden);
  });

for (const [fixture, pauses] of [
  ['classic', 0],
  ['unsubscribed-classic', 1],
] as const)
  test(`Sorvo ${pauses ? 'is' : 'is not'} marked as paused in a ${fixture} home, whose subscription is not known yet`, async ({
    page,
    simulator,
  }) => {
    await simulator.start({ fixture });
    await simulator.signIn();
    await simulator.answer({ method: 'GET', path: '/skills$', delayMs: 30_000 });
    await page.goto('/en/main/settings');
    const sorvo = page.getByRole('button', { name: 'Sorvo' });
    await expect(sorvo).toBeVisible();
    await expect(sorvo.locator('.switched-off')).toHaveCount(pauses);
  });

test('on a tablet a row replaces the page beside the menu, and the back button leaves the tab', async ({
  page,
  simulator,
}) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  const phone = await PhonePage.open(page, '/en/web-view/settings');
  await expect(page).toHaveURL(/rooms-and-devices/);
  await page.getByRole('button', { name: 'People', exact: true }).click();
  await page.getByRole('button', { name: 'Invite people to join home' }).click();
  await expect(page).toHaveURL(/invites\/create/);
  await phone.goBack();
  await expect(page).toHaveURL(/people$/);
  await phone.goBack();
  await expect(page).toHaveURL(/web-view\/home/);
});
