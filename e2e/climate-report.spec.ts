/*
 * Drives the climate report in a browser against a simulated home and reads the chart as a user of
 * assistive technology would: the chart is a slider whose `aria-valuetext` carries the time and
 * values at the cursor. The first test gets a ready page from `home`, while the others start the
 * simulator, sign in or open the phone page, and then go to an address. Prepared answers and held
 * routes have to be in place before the step that sends the request. Times are matched loosely
 * where the clock runs on, so `10:2` accepts any minute from 10:20 to 10:29.
 */
import type { Page } from '@playwright/test';
import { Finger, pointOf } from './fingers.ts';
import { PhonePage } from './phone.ts';
import { expect, expectAccessible, stopPageClock, test } from './support.ts';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const chart = (page: Page) => page.getByRole('slider', { name: 'Climate through the day' });
const tooltip = (page: Page) => page.locator('app-climate-report-tooltip');
/**
 * `report(1, 'web-view')` gives `/en/web-view/home/zoneV2/1/climate-report`; without a base it is
 * the address in the browser app.
 */
const report = (room: number, base = 'main') => `/en/${base}/home/zoneV2/${room}/climate-report`;

/**
 * The button that shows the current date opens the calendar, and its pattern matches March 2025
 * only, so the page must already stand on a day of that month. The exact match keeps day 3 from
 * also finding 13 or 30.
 */
async function pick(page: Page, day: number): Promise<void> {
  await page.getByRole('button', { name: /^\d\d\.03\.2025$/ }).click();
  await page.getByRole('table').getByText(String(day), { exact: true }).click();
}

test.describe('in a browser in another time zone than the home', () => {
  // Honolulu is ten hours behind UTC all year, so times formatted in the browser's zone would miss
  // the hours expected below.
  test.use({ timezoneId: 'Pacific/Honolulu' });

  test('a room tells of its week, to the mouse and to the keyboard, and remembers its layers', async ({ home }) => {
    const page = await home();
    await page.getByRole('button', { name: /^Living room/ }).click();
    await button(page, 'Climate Report').click();
    await expect(chart(page)).toHaveAttribute('aria-valuetext', /^10:2.*Setting: 21.5°/);
    await expect(button(page, '15.03.2025')).toBeVisible();
    await expect(button(page, 'Next day')).toBeDisabled();
    await button(page, 'Heat request').click();
    // Outside the focus state the arrow key turns the day instead of moving the cursor. The
    // earlier day then opens at 12:00, where today opens at the current time.
    await page.keyboard.press('ArrowLeft');
    await expect(chart(page)).toHaveAttribute('aria-valuetext', /^12:00; Inside \d\d\.\d°; Humidity \d\d%/);
    await expect(button(page, '14.03.2025')).toBeVisible();
    const heatRequest = page.locator('.call-for-heat path').first();
    await expect(heatRequest).toBeVisible();

    // A click starts the focus state, in which everything else gives way and the day stays.
    await chart(page).click();
    // A click lands in the middle of the chart, which is around noon, hence 11 or 12 o'clock.
    await expect(tooltip(page)).toContainText(/1[12]:\d\d.*°.*%/);
    for (const gone of [heatRequest, button(page, 'Humidity'), button(page, 'Back')]) await expect(gone).toBeHidden();
    // The position counts from the chart's top left corner, so 15 pixels in is just after
    // midnight.
    await chart(page).hover({ position: { x: 15, y: 300 } });
    await expect(tooltip(page)).toContainText(/0[01]:\d\d.*17.0°/);
    await page.keyboard.press('Home');
    for (let hour = 0; hour < 7; hour++) await page.keyboard.press('PageUp');
    for (let quarter = 0; quarter < 3; quarter++) await page.keyboard.press('ArrowRight');
    await expect(chart(page)).toHaveAttribute('aria-valuetext', /^07:30;.*Window open; Setting: Off/);
    await expect(page.locator('.bubble')).toBeVisible();
    await expectAccessible(page);
    await page.keyboard.press('Tab');
    await expect(button(page, 'Heat request')).toBeFocused();
    await expect(heatRequest).toBeVisible();
    await expect(page.locator('.hot-water rect').first()).toBeHidden();

    await pick(page, 12);
    await expect(page.locator('.weather text').first()).toHaveText('0°');
    await chart(page).focus();
    // The same key that turned the day above now moves the cursor by a quarter of an hour, from
    // 12:00 to 11:45, because the chart has the focus. The date checked after Escape is still the
    // 12th.
    await page.keyboard.press('ArrowLeft');
    await expect(tooltip(page)).toContainText('11:45');
    await page.keyboard.press('Escape');
    await expect(button(page, '12.03.2025')).toBeVisible();
    await expectAccessible(page);

    await page.reload();
    await expect(button(page, 'Heat request')).toHaveAttribute('aria-pressed', 'true');
    await button(page, 'Back').click();
    await button(page, 'Close').click();
    await page.getByRole('button', { name: /^Office/ }).click();
    await button(page, 'Climate Report').click();
    await button(page, 'Air conditioning activity').click();
    await expect(button(page, 'Heat request')).toBeHidden();
    // The storage is JSON within JSON: the outer object maps keys to strings, and each string is
    // parsed again. The key is found by its ending because something precedes the name. Switches
    // are kept by room, so the office's choice in room 3 must leave that of room 1 alone.
    const stored = await page.evaluate(() => JSON.parse(localStorage['persistedStorage']) as Record<string, string>);
    const [, switches] = Object.entries(stored).find(([key]) => key.endsWith('climateReportSettings'))!;
    expect(JSON.parse(switches)).toEqual({ 1: { showHeatRequest: true }, 3: { showAcPower: true } });
  });
});

