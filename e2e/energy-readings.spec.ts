import { expect, expectAccessible, test } from './support.ts';

test.use({ timezoneId: 'America/Los_Angeles' });

test('the tile opens the latest day of the home, and each earlier day says what it has', async ({
  home,
  simulator,
}) => {
  const page = await home('metered');
  await page.getByRole('button', { name: 'Energy readings' }).click();
  const cards = page.locator('app-energy-readings-base-card');
  await expect(cards).toHaveText([
    /Grid Consumption.*Market location ID: 51234567001.*Average price.*Hourly electricity price/,
    /Grid Consumption.*51234567002.*Consumption per hour\s*$/,
    /Feed-in.*51234567003.*Feed-in per hour\s*$/,
  ]);
  await expect(page.getByText('Friday, 14.03.2025')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Next day' })).toBeDisabled();
  await expectAccessible(page);

  const chart = cards.first().getByRole('slider', { name: 'Consumption per hour' });
  await chart.press('End');
  await expect(chart).toHaveAttribute('aria-valuetext', /^23:00 - 00:00, Consumption: \d\.\d\d kWh, Electricity price/);
  await expect(cards.first().locator('dl')).toHaveCSS('opacity', '0.25');

  for (const [index, headings] of [['Consumption data', 'Prices'], ['Consumption data'], ['Feed-in data']].entries()) {
    await cards.nth(index).getByRole('button', { name: 'About these readings' }).click();
    await expect(page.locator('.explanation h2')).toHaveText(headings);
    await page.keyboard.press('Escape');
    await expect(page.getByRole('dialog')).toHaveCount(1);
  }

  const dynamicPrice = cards.filter({ hasText: '51234567001' });
  const gap = 'Some readings or prices are missing';
  for (const text of [gap, 'Hourly electricity price', 'No detailed readings', 'There are no readings for this day.']) {
    await page.getByRole('button', { name: 'Previous day' }).click();
    await expect(page.locator('app-energy-readings-cards')).not.toHaveAttribute('aria-busy');
    await expect(dynamicPrice).toContainText(text);
    if (text !== gap) await expect(dynamicPrice).not.toContainText(gap);
  }
  await page.getByRole('button', { name: 'Next day' }).click();
  await expect(cards.first()).toContainText('No detailed readings');
  const place = { timezone: 'Europe/Berlin', country: 'DEU' };
  expect((await simulator.requests('GET /energy-readings')).map(({ query }) => query)).toMatchObject([
    place,
    ...['13', '12', '11', '10'].map((day) => ({ ...place, date: `2025-03-${day}` })),
  ]);

  await page.getByRole('button', { name: 'Close' }).click();
  await simulator.advance(24 * 3_600_000);
  await page.getByRole('button', { name: 'Energy readings' }).click();
  await expect(page.getByText('Saturday, 15.03.2025')).toBeVisible();
});

test('a day that fails to load comes at the next attempt', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'metered-ended' });
  await simulator.signIn();
  await simulator.answer({ path: 'daily/latest', status: 500 });
  await page.goto('/en/main/home/energy-readings');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('You have no active metering points.')).toBeVisible();

  await page.getByRole('button', { name: 'Previous day' }).click();
  await expect(page.locator('app-date-slider')).toContainText('Thursday');
  await expect(page.locator('app-energy-readings-cards')).not.toHaveAttribute('aria-busy');
  await simulator.answer({ path: 'daily$', status: 504 });
  await page.getByRole('button', { name: 'Previous day' }).click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Wednesday, 12.03.2025')).toBeVisible();
  await expect(page.getByRole('slider', { name: 'Consumption per hour' })).toBeVisible();
});

test('a home without any readings waits for them, if it has metering points', async ({ home, simulator }) => {
  const page = await home('metered-waiting');
  await page.getByRole('button', { name: 'Energy readings' }).click();
  await expect(page.locator('app-energy-readings-base-card')).toHaveText([
    /Metering point: AT\d+Waiting for readings/,
    /Feed-in.*Waiting for readings/,
  ]);
  await expect(page.locator('app-date-slider')).toHaveCount(0);

  await simulator.patch({ homes: { 131: { meteringPoints: [] } } });
  await page.reload();
  await expect(page.getByText("We couldn't find any metering points for this home.")).toBeVisible();
});

test('Valtry shows the readings of its month', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'metered' });
  await simulator.signIn();
  await page.goto('/en/main/home/valtry');
  const card = page.locator('app-energy-readings-card').first();
  await expect(card).toContainText(/Achieved price.*Consumption per day.*Daily achieved price\s*$/);
  const chart = card.getByRole('slider', { name: 'Consumption per day' });
  await expect(chart).toHaveAttribute('aria-valuetext', /^Saturday, 1 March 2025, Consumption: .*Achieved price: /);

  await simulator.answer({ path: 'monthly$', status: 500 });
  await page.getByRole('button', { name: 'Previous month' }).click();
  await page.locator('app-energy-readings-cards').getByRole('button', { name: 'Try again' }).click();
  await expect(chart).toHaveAttribute('aria-valuetext', /^Saturday, 1 February 2025/);
  await expect(card).toContainText('Some readings or prices are missing');
});
