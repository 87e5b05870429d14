import type { Locator, Page } from '@playwright/test';
import { Finger, pointOf, timePresses } from './fingers.ts';
import { PhonePage } from './phone.ts';
import { type Simulator, expect, holdRequests, stopPageClock, test } from './support.ts';

test.use({ hasTouch: true });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/** The home screen behind the panel has a button of the same name for every room. */
const resumeSchedule = (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'Resume Schedule' });
const slider = (page: Page) => page.getByRole('slider');

const writes = async (simulator: Simulator): Promise<string[]> =>
  (await simulator.requests())
    .filter(({ method, path }) => method !== 'GET' && path.includes('/homes/') && !path.endsWith('/promotions'))
    .map(({ path }) => path.split('/').at(-1)!);

const sentDegrees = async (simulator: Simulator): Promise<number[]> =>
  (await simulator.requests('PUT /overlay')).map(
    ({ body }) => (body as { setting: { temperature: { celsius: number } } }).setting.temperature.celsius,
  );

test.describe('the second half of a double tap', () => {
  test('does not reach the slider of the panel that the first half opened', async ({ home }) => {
    const page = await home();
    const { y } = await pointOf(button(page, 'Living room'), 0.9);
    await (await Finger.on(page)).doubleTap({ x: 170, y }, () => pointOf(slider(page)));
    await pointOf(slider(page));
    await expect(slider(page)).toHaveAttribute('aria-valuetext', '21.5°');
  });

  for (const by of ['finger', 'mouse'])
    test(`by ${by} does not reach the button that has taken the place of the first`, async ({ home, simulator }) => {
      const page = await home('lumo');
      await button(page, /^Hot water/).click();
      const point = await pointOf(button(page, 'Boost Hot Water'));
      const replaced = () => expect(resumeSchedule(page)).toBeEnabled();
      if (by === 'finger') await (await Finger.on(page)).doubleTap(point, replaced);
      else {
        await timePresses(page, await page.evaluate(() => performance.now()));
        await page.mouse.click(point.x, point.y);
        await replaced();
        for (const clickCount of [2, 3]) {
          await page.mouse.down({ clickCount });
          await page.mouse.up({ clickCount });
        }
        await timePresses(page);
      }
      await button(page, 'Close').click();
      await expect(page).toHaveURL(/home$/);
      expect(await writes(simulator)).toEqual(['boost']);
    });

  test('counts on a control that stays', async ({ home }) => {
    const page = await home();
    await page.evaluate(() => {
      const plus = Object.assign(document.createElement('button'), { textContent: '+', value: '' });
      plus.style.cssText = 'position: fixed; inset: 0; width: 80px; height: 80px; z-index: 9999';
      plus.onclick = () => (plus.value += '+');
      document.body.append(plus);
    });
    await (await Finger.on(page)).doubleTap(await pointOf(button(page, '+')));
    await button(page, '+').dblclick();
    await expect(button(page, '+')).toHaveAttribute('value', '++++');
  });

  for (const by of ['finger', 'mouse'])
    test(`by ${by} leads back one page only, and slower presses one page each`, async ({ page, home }) => {
      await home();
      await page.goto('/en/main/settings/home/rooms-and-devices/room/1/rename-room');
      for (const { at, clickCount, leadsTo } of [
        { at: 0, clickCount: 1, leadsTo: 'room/1' },
        { at: 150, clickCount: 2, leadsTo: 'room/1' },
        { at: 300, clickCount: 3, leadsTo: 'room/1' },
        { at: 580, clickCount: 3, leadsTo: 'rooms-and-devices' },
        { at: 860, clickCount: 3, leadsTo: 'settings' },
      ]) {
        const { x, y } = await pointOf(button(page, 'Back'));
        await timePresses(page, 1_000_000 + at);
        if (by === 'finger') await page.touchscreen.tap(x, y);
        else {
          await page.mouse.move(x, y);
          await page.mouse.down({ clickCount });
          await page.mouse.up({ clickCount });
        }
        await expect(page).toHaveURL(new RegExp(`/${leadsTo}$`));
      }
    });

  test('does not save the order of the rooms again', async ({ home, simulator }) => {
    const page = await home();
    await button(page, 'Reorder Rooms').click();
    await button(page, 'Reorder Living room.').press('ArrowDown');
    const saved = page.waitForResponse(/zoneOrder/);
    await (await Finger.on(page)).doubleTap(await pointOf(button(page, 'Confirm')), () => saved);
    await expect(page).toHaveURL(/home$/);
    expect(await writes(simulator)).toEqual(['zoneOrder']);
  });
});

test('a panel takes no input while it opens', async ({ home }) => {
  const page = await home();
  const session = await page.context().newCDPSession(page);
  await session.send('Animation.setPlaybackRate', { playbackRate: 0 });
  await button(page, 'Living room').click();
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '21.5°');
  const { x, y, width } = (await slider(page).boundingBox())!;
  await page.touchscreen.tap(x + width / 2, y + 10);
  await session.send('Animation.setPlaybackRate', { playbackRate: 1 });
  await pointOf(slider(page));
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '21.5°');
});