test('a day that fails, is refused or comes late never leaves another curve under its date', async ({
  page,
  simulator,
}) => {
  await simulator.start();
  await simulator.signIn();
  // This has to be set before the page opens, since opening it sends the request that is to fail.
  await simulator.answer({ method: 'GET', path: '/zones/1/details', status: 500 });
  await page.goto(report(1));
  await expect(button(page, 'Previous day')).toBeDisabled();
  await button(page, 'Try again').click();
  // Each day that comes makes the page fetch the one before it.
  const expectRequests = (count: number) => expect.poll(() => simulator.requests('GET /dayReport')).toHaveLength(count);
  await expectRequests(2);

  for (const [day, status] of [
    [3, 500],
    [6, 403],
  ]) {
    // Counting starts at zero for each day. Day 3 then makes three requests: the one that fails,
    // the one after "Try again", and the one for day 2 that follows a success. A failed day
    // fetches no neighbour.
    await simulator.forgetRequests();
    await simulator.answer({ method: 'GET', path: '/dayReport', status });
    await pick(page, day);
    await button(page, 'Close').click();
    await expect(page.getByText('This day could not be loaded')).toBeVisible();
    // An old curve still visible here would be read as belonging to the newly chosen date.
    await expect(chart(page)).toBeHidden();
    await button(page, 'Try again').click();
    await expect(chart(page)).toBeVisible();
    await expectRequests(3);
  }

  const late = Promise.withResolvers<void>();
  // The answer for the 11th is held until `late` resolves, so the user has long moved on to the
  // 15th when it arrives.
  await page.route(/date=2025-03-11/, (route) => late.promise.then(() => route.continue()));
  await pick(page, 11);
  await pick(page, 15);
  await expect(chart(page)).toHaveAttribute('aria-valuetext', /^10:2/);
  late.resolve();
  // The wait is registered in the same turn as `resolve`, before the held route can continue, so
  // the response cannot slip past it. `finished` then waits for the whole body.
  await (await page.waitForResponse(/date=2025-03-11/)).finished();
  await expectAccessible(page);
  // The same check passed before the late answer came; only this repetition shows that the answer
  // changed nothing.
  await expect(chart(page)).toHaveAttribute('aria-valuetext', /^10:2/);
});

