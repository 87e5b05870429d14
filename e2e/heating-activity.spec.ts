import { PhonePage } from './phone.ts';
import { expect, expectAccessible, test } from './support.ts';

const PAGE = '/en/main/home/system-insights/heating-activity';

/** The 90 days up to the start of the tests: two hours a day in the last 30, one hour before. */
const runningTimes = Array.from({ length: 90 }, (_, index) => {
  const day = new Date(Date.UTC(2024, 11, 16 + index)).toISOString().slice(0, 10);
  const seconds = index < 60 ? 3600 : 7200;
  const zones = [1, 2, 99].map((id) => ({ id, runningTimeInSeconds: seconds / (id === 1 ? 2 : 4) }));
  return { startTime: `${day} 00:00:00`, endTime: `${day} 23:59:59`, runningTimeInSeconds: seconds, zones };
});

test.beforeEach(async ({ simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
});

test('the columns in view give total, trend and shares, and older ones come without a jump', async ({
  page,
  simulator,
}) => {
  await simulator.answer({ method: 'GET', path: 'runningTimes', status: 200, body: { runningTimes } });
  await page.goto(PAGE);
  const time = page.locator('app-heating-time-and-trend');
  const plot = page.getByRole('slider', { name: 'Heating Time' });
  await expect(time).toHaveText(/Total Heating Time\s*60 h\s*100%\s*more than the previous 30 days/);
  await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText([/50%/, /25%/, /Deleted rooms\s*25%/]);
  await expectAccessible(page);

  const yesterday = plot.locator('.column').nth(-2);
  await yesterday.click();
  await expect(time).toHaveText(/^\s*Heating Time\s*2 h\s*$/);
  await page.keyboard.press('ArrowLeft');
  await expect(plot).toHaveAttribute('aria-valuetext', '13 Mar 2025: 2 h');
  await time.click();
  await expect(time).toContainText('Total Heating Time');

  // Ten and a bit columns from the oldest.
  await plot.evaluate((element) => (element.scrollLeft = (element.scrollWidth / 90) * 10.4));
  await expect(plot.locator('.column')).toHaveCount(180);
  await expect(plot).toHaveAttribute('aria-valuetext', '26 Dec 2024 - 24 Jan 2025');
  await expect
    .poll(() => plot.evaluate(({ scrollLeft, scrollWidth }) => (scrollLeft / scrollWidth) * 180))
    .toBeCloseTo(100, 0.5);

  await page.getByRole('button', { name: 'Year' }).click();
  await expect(plot).toHaveAttribute('aria-valuetext', 'Apr 2024 - Mar 2025');
  const asked = (await simulator.requests('GET /runningTimes')).map(({ query }) => query);
  expect(asked).toMatchObject([
    { from: '2024-12-16', to: '2025-03-15', aggregate: 'day', summary_only: 'false' },
    { from: '2024-09-17', to: '2024-12-15' },
    { from: '2024-02-09', to: '2025-03-15', aggregate: 'month' },
  ]);

  await page.keyboard.press('Escape');
  await expect(plot).toBeHidden();
});

test('older columns wait until a scrollbar that is held still is let go', async ({ page, simulator }) => {
  await page.goto(PAGE);
  const columns = page.getByRole('slider', { name: 'Heating Time' }).locator('.column');
  const scrollbar = page.locator('app-scrollbar');
  await expect(columns).toHaveCount(90);
  await expect.poll(() => scrollbar.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(0);
  await scrollbar.dispatchEvent('pointerdown');
  await scrollbar.evaluate((strip) => (strip.scrollLeft = 0));
  await expect(page.getByRole('slider')).toHaveAttribute('aria-valuetext', /^16 Dec 2024/);
  await simulator.pass(2000);
  await expect(columns).toHaveCount(90);
  await scrollbar.dispatchEvent('pointerup');
  await expect(columns).toHaveCount(180);
});

test('a phone app that began on this page has working tabs afterwards', async ({ page }) => {
  await PhonePage.open(page, PAGE.replace('main', 'web-view'));
  await expect(page.getByText('Total Heating Time')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Total Heating Time')).toBeHidden();
  await page.locator('app-tab-bar a').first().dispatchEvent('click');
  await page.getByRole('navigation', { name: 'Main' }).getByRole('button', { name: 'Settings' }).click();
  await expect(page).toHaveURL(/web-view\/settings/);
});

test.describe('with a finger', () => {
  test.use({ hasTouch: true });

  test('a failed load can be tried again, and a tap moves the selection', async ({ page, simulator }) => {
    await simulator.answer({ method: 'GET', path: 'runningTimes', status: 500 });
    await page.goto(PAGE);
    await expect(page.getByText('This could not be loaded.')).toBeVisible();
    await expect(page.getByText('Total Heating Time')).toBeHidden();
    await page.getByRole('button', { name: 'Try again' }).tap();
    await expect(page.getByText('Total Heating Time')).toBeVisible();

    const plot = page.getByRole('slider', { name: 'Heating Time' });
    await simulator.pass(1000);
    await plot.locator('.column').nth(-3).tap();
    await plot.locator('.column').nth(-15).tap();
    await expect(plot).toHaveAttribute('aria-valuetext', /^1 Mar 2025: /);
  });
});