test('a flick sends what the screen shows', async ({ page, home, simulator }) => {
  await page.clock.install();
  await home();
  await button(page, 'Living room').click();
  const [from, to] = [await pointOf(slider(page), 0.6), await pointOf(slider(page), 0.02)];
  // While the page's time stands still, nothing is drawn between the last move and the lift.
  await stopPageClock(page);
  await (await Finger.on(page)).flick(from, to);
  await page.clock.resume();
  await expect.poll(() => sentDegrees(simulator)).toEqual([25]);
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '25°');
});

test('a thumb that holds the phone does not move the slider', async ({ home, simulator }) => {
  const page = await home();
  await button(page, 'Living room').click();
  const [from, to] = [await pointOf(slider(page), 0.6), await pointOf(slider(page), 0.5)];
  await (await Finger.on(page)).dragBeside({ x: 20, y: 130 }, from, to);
  await expect.poll(() => sentDegrees(simulator)).toEqual([17.5]);
});

test('a finger scrolls past a slider without moving it', async ({ page, home, simulator }) => {
  await home('lumo');
  await page.goto('/en/main/settings/skills/equira-hp/space-heating');
  const finger = await Finger.on(page);
  const hours = page.getByRole('slider', { name: 'Longest shift in hours' });
  const { x, y } = await pointOf(hours);
  const sent = async () => (await simulator.requests('PATCH /homes/')).map(({ body }) => body);

  await finger.drag({ x: x + 120, y }, { x: x + 122, y: y - 150 }, () => Promise.resolve());
  await expect(hours).toHaveAttribute('aria-valuetext', '3');
  // The slider takes no input while it saves, and a busy machine may show that late.
  const letGo = await holdRequests(page, 'PATCH', /equira-hp/);
  await hours.press('ArrowLeft');
  await expect(hours).toBeDisabled();
  letGo();
  await expect.poll(sent).toEqual([{ spaceHeating: { maxLoadShiftingHours: 2 } }]);
  await expect(hours).toBeEnabled();
  await finger.drag({ x: x + 120, y }, { x: x + 20, y: y - 10 }, () => Promise.resolve());
  await expect.poll(sent).toContainEqual({ spaceHeating: { maxLoadShiftingHours: 4 } });
});

test('a slider that a call takes from the finger saves what it shows', async ({ page, home, simulator }) => {
  await home('lumo');
  await page.goto('/en/main/settings/skills/equira-hp/space-heating');
  const { x, y } = await pointOf(slider(page));
  const isMoved = () => expect(slider(page)).toHaveAttribute('aria-valuetext', '4');
  await (await Finger.on(page)).drag({ x: x + 120, y }, { x: x + 20, y }, isMoved, 'touchCancel');
  const saved = { body: { spaceHeating: { maxLoadShiftingHours: 4 } } };
  await expect.poll(() => simulator.requests('PATCH /homes/')).toMatchObject([saved]);
});

test.describe('on a phone', () => {
  test.use({ isMobile: true });

  test('a tapped row does not stay marked', async ({ home }) => {
    const page = await home('lumo');
    await page.goto('/en/main/home/tariff');
    const row = page.locator('.row', { hasText: 'Bidding zone' });
    await row.tap();
    await expect(row).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)');
  });

  test('a tap beside a panel closes it also after the phone was turned', async ({ home, simulator }) => {
    const page = await home();
    const { x, y } = await pointOf(button(page, 'All off'));
    await button(page, 'Living room').tap();
    await pointOf(slider(page));
    await page.setViewportSize({ width: 844, height: 390 });
    await page.touchscreen.tap(x, y);
    await expect(page).toHaveURL(/home$/);
    await expect(slider(page)).toHaveCount(0);
    expect(await writes(simulator)).toEqual([]);
  });
});

for (const { keys, last, delayMs } of [
  { keys: ['ArrowDown'], last: 21.5, delayMs: 4000 },
  { keys: ['ArrowUp', 'ArrowUp'], last: 23, delayMs: 1500 },
])
  test(`${last}°, set while the request before still runs, stays on screen and is sent`, async ({
    home,
    simulator,
  }) => {
    const page = await home();
    await button(page, 'Living room').click();
    await simulator.answer({ method: 'PUT', path: 'overlay', delayMs });
    const started = page.waitForRequest(/overlay/);
    await slider(page).press('ArrowUp');
    await started;
    for (const key of keys) await slider(page).press(key);
    await expect(slider(page)).toHaveAttribute('aria-valuetext', `${last}°`);
    await slider(page).evaluate((input) =>
      new MutationObserver(() => input.setAttribute('data-jumped', '')).observe(input, {
        attributeFilter: ['aria-valuetext'],
      }),
    );
    await expect.poll(() => sentDegrees(simulator)).toEqual([22, last]);
    await expect(resumeSchedule(page)).toBeEnabled();
    await expect(slider(page)).not.toHaveAttribute('data-jumped');
  });