test('without the subscription the last week lies behind its offer', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'unsubscribed-lumo' });
  await simulator.signIn();
  await page.goto(report(2));
  await expect(page.getByRole('heading', { name: 'Bedroom' })).toBeVisible();
  await expect(button(page, 'Hot water production')).toBeHidden();
  await expect(button(page, 'Get Velino')).toBeHidden();
  await pick(page, 8);
  await expect(page.getByRole('heading', { name: 'Build your Climate History with Velino' })).toBeVisible();
  await expect(button(page, 'Previous day')).toBeDisabled();
  // Attached is enough here, because the sample chart lies behind the offer.
  await expect(page.locator('[data-color="--stripe-open-window"]')).toBeAttached();
  await expectAccessible(page);

  // The sample leaves with the offer, however long today takes.
  await page.route(/date=2025-03-15/, () => undefined, { times: 1 });
  // The handler never settles its route, so the first request for the 15th hangs and no chart may
  // stand in for it. With `times: 1` a later request goes through, which the last step needs.
  await pick(page, 15);
  await expect(page.locator('#chart-area')).not.toBeAttached();
  await button(page, 'Previous day').click();
  await button(page, 'Get Velino').click();
  await expect(page).toHaveURL(/home\/velino\?goBackOnClose=true$/);
  await button(page, 'Back').click();
  await expect(chart(page)).toBeVisible();
});

test.describe('in the phone app', () => {
  test.use({ hasTouch: true, viewport: { width: 844, height: 390 } });

  test('the link opens a page in landscape, where a swipe turns the day and a held finger reads it', async ({
    page,
    simulator,
  }) => {
    await simulator.start({ fixture: 'lumo' });
    const phone = await PhonePage.open(page, '/en/web-view/home');
    // Messages of this kind need not carry an orientation. The empty array drops those that don't,
    // leaving a plain list such as LANDSCAPE, AUTO.
    const turns = async () =>
      ((await phone.payloadsOf('uiComponentState')) as { screenOrientation?: string }[]).flatMap(
        ({ screenOrientation }) => screenOrientation ?? [],
      );
    // The link is pushed only once the home is drawn, so that the app is there to receive it.
    await expect(page.getByRole('button', { name: /^Living room/ })).toBeVisible();
    await phone.push('onDeepLink', { url: 'kivo://zones/1/report' });
    const { y } = await pointOf(chart(page));
    await expect(page.locator('app-home')).not.toBeAttached();

    const finger = await Finger.on(page);
    // The page's time stands still, so that a busy machine cannot turn the swipe into a held finger.
    await stopPageClock(page);
    // A swipe to the right leads to the earlier day, which shows by its cursor at 12:00.
    await finger.flick({ x: 200, y }, { x: 500, y });
    await page.clock.resume();
    await expect(chart(page)).toHaveAttribute('aria-valuetext', /^12:00/);
    // The callback checks the tooltip while the finger is down. Lifting it hides the tooltip, but
    // the cursor stays where the drag ended, at 18 o'clock.
    await finger.holdAndDrag({ x: 100, y }, { x: 600, y }, () => expect(tooltip(page)).toContainText('02:'));
    await expect(tooltip(page)).toBeHidden();
    await expect(chart(page)).toHaveAttribute('aria-valuetext', /^18:/);
    // Half a second more gives a wrongly recognised swipe time to turn the day; the date must
    // still be the 14th.
    await page.clock.runFor(500);
    await expect(button(page, '14.03.2025')).toBeVisible();
    await expectAccessible(page);

    await page.reload();
    await button(page, 'Close').click();
    await expect(page).toHaveURL(/zoneV2\/1$/);
    await expect.poll(turns).toEqual(['LANDSCAPE', 'AUTO']);

    // Opened by the app itself, the address ends with the app's data. The tab bar would cover the stripes.
    await page.goto(`${report(1, 'web-view')}?os=ANDROID&version=8.60.0`);
    await expect(chart(page)).toBeVisible();
    await expect(page.locator('app-tab-bar')).not.toBeAttached();
  });

  test('an older app shows an offline room in a window of its own, and closes that', async ({ page, simulator }) => {
    await simulator.start({ fixture: 'troubled-classic' });
    const phone = await PhonePage.open(page, report(2, 'web-view'), { version: '8.44.0' });
    const middle = await pointOf(chart(page));
    await expect(page.locator('.missing-data')).toBeVisible();
    // Start and end are the same point, so this is a held finger without a drag.
    await (
      await Finger.on(page)
    ).holdAndDrag(middle, middle, () => expect(tooltip(page)).toHaveText(/^10:20\s*Offline$/));
    await button(page, 'Close').click();
    await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
    // Searching the whole log as text finds the word at any depth and in any message, so this
    // older app must not have been asked to turn at all.
    expect(JSON.stringify(await phone.received())).not.toContain('screenOrientation');
  });
});
