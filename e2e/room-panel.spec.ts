import type { Page } from '@playwright/test';
import { type Simulator, expect, stopPageClock, test } from './support.ts';

/** The slider counts positions, not degrees: on a room from 5° to 25°, 50 is 17.5° and 100 is 25°. */
async function slide(page: Page, position: number): Promise<void> {
  const slider = page.getByRole('slider', { name: 'Temperature' });
  await slider.dispatchEvent('mousedown');
  await slider.fill(String(position));
  await slider.dispatchEvent('mouseup');
}

const lines = [
  {
    fixture: 'classic',
    room: 'Living room',
    sent: 'PUT /zones/1/overlay',
    degrees: (body: unknown) => (body as { setting: { temperature: { celsius: number } } }).setting.temperature.celsius,
  },
  {
    fixture: 'lumo',
    room: 'Living room',
    sent: 'POST /manualControl',
    degrees: (body: unknown) => (body as { setting: { temperature: { value: number } } }).setting.temperature.value,
  },
] as const;

async function open(page: Page, room: string): Promise<void> {
  await page.getByRole('button', { name: room }).click();
  await expect(page.getByRole('slider', { name: 'Temperature' })).toBeVisible();
}

const sentOnce = (simulator: Simulator, filter: string) =>
  expect.poll(() => simulator.requests(filter).then((requests) => requests.length)).toBe(1);

for (const { fixture, room, sent, degrees } of lines)
  test.describe(`a room of the ${fixture} home`, () => {
    test('several changes in a row end in one request with the last value', async ({ home, simulator }) => {
      const page = await home(fixture);
      await open(page, room);
      for (const position of [20, 80, 60]) await slide(page, position);
      await sentOnce(simulator, sent);
      const [request] = await simulator.requests(sent);
      const expected = fixture === 'classic' ? 19 : 22;
      expect(Math.round(degrees(request.body))).toBe(expected);
      await page.getByRole('button', { name: 'Close' }).click();
      await expect(page.getByRole('button', { name: room })).toContainText(`to ${expected}`);
    });

    test('at the end of its slider it is off, and protected from frost', async ({ home, simulator }) => {
      const page = await home(fixture);
      await open(page, room);
      await slide(page, 0);
      await expect(page.getByText('Frost protection')).toBeVisible();
      await sentOnce(simulator, sent);
      expect((await simulator.requests(sent))[0].body).toMatchObject({ setting: { power: 'OFF' } });
    });

    test('a panel closed within the quiet time sends at once', async ({ home, simulator }) => {
      const page = await home(fixture);
      await open(page, room);
      await stopPageClock(page);
      // With the clock paused, the page does not even redraw between the move and the release, as in a flick.
      await slide(page, 100);
      await page.getByRole('button', { name: 'Close' }).click();
      // The page's clock gets one second to close the panel, so the quiet time of 1.5 s never ends.
      for (let step = 0; step < 10; step++) await page.clock.runFor(100);
      await sentOnce(simulator, sent);
    });

    test('the end condition takes the temperature that was just set along', async ({ home, simulator }) => {
      const page = await home(fixture);
      await open(page, room);
      await slide(page, 50);
      await sentOnce(simulator, sent);
      await expect(page.getByRole('button', { name: 'Resume Schedule' })).toBeEnabled();
      await simulator.forgetRequests();

      await slide(page, 100);
      await page.getByRole('button', { name: 'Change how long manual control lasts' }).click();
      const duration = page.getByRole('slider', { name: 'Duration of manual control' });
      await duration.focus();
      await duration.press('End');
      const last = () => simulator.requests(sent).then((requests) => requests.at(-1)?.body);
      await expect.poll(async () => JSON.stringify(await last())).toContain('MANUAL');
      expect(degrees(await last())).toBe(fixture === 'classic' ? 25 : 30);
      await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();

      await page.getByRole('button', { name: 'Resume Schedule' }).click();
      await expect(page.getByText(/Next change/)).toBeVisible();
    });
  });

test('"Resume Schedule" overrules the temperature that was set just before', async ({ home, simulator }) => {
  const page = await home();
  await open(page, 'Living room');
  await stopPageClock(page);
  await slide(page, 100);
  await page.clock.runFor(500);
  await page.getByRole('button', { name: 'Resume Schedule' }).click();
  await page.clock.runFor(5000);
  await sentOnce(simulator, 'DELETE /zones/1/overlay');
  expect(await simulator.requests('PUT /zones/1/overlay')).toEqual([]);
});

for (const [fixture, tile, sent] of [
  ['classic', 'Living room', 'PUT /zones/1/overlay'],
  ['lumo', 'Heat pump', 'POST /heatPump/heating/manualControl'],
] as const)
  test(`${tile}: a chosen end is sent when its sheet or its panel goes at once`, async ({ home, simulator }) => {
    const page = await home(fixture);
    await open(page, tile);
    await slide(page, 100);
    await sentOnce(simulator, sent);
    const choose = async (key: string) => {
      await page.getByRole('button', { name: 'Change how long manual control lasts' }).click();
      await page.getByRole('slider', { name: 'Duration of manual control' }).press(key);
    };
    // The quiet time of the sheet never ends, however slow the machine is.
    await page.evaluate(`{
      const wait = setTimeout;
      window.setTimeout = (run, ms, ...rest) => wait(run, ms === 500 ? 1e6 : ms, ...rest);
    }`);
    await choose('Home');
    await page.keyboard.press('Escape');
    await expect.poll(() => simulator.requests(sent)).toHaveLength(2);
    await expect(page.getByRole('progressbar')).toBeHidden();
    await choose('ArrowRight');
    await page.goBack();
    await expect.poll(() => simulator.requests(sent)).toHaveLength(3);
  });

