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
  await expect(menu.locator('.settings-menu-item--active')).toHaveText('People');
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
