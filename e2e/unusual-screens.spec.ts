import { expect, test } from './support.ts';

test.use({ viewport: { width: 667, height: 331 } });

test('on a phone on its side, the last week of a calendar can be reached', async ({ page, home }) => {
  await home('lumo');
  await page.goto('/en/main/home/equira/hp/overview');
  await page.getByRole('button', { name: 'Saturday, 15.03.2025' }).click();
  const day = page.getByRole('button', { name: 'March 31, 2025' });
  await day.scrollIntoViewIfNeeded();
  await expect(day).toBeInViewport({ ratio: 1 });
});

test('on a phone on its side, the camera covers no settings', async ({ page, context, home }) => {
  await home();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: 47, right: 47 } });
  await page.getByText('Settings', { exact: true }).click();
  const row = page.getByRole('button', { name: 'Home details' });
  await expect.poll(async () => (await row.boundingBox())?.x).toBeGreaterThanOrEqual(47);
});

test('in the colours of the system, nothing covers the measured temperature', async ({ page, home }) => {
  await home();
  await page.emulateMedia({ forcedColors: 'active' });
  await page.getByText('Living room').click();
  const measured = page.getByRole('meter', { name: 'Inside now' }).getByText('20.8');
  await measured.click({ trial: true, position: { x: 10, y: 20 } });
});
