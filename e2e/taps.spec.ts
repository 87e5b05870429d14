import type { Page } from '@playwright/test';
import { Finger, pointOf } from './fingers.ts';
import { expect, test } from './support.ts';

test.use({ hasTouch: true });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** Moves so far while it is down, and may rest before it lifts. */
type Press = (x: number, y: number, across: number, down: number, rest?: () => Promise<unknown>) => Promise<unknown>;

/** Longer than what a wheel takes for the end of a flick. */
async function rest(page: Page): Promise<void> {
  for (let frame = 0; frame < 10; frame++) await page.evaluate(() => new Promise(requestAnimationFrame));
}

async function pressesOn(page: Page): Promise<Record<'finger' | 'mouse', Press>> {
  const finger = await Finger.on(page);
  return {
    finger: (x, y, across, down, whileDown) => {
      const to = { x: x + across, y: y + down };
      return whileDown ? finger.drag({ x, y }, to, whileDown) : finger.roll({ x, y }, to);
    },
    mouse: async (x, y, across, down, whileDown) => {
      await page.mouse.move(x, y);
      await page.mouse.down();
      await page.mouse.move(x + across, y + down, { steps: 2 });
      await whileDown?.();
      await page.mouse.up();
    },
  };
}

for (const by of ['finger', 'mouse'] as const)
  test(`a tap by ${by} that rolls up to 10 pixels is a tap, and a longer way turns a wheel`, async ({ page, home }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await home();
    const press = (await pressesOn(page))[by];

    await page.goto('/en/main/settings/skills/smart-schedule/1/details#away');
    const degrees = page.getByRole('slider', { name: 'Degrees' });
    const wheel = page.locator('app-picker-wheel', { has: degrees });
    const { x, y } = await pointOf(wheel);
    const start = Number(await degrees.inputValue());
    for (const [across, down, entry] of [
      [0, 0, 1],
      [0, 10, 1],
      [0, -10, -1],
      [0, -5, 1],
      [10, 3, -1],
      [0, -8, -1],
    ]) {
      const before = Number(await degrees.inputValue());
      // Near the edge of the entry, so that the finger lifts on the next one.
      await press(x, y + entry * 38 + Math.sign(down) * 12, across, down);
      await expect(degrees).toHaveValue(String(before + entry));
    }
    await press(x, y, 0, -38, () => rest(page));
    await expect(degrees).toHaveValue(String(start + 1));

    await page.goto('/en/main/home/valtry/details');
    const month = await pointOf(button(page, 'March 2025'));
    await press(month.x, month.y, 10, 0);
    await expect(page.getByRole('dialog', { name: 'Calendar' })).toBeVisible();

    await page.goto('/en/main/home/zoneV2/1/climate-report');
    const chart = await pointOf(page.getByRole('slider', { name: 'Climate through the day' }));
    await press(chart.x, chart.y, -10, 0);
    await expect(page.locator('app-climate-report-tooltip')).toBeVisible();

    await page.goto('/en/main/home/system-insights/heating-activity');
    const column = await pointOf(page.locator('app-heating-activity-chart .column').nth(-8));
    await press(column.x, column.y, 10, 0);
    await expect(page.locator('app-heating-activity-chart .is-selected')).toBeVisible();
  });

test('a mouse that slips on a row presses its button, and one that drags the row does not', async ({
  home,
  simulator,
}) => {
  const page = await home();
  const { mouse } = await pressesOn(page);
  const allOff = await pointOf(button(page, /^All off/));
  for (const way of [-40, 40]) await mouse(allOff.x, allOff.y, way, 0);
  const boost = await pointOf(button(page, /^Boost heating/));
  await mouse(boost.x, boost.y, 5, 0);
  await expect(button(page, /^Bedroom.* Boost$/)).toBeVisible();
  expect(await simulator.requests('POST /overlay')).toHaveLength(1);
});

for (const { path, arrows, shows } of [
  { path: 'home/valtry/details', arrows: Array<string>(5).fill('Previous month'), shows: 'October 2024' },
  { path: 'home/zoneV2/1/climate-report', arrows: ['Previous day', 'Previous day', 'Next day'], shows: '14.03.2025' },
])
  test(`taps between two redraws all count, and lead to ${shows}`, async ({ page, home }) => {
    await home();
    await page.goto(`/en/main/${path}`);
    await expect(button(page, arrows[0])).toBeEnabled();
    await page.evaluate((names) => {
      for (const name of names) document.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click();
    }, arrows);
    await expect(button(page, shows)).toBeVisible();
  });