test('a change that the server refuses says so, and the control comes back to what the home does', async ({
  home,
  simulator,
}) => {
  const page = await home();
  await open(page, 'Living room');
  await simulator.answer({ method: 'PUT', path: '/zones/1/overlay', status: 500 });
  await slide(page, 100);
  await expect(page.getByRole('dialog').filter({ hasText: 'something went wrong' })).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByRole('slider', { name: 'Temperature' })).toHaveAttribute('aria-valuetext', '21.5°', {
    timeout: 5000, // sooner than the next refresh
  });
});

test('opening a room brings the rooms up to date', async ({ home, simulator }) => {
  const page = await home();
  await expect(page.getByRole('button', { name: 'Living room' })).toBeVisible();
  await simulator.patch({ homes: { 7: { rooms: { 1: { name: 'Lounge' } } } } });
  await open(page, 'Living room');
  await expect(page).toHaveTitle(/Lounge/);
});

test('what the arrow keys have set is sent although the panel closes at once', async ({ home, simulator }) => {
  const page = await home();
  await open(page, 'Living room');
  await page.getByRole('slider', { name: 'Temperature' }).press('ArrowUp');
  await page.keyboard.press('Escape');
  await sentOnce(simulator, 'PUT /zones/1/overlay');
});

for (const [width, height, text] of [
  [320, 480, 100],
  [844, 390, 100],
  [390, 500, 200],
])
  test(`a window of ${width} by ${height} with text at ${text} % keeps a slider one can use`, async ({
    page,
    home,
  }) => {
    await page.setViewportSize({ width, height });
    await home();
    await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), text);
    await open(page, 'Living room');
    const slider = page.getByRole('slider', { name: 'Temperature' });
    await expect(slider).toBeInViewport({ ratio: 0.7 });
    await expect.poll(async () => (await slider.boundingBox())?.height).toBeGreaterThan(200);
    const next = page.getByText(/Next change/);
    await next.scrollIntoViewIfNeeded();
    await expect(next).toBeInViewport({ ratio: 0.9 });
  });

test('a change made while the connection is lost goes out when it is back', async ({ home, simulator, context }) => {
  const page = await home();
  await open(page, 'Living room');
  const failed = page.waitForEvent('requestfailed', (request) => request.method() === 'PUT');
  await context.setOffline(true);
  await slide(page, 100);
  await failed;
  await context.setOffline(false);
  await sentOnce(simulator, 'PUT /zones/1/overlay');
  await expect(page.getByRole('slider', { name: 'Temperature' })).toHaveAttribute('aria-valuetext', '25°');
});

test('a Fahrenheit home is set in whole degrees, and the server is told both units', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.patch({ homes: { 7: { details: { temperatureUnit: 'FAHRENHEIT' } } } });
  await simulator.signIn();
  await page.goto('/en/main/home');
  await expect(page.getByRole('button', { name: 'Living room' })).toContainText('to 71°');
  await open(page, 'Living room');
  await slide(page, 68);
  await sentOnce(simulator, 'PUT /zones/1/overlay');
  const [{ body }] = await simulator.requests('PUT /zones/1/overlay');
  expect(body).toMatchObject({ setting: { temperature: { fahrenheit: 68, celsius: 20 } } });
});

test('tells the time of the next change as the home has it, wherever the browser is', async ({ home }) => {
  const page = await home('fahrenheit');
  await page.locator('app-room-tile-frame').first().click();
  await expect(page.getByText('Next change')).toHaveText(/at 7:00\sAM/);
});

test('a room can be tapped while the page behind the panel becomes clear again', async ({ page, home }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await home();
  await page.addStyleTag({ content: '.b-app-root::after { transition-duration: 1000s !important; }' });
  await open(page, 'Living room');
  const blurred = page.locator('.b-app-root--blurred');
  await expect(blurred).toBeAttached();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('slider')).toHaveCount(0);
  await expect(blurred).toHaveCount(0);
  await page.getByRole('button', { name: 'Bedroom' }).click();
  await expect(page.getByRole('slider', { name: 'Temperature' })).toBeVisible();
});

test('a room that is tapped just when the panel of another has closed opens', async ({ home }) => {
  const page = await home();
  await open(page, 'Living room');
  // The browser takes a moment for the step back to the home screen.
  await page.evaluate(() => {
    const tile = [...document.querySelectorAll('button')].find(({ textContent }) => textContent.includes('Bedroom'))!;
    const go = history.go;
    history.go = (steps) => {
      go.call(history, steps);
      tile.click();
    };
  });
  await page.keyboard.press('Escape');
  await page.waitForURL('**/zoneV2/2*');
  await expect(page.getByRole('slider', { name: 'Temperature' })).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/home$/);
  await expect(page.getByRole('slider')).toBeHidden();
});
