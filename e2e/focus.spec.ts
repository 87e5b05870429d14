import type { Locator } from '@playwright/test';
import { expect, test } from './support.ts';

test('the focus enters a panel, stays in it when its button goes, and returns to the tile', async ({
  home,
  simulator,
}) => {
  const page = await home();
  const manualControl = { setting: { power: 'ON', temperature: 22 }, type: 'MANUAL', until: null };
  await simulator.patch({ homes: { 7: { rooms: { 1: { manualControl } } } } });
  await page.reload();
  const tile = page.getByRole('button', { name: 'Living room' });
  await tile.press('Enter');
  const panel = page.getByRole('dialog', { name: 'Living room' });
  await expect(panel).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(panel.getByRole('button', { name: 'Close' })).toBeFocused();

  const resume = panel.getByRole('button', { name: 'Resume Schedule' });
  await resume.click({ trial: true });
  await resume.press('Enter');
  await expect(resume).toHaveCount(0);
  await expect(panel.locator(':focus')).toHaveAccessibleName('Living room');
  await page.keyboard.press('Shift+Tab');
  await expect(panel.getByRole('slider')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(tile).toBeFocused();
});

test('the focus stays with the quick actions when the pressed one goes', async ({ home }) => {
  const page = await home();
  const actions = page.getByRole('list', { name: 'Quick actions' });
  const allOff = actions.getByRole('button', { name: 'All off' });
  await allOff.click({ trial: true });
  await allOff.press('Enter');
  await expect(allOff).toHaveCount(0);
  await expect(actions).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(actions.getByRole('button', { name: 'Resume Schedule' })).toBeFocused();
});

test('a focused tile or row stands clear of the tab bar', async ({ home }) => {
  const page = await home();
  const expectClear = async (before: string, target: Locator): Promise<void> => {
    const bottom = (): Promise<number> => target.evaluate((element) => element.getBoundingClientRect().bottom);
    // The target is inside the window, so only the bar gives a reason to scroll.
    await page.setViewportSize({ width: 390, height: Math.ceil(await bottom()) + 4 });
    await page.getByRole('button', { name: before }).focus();
    await page.keyboard.press('Tab');
    await expect(target).toBeFocused();
    const bar = await page.getByRole('navigation', { name: 'Main' }).boundingBox();
    await expect.poll(bottom).toBeLessThanOrEqual(bar!.y);
  };
  await page.getByRole('button', { name: 'All off' }).waitFor();
  await expectClear('Hot water', page.getByRole('button', { name: 'Office' }));
  await page.goto('/en/main/settings/home/rooms-and-devices');
  await expectClear('Bedroom', page.getByRole('button', { name: 'DX2208815792' }));
});

test('a page says its heading when it opens, and the menu row has the focus again afterwards', async ({ home }) => {
  const page = await home();
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/en/main/settings');
  const row = page.getByRole('button', { name: 'Rooms and devices' });
  await row.press('Enter');
  await expect(page.getByRole('heading', { name: 'Rooms and devices' })).toBeFocused();
  const tabs = page.getByRole('navigation', { name: 'Main' });
  await expect(tabs.locator('[aria-current=page]')).toHaveText('Settings');
  await page.getByRole('button', { name: 'Living room', exact: true }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Living room' })).toBeFocused();
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Rooms and devices' })).toBeFocused();
  await page.getByRole('button', { name: 'Back' }).press('Enter');
  await expect(row).toBeFocused();
});

for (const width of [390, 1280])
  test(`a notice leads to the heading of its page at ${width} pixels`, async ({ home }) => {
    const page = await home('lumo');
    await page.setViewportSize({ width, height: 844 });
    await page.getByRole('button', { name: 'View Device' }).press('Enter');
    await expect(page.getByRole('heading', { name: 'Quonel' })).toBeFocused();
  });

test('a flow says the heading of each step', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'new-user' });
  await simulator.signIn();
  await page.goto('/en/home-setup/welcome');
  await page.getByRole('button', { name: 'Create home' }).press('Enter');
  await expect(page.getByRole('heading', { name: 'Name your Home' })).toBeFocused();
});

test('the focus and what is chosen can be seen in the colours of the system', async ({ home }) => {
  const page = await home();
  await page.emulateMedia({ forcedColors: 'active' });
  await page.getByRole('button', { name: 'Geofencing' }).press('Enter');
  await expect(page.getByRole('dialog', { name: 'Geofencing' })).toBeFocused();
  await page.keyboard.press('Tab');
  const close = page.getByRole('button', { name: 'Close' });
  await expect(close).toBeFocused();
  await expect(close).toHaveCSS('outline-style', 'solid');
  const presence = page.getByRole('group', { name: 'Presence' });
  await expect(presence.getByRole('button', { name: 'Auto' })).toHaveCSS('outline-style', 'solid');
  await expect(presence.getByRole('button', { name: 'Away' })).toHaveCSS('outline-style', 'none');
});
