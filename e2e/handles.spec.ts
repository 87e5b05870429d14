import type { Locator, Page } from '@playwright/test';
import { Finger, type Point, pointOf } from './fingers.ts';
import { type Simulator, expect, test } from './support.ts';

test.use({ hasTouch: true });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** A point of what is drawn, once it stands still. The native control over it may stand elsewhere. */
async function drawnAt(locator: Locator, down = 0.5): Promise<Point> {
  await locator.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await locator.boundingBox())!;
  return { x: x + width / 2, y: y + height * down };
}

type Hand = (page: Page, from: Point, to: Point, whileDown?: () => Promise<unknown>) => Promise<void>;

const finger: Hand = async (page, from, to, whileDown = () => Promise.resolve()) =>
  (await Finger.on(page)).drag(from, to, whileDown);
const mouse: Hand = async (page, from, to, whileDown) => {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 4 });
  await whileDown?.();
  await page.mouse.up();
};
const hands = [finger, mouse];

async function expectUnder(handle: Locator, { x, y }: Point): Promise<void> {
  await expect(async () => {
    const middle = await drawnAt(handle);
    expect(Math.hypot(middle.x - x, middle.y - y)).toBeLessThan(6);
  }).toPass({ timeout: 5000 });
}

const changes = async (simulator: Simulator): Promise<string[]> =>
  (await simulator.requests())
    .filter(({ method, path }) => method !== 'GET' && /overlay$|manualControl$/.test(path))
    .map(({ path }) => path);

for (const [fixture, ...tiles] of [
  ['classic', 'Living room', 'Office', /^Hot water/],
  ['fahrenheit', 'Den'],
  ['lumo', /^Heat pump/],
] as const)
  test(`${fixture}: who takes hold of a knob moves the knob, and a mere press changes nothing`, async ({
    home,
    simulator,
  }) => {
    const page = await home(fixture);
    const slider = page.getByRole('slider');
    const knob = page.locator('.knob');
    const open = async (tile: string | RegExp): Promise<void> => {
      await button(page, tile).click();
      await pointOf(slider);
    };
    for (const tile of tiles) {
      await open(tile);
      const text = (await slider.getAttribute('aria-valuetext'))!;
      const middle = await drawnAt(knob);
      for (const hand of hands)
        await hand(page, middle, middle, () => expect(slider).toHaveAttribute('aria-valuetext', text));
      // A panel that closes sends at once what waits.
      await button(page, 'Close').click();
      await expect(slider).toHaveCount(0);
    }
    for (const tile of tiles) {
      await open(tile);
      // By now the closing panels have sent what they had to.
      if (tile === tiles[0]) expect(await changes(simulator)).toEqual([]);
      for (const [hand, height] of [
        [finger, 0.3],
        [mouse, 0.62],
      ] as const) {
        const to = await pointOf(slider, height);
        await hand(page, await drawnAt(knob), to, () => expectUnder(knob, to));
      }
      await button(page, 'Close').click();
      await expect(slider).toHaveCount(0);
    }
  });

test('a mouse whose release a menu has swallowed lets go of the knob, and the value is sent', async ({
  home,
  simulator,
}) => {
  const page = await home();
  await button(page, 'Living room').click();
  const to = await pointOf(page.getByRole('slider'), 0.8);
  const middle = await drawnAt(page.locator('.knob'));
  const dragWithoutRelease: Hand = async (...way) => {
    await page.evaluate(() =>
      addEventListener('mouseup', (event) => event.stopPropagation(), { capture: true, once: true }),
    );
    await mouse(...way);
  };
  await dragWithoutRelease(page, middle, middle);
  await page.mouse.move(to.x, to.y);
  await expectUnder(page.locator('.knob'), middle);
  await dragWithoutRelease(page, middle, to);
  await page.mouse.move(middle.x, middle.y);
  await expect.poll(() => changes(simulator)).toHaveLength(1);
});

test('a switch stays as it is wherever its thumb is pressed, and is dragged to its other end', async ({ home }) => {
  const page = await home('lumo');
  await button(page, /^Water tank/).click();
  const slider = page.getByRole('slider');
  const thumb = page.locator('.thumb');
  for (const hand of hands)
    for (const [text, otherEnd] of [
      ['On', 0.8],
      ['Off', 0.2],
    ] as const) {
      const other = await pointOf(slider, otherEnd);
      const place = await drawnAt(thumb);
      for (const down of [0.03, 0.5, 0.97]) {
        const point = await drawnAt(thumb, down);
        await hand(page, point, point, async () => expect(await drawnAt(thumb)).toEqual(place));
        await expect(slider).toHaveAttribute('aria-valuetext', text);
      }
      await hand(page, place, other, () => expect(slider).not.toHaveAttribute('aria-valuetext', text));
    }
});

test('manual control ends where the knob of its slider lies', async ({ home }) => {
  const page = await home();
  await button(page, 'Living room').click();
  await page.getByRole('slider').press('ArrowUp');
  await button(page, 'Change how long manual control lasts').click();
  const duration = page.getByRole('slider', { name: 'Duration of manual control' });
  const knob = page.locator('app-termination-time-slider .fill i');
  const signs = page.locator('app-termination-time-slider .mark');
  for (const hand of hands) {
    for (const [sign, text] of [
      [signs.first(), /^12 hours/],
      [signs.last(), 'Until you resume schedule'],
    ] as const) {
      const below = { x: (await drawnAt(sign)).x, y: (await pointOf(duration)).y };
      await hand(page, below, below);
      await expect(duration).toHaveAttribute('aria-valuetext', text);
      await expectUnder(knob, below);
      const middle = await drawnAt(knob);
      await hand(page, middle, middle);
      await expect(duration).toHaveAttribute('aria-valuetext', text);
    }
    const to = await pointOf(duration);
    await hand(page, await drawnAt(knob), to, () => expectUnder(knob, to));
  }
});