test('arrow keys count also after a click on the slider', async ({ home, simulator }) => {
  const page = await home();
  await button(page, 'Living room').click();
  await slider(page).click();
  await expect.poll(() => sentDegrees(simulator)).toHaveLength(1);
  await page.keyboard.press('ArrowUp');
  await expect.poll(() => sentDegrees(simulator)).toHaveLength(2);
  const [clicked, keyed] = await sentDegrees(simulator);
  expect(keyed).toBe(clicked + 0.5);
});

test('a link leads from one open room to another, and only the slider makes the phone tick and speak', async ({
  page,
  simulator,
}) => {
  await simulator.start({});
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await button(page, 'Living room').click();
  await slider(page).press('ArrowUp');
  await expect(page.locator('.cdk-live-announcer-element')).toHaveText('22°');
  for (const [id, name] of [
    [3, 'Office'],
    [2, 'Bedroom'],
  ]) {
    await phone.push('onDeepLink', { url: `kivo://zones/${id}` });
    await expect(page).toHaveTitle(`kivo° - ${name}`);
  }
  await expect(slider(page)).not.toHaveAttribute('aria-valuetext', '22°');
  await slider(page).press('ArrowUp');
  const rooms = async () => (await simulator.requests('PUT /overlay')).map(({ path }) => path.split('/').at(-2));
  await expect.poll(rooms).toEqual(['1', '2']);
  expect(await phone.payloadsOf('triggerHapticFeedback')).toHaveLength(2);

  await phone.push('onDeepLink', { url: 'kivo://zones/99' });
  await expect(slider(page)).toHaveCount(0);
});

test("a mouse sets the temperature in Android's web view, and stray changes of the native input do not", async ({
  page,
  simulator,
}) => {
  await simulator.start({});
  await PhonePage.open(page, '/en/web-view/home');
  await button(page, 'Living room').click();
  const [from, to] = [await pointOf(slider(page), 0.6), await pointOf(slider(page), 0.02)];
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(to.x, to.y, { steps: 4 });
  await slider(page).fill('20');
  await page.mouse.up();
  await expect(slider(page)).toHaveAttribute('aria-valuetext', '25°');
  await expect.poll(() => sentDegrees(simulator)).toEqual([25]);
});

for (const room of ['Living room', 'Office'])
  test(`what was just set in ${room} reaches the home although the page is left`, async ({ home, simulator }) => {
    const page = await home();
    await page.evaluate(() => {
      const { fetch } = window;
      window.fetch = (address, request) => {
        if (request?.method === 'PUT') localStorage.setItem('outlives', String(request.keepalive));
        return fetch(address, request);
      };
    });
    await button(page, room).click();
    await slider(page).press('ArrowUp');
    await page.reload();
    await expect.poll(() => writes(simulator)).toEqual(['overlay']);
    expect(await page.evaluate(() => localStorage.getItem('outlives'))).toBe('true');
  });

test.describe('two clicks within one frame act once', () => {
  // Disabled, as while a change is being saved, a button takes no click.
  const clickTwice = (target: Locator): Promise<void> =>
    expect
      .poll(() =>
        target.evaluate((element: HTMLButtonElement) => {
          const isEnabled = !element.disabled;
          element.click();
          element.click();
          return isEnabled;
        }),
      )
      .toBe(true);

  test('on "Resume Schedule"', async ({ home, simulator }) => {
    const page = await home();
    await button(page, 'Living room').click();
    await slider(page).press('ArrowUp');
    await clickTwice(resumeSchedule(page));
    await expect(button(page, 'Resume Schedule')).toHaveCount(0);
    expect(await simulator.requests('DELETE /overlay')).toHaveLength(1);
  });

  test('on both consents', async ({ page, simulator }) => {
    await simulator.start({ fixture: 'partner-consents' });
    await simulator.signIn();
    await page.goto('/en/main/home');
    await page.waitForURL(/data-sharing/);
    await clickTwice(button(page, 'Accept'));
    await page.waitForURL(/services/);
    await clickTwice(button(page, 'Accept'));
    await page.waitForURL(/home$/);
    expect(await simulator.requests('PUT /consent')).toHaveLength(2);
  });

  test('on "Add this phone"', async ({ page, simulator }) => {
    await simulator.start({ fixture: 'new-user' });
    await PhonePage.open(page, '/en/web-view/initial-setup/home/join-home?token=welcome-noah');
    await button(page, 'No thanks').click();
    await button(page, 'Join home').click();
    await clickTwice(button(page, 'Add this phone'));
    await expect(button(page, 'Share location')).toBeVisible();
    expect(await simulator.requests('POST /mobileDevices')).toHaveLength(1);
  });
});
