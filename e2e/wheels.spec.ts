import type { Page } from '@playwright/test';
import { Finger, pointOf } from './fingers.ts';
import { bodies, openBlock, visit } from './schedule-steps.ts';
import { expect, stopPageClock, test } from './support.ts';

test.use({ hasTouch: true });

const AWAY = 'settings/skills/smart-schedule/1/details#away';
const HOLIDAY = 'settings/skills/holiday-mode';
const ENTRY_PX = 38;

/**
 * Each wheel runs from its value to the fourth entry after it when this happens. The keyboard opens what lies close to
 * its wheel: two quick touches there are a double tap, and its second half does nothing.
 */
const ENDS = {
  'a tap on "Save"': {
    path: 'settings/skills/smart-schedule/1/details',
    open: (page: Page) => openBlock(page, 'Monday - Friday', '06:30'),
    wheel: 'Degrees',
    end: (page: Page) => page.getByRole('button', { name: 'Save' }).tap(),
    request: 'PUT /blocks/',
    sent: '"celsius":25',
  },
  'a tap on another tab': {
    path: HOLIDAY,
    open: (page: Page) => page.getByRole('button', { name: 'Living room' }).press('Enter'),
    wheel: 'Temperature',
    end: (page: Page) => page.getByRole('tab', { name: 'Same for all rooms' }).tap(),
    request: 'PATCH /holidayMode',
    sent: '"value":18.5',
  },
  'a click beside it': {
    path: HOLIDAY,
    open: (page: Page) =>
      page
        .getByRole('button', { name: /\d:\d\d/ })
        .last()
        .press('Enter'),
    wheel: /^hours?$/,
    end: (page: Page) => page.mouse.click(5, 5),
    request: 'PATCH /holidayMode',
    sent: '"endDate":"2025-03-',
  },
  'the end of the page': {
    path: AWAY,
    open: undefined,
    wheel: 'Degrees',
    end: (page: Page) => page.reload(),
    request: 'PUT /awayConfiguration',
    sent: '"celsius":19',
  },
};

for (const [name, { path, open, wheel, end, request, sent }] of Object.entries(ENDS))
  test(`${name} takes what a running wheel shows`, async ({ page, simulator }) => {
    await visit(page, simulator, path, { fixture: path === HOLIDAY ? 'cancelled-lumo' : 'classic' });
    await open?.(page);
    const turned = page.locator('app-picker-wheel', { has: page.getByRole('slider', { name: wheel }) });
    const from = await pointOf(turned.first());
    await (
      await Finger.on(page)
    ).drag(from, { x: from.x, y: from.y - 3.7 * ENTRY_PX }, async () => {
      // The finger rests before it lifts, or the browser would not take the next touch for a tap.
      for (let frame = 0; frame < 10; frame++) await page.evaluate(() => new Promise(requestAnimationFrame));
      await stopPageClock(page);
    });
    await end(page);
    await page.clock.resume();
    const last = async () => JSON.stringify((await simulator.requests(request)).at(-1)?.body);
    await expect.poll(last).toContain(sent);
  });

test('a brisk swipe on a touch pad turns a wheel to what is saved', async ({ page, simulator }) => {
  await visit(page, simulator, AWAY);
  const degrees = page.getByRole('slider', { name: 'Degrees', exact: true });
  const wheel = page.locator('app-picker-wheel', { has: degrees });
  await wheel.hover();
  // A busy machine would make several swipes of one.
  await stopPageClock(page);
  // In its middle the steps are as large as the notches of a mouse wheel.
  for (const deltaY of [4, 20, 60, 90, 60, 20, 8, 4]) await page.mouse.wheel(0, deltaY);
  await page.clock.resume();
  await expect(degrees).toHaveAttribute('aria-valuetext', '22');
  await expect
    .poll(() => bodies(simulator, 'PUT /awayConfiguration'))
    .toMatchObject([{ minimumAwayTemperature: { celsius: 22 } }]);
  await expect(wheel.locator('.is-selected')).toHaveText('22');
});

test('a wheel that is turned beyond its limit goes back', async ({ page, simulator }) => {
  await visit(page, simulator, 'home/valtry/details', { fixture: 'lumo' });
  await page.locator('app-slider-bar').click();
  const slider = page.getByRole('slider', { name: 'Year' });
  const wheel = page.locator('app-picker-wheel', { has: slider });
  const from = await pointOf(wheel);
  const finger = await Finger.on(page);
  await finger.drag(from, { x: from.x, y: from.y - 1.3 * ENTRY_PX }, () =>
    expect(wheel.locator('.is-selected')).toHaveText('2026'),
  );
  await expect(wheel.locator('.is-selected')).toHaveText('2025');
  await expect(slider).toHaveAttribute('aria-valuetext', '2025');
});
