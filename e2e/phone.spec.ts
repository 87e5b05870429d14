/*
 * Checks the conversation between the application and the phone app around it, with a simulated
 * host that PhonePage.open puts into the page before it loads. Tests speak for the host with push
 * and goBack, and read what the application has sent with received and payloadsOf. Messages arrive
 * in their own time, so a test waits for a visible sign or polls before it looks at the record.
 * The tests inside the phone app do not sign in, since the token comes from the host. The last
 * test compares a plain browser with a web view.
 */
import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { expect, test } from './support.ts';

const HOME = '/en/web-view/home';

/**
 * The query is left out because PhonePage.open adds the system and the version to every address.
 */
const pathOf = (page: Page): string => new URL(page.url()).pathname;
const onHomeScreen = (page: Page) => expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();

test.describe('inside the phone app', () => {
  test.beforeEach(({ simulator }) => simulator.start({}));

  test('greets the host before anything else, with the token that the host left', async ({ page }) => {
    const phone = await PhonePage.open(page, HOME);
    await onHomeScreen(page);
    // Once onUiReady has arrived, the start is over and the list read next holds all of it.
    // Looking earlier could find too few messages and make the check for an absent one pass for
    // nothing.
    await expect.poll(async () => (await phone.received()).map(({ name }) => name)).toContain('onUiReady');
    const names = (await phone.received()).map(({ name }) => name);
    expect(names[0]).toBe('onWebAppReady');
    // A request for a new token would mean that the one already at hand was not used.
    expect(names).not.toContain('renewAccessToken');
    expect((await phone.payloadsOf('uiComponentState'))[0]).toMatchObject({ displayBottomBar: false });
    const session = await page.evaluate(() => JSON.parse(sessionStorage.getItem('webViewSessionInfo')!));
    expect(session).toMatchObject({ isHomeWebView: true, url: expect.stringMatching(/^web-view\/home\?/) });
  });

  test('tells the host also of a page for an unknown address, which leads home', async ({ page }) => {
    const phone = await PhonePage.open(page, `${HOME}/nowhere`);
    await expect(page.getByRole('button', { name: 'Refresh' })).toBeVisible();
    await expect.poll(async () => (await phone.received()).map(({ name }) => name)).toContain('onUiReady');
    await page.getByRole('button', { name: 'Home' }).click();
    await onHomeScreen(page);
  });

  test('goes back through the pages of a tab, then to the home tab, then out', async ({ page }) => {
    const phone = await PhonePage.open(page, HOME);
    await onHomeScreen(page);
    await phone.push('onDeepLink', { url: 'kivo://settings/people' });
    await page.waitForURL('**/web-view/settings/home/people');
    // The way is people, settings, home. The first step stays within the tab, the second changes
    // to the home tab, and the third finds nothing to go back to, which didGoBack: false tells the
    // host.
    expect(await phone.goBack()).toEqual({ didGoBack: true, hasStackNavigation: true });
    expect(pathOf(page)).toBe('/en/web-view/settings');
    expect(await phone.goBack()).toEqual({ didGoBack: true, hasStackNavigation: true });
    expect(pathOf(page)).toBe(HOME);
    expect(await phone.goBack()).toEqual({ didGoBack: false, hasStackNavigation: true });
  });

  test('opens the link of its first address once, however often that page is reloaded', async ({ page }) => {
    const phone = await PhonePage.open(page, `${HOME}?deepLink=kivo%3A%2F%2Fsettings%2Fpeople`);
    await page.waitForURL('**/web-view/settings/home/people');
    await phone.goBack();
    await phone.goBack();
    await onHomeScreen(page);
    await page.reload();
    await onHomeScreen(page);
    // The room shows that the home screen has really loaded after the reload, so a link opened
    // late would have had its chance to change the path.
    await expect(page.getByText('Living room')).toBeVisible();
    expect(pathOf(page)).toBe(HOME);
    expect(page.url()).not.toContain('deepLink');
  });

  test('stays where it is on an unknown link and reports it without its secrets', async ({
    page,
    simulator,
    expectError,
  }) => {
    // The error is announced before the link is pushed, as the report of it is part of what this
    // test wants.
    expectError(/No handler found for deep link/);
    const phone = await PhonePage.open(page, HOME);
    await onHomeScreen(page);
    await phone.push('onDeepLink', { url: 'kivo://nowhere?token=s3cret' });
    // Whole bodies are turned into text, so the secret would be found in whatever field it sat.
    const reports = async () =>
      (await simulator.requests('POST /log/event'))
        .map(({ body }) => JSON.stringify(body))
        .filter((text) => /nowhere/.test(text));
    // The report has to be there first, because an empty list would pass the check for the secret
    // as well.
    await expect.poll(reports).not.toEqual([]);
    expect((await reports()).join()).not.toContain('s3cret');
    expect(pathOf(page)).toBe(HOME);
  });

  test('asks the host for one new token when several requests are refused', async ({ page, simulator }) => {
    // Both refusals are set before the page opens, so they meet its first requests. Two requests
    // fail, yet a single renewal has to serve both, and the room appears once they have been
    // repeated.
    await simulator.answer({ path: '/zoneStates$', status: 401 });
    await simulator.answer({ path: '/zones$', status: 401 });
    const phone = await PhonePage.open(page, HOME);
    await expect(page.getByText('Living room')).toBeVisible();
    expect(await phone.payloadsOf('renewAccessToken')).toHaveLength(1);
  });

  test('comes back to the same page with its way back after a reload', async ({ page }) => {
    const phone = await PhonePage.open(page, HOME);
    await onHomeScreen(page);
    await phone.push('onDeepLink', { url: 'kivo://zones/1' });
    await page.waitForURL('**/zoneV2/1');
    // The wait starts before the push, since the load event could otherwise pass unnoticed. It is
    // not awaited here, because nothing reloads until the host asks for it.
    const reloaded = page.waitForEvent('load');
    await phone.push('triggerRefresh', { data: 'EVERYTHING' });
    await reloaded;
    await expect.poll(async () => (await phone.received()).map(({ name }) => name)).toContain('onUiReady');
    expect(pathOf(page)).toBe('/en/web-view/home/zoneV2/1');
    await phone.goBack();
    expect(pathOf(page)).toBe(HOME);
  });

  for (const way of ['reload', 'first page'])
    test(`has its tabs again when a room was left that came as a ${way}`, async ({ page }) => {
      // One case enters the room from the home screen and reloads there, the other begins in the
      // room and has no earlier page of the application behind it.
      const phone = await PhonePage.open(page, way === 'reload' ? HOME : `${HOME}/zoneV2/1`);
      if (way === 'reload') {
        await page.getByRole('button', { name: 'Living room' }).click();
        await page.waitForURL('**/zoneV2/1*');
        await page.reload();
      }
      await expect(page.getByRole('slider')).toBeVisible();
      // After the reload the phone's back button still knows the way. As a first page the room is
      // closed with Escape instead, which gives no answer to wait for, hence the poll on the path.
      if (way === 'reload') expect(await phone.goBack()).toEqual({ didGoBack: true, hasStackNavigation: true });
      else await page.keyboard.press('Escape');
      await expect.poll(() => pathOf(page)).toBe(HOME);
      // The host reports a tab that was pressed in its own bar, and the application has to follow
      // even though a room was its first page.
      await phone.push('onActiveBottomBarTabChanged', { tab: 'MORE' });
      await expect(page.getByRole('button', { name: 'Sign out' })).toBeVisible();
    });

  for (const address of ['/en/web-view', '/en/web-view/home/poc/tiles'])
    test(`leads from ${address} to the home screen`, async ({ page }) => {
      await PhonePage.open(page, address);
      await onHomeScreen(page);
      expect(pathOf(page)).toBe(HOME);
    });

  test('signs out all web views when one does', async ({ page, context, simulator }) => {
    const phone = await PhonePage.open(page, HOME);
    // Both pages belong to one context and so share localStorage, as several web views of one
    // phone do.
    const second = await context.newPage();
    await PhonePage.open(second, HOME);
    await onHomeScreen(page);
    await onHomeScreen(second);
    await page.evaluate(() => localStorage.setItem('registrationInfo-XU7216000001', '{"authCode":"1601"}'));
    await phone.push('onActiveBottomBarTabChanged', { tab: 'MORE' });
    await page.getByRole('button', { name: 'Sign out' }).click();
    for (const view of [page, second])
      await expect(view.getByText('You have been logged out and can safely close this app now.')).toBeVisible();
    // The bar is hidden before the logout is sent, and nothing follows. Two entries are needed, as
    // toMatchObject compares the length of an array but allows further fields in its objects.
    expect((await phone.received()).slice(-2)).toMatchObject([
      { name: 'uiComponentState', payload: { displayBottomBar: false } },
      { name: 'logout' },
    ]);
    expect((await simulator.requests('PUT /mobileDevices/5/settings')).map(({ body }) => body)).toEqual([
      { geoTrackingEnabled: false },
    ]);
    // The next user of this phone finds neither the token nor the code of a device that was left half added.
    const secrets = () => Object.keys(localStorage).filter((key) => /^(ngStorage-token|registrationInfo)/.test(key));
    // The function is sent to the page as text and runs there, so it cannot use variables of this
    // test.
    expect(await page.evaluate(secrets)).toEqual([]);
  });

  test('signs out at once when the account is deleted, which nothing more is asked for', async ({
    page,
    simulator,
  }) => {
    const phone = await PhonePage.open(page, '/en/web-view/settings/home/users?expand=true');
    await page.getByRole('button', { name: 'Delete account' }).click();
    await page.locator('.dialog-buttons').getByRole('button', { name: 'Delete account' }).click();
    await expect(page.getByText('You have been logged out and can safely close this app now.')).toBeVisible();
    expect(await phone.payloadsOf('logout')).toHaveLength(1);
    // An ordinary sign-out switches off the tracking of the phone with such a request. Here the
    // account that it would belong to is already gone.
    expect(await simulator.requests('PUT /mobileDevices')).toEqual([]);
  });

  test('has the theme that only the phone app still knows', async ({ page }) => {
    // The reply is registered before the application loads, so even its first question for a
    // stored item gets "dark".
    await PhonePage.open(page, HOME, { answers: { retrieveItem: { success: true, payload: { data: 'dark' } } } });
    await expect(page.locator('html')).toHaveAttribute('data-theme', 'dark');
  });

  test('asks for the analytics consent before the home screen and before the page of a link', async ({ page }) => {
    // Empty metaData carries no decision about the consent, so the question comes up. The link of
    // the address has to wait for "Agree" and must not get lost meanwhile.
    await PhonePage.open(page, `${HOME}?deepLink=kivo%3A%2F%2Fzones%2F1`, {
      answers: { onWebAppReady: { success: true, payload: { metaData: {} } } },
    });
    await page.getByRole('button', { name: 'Agree' }).click();
    await page.waitForURL('**/web-view/home/zoneV2/1');
  });

  for (const app of [{ os: 'ANDROID' }, { os: 'IOS', version: '8.30.0' }] as const)
    test(`shows the older message over the home screen and runs no script in it (${app.os})`, async ({
      page,
      simulator,
    }) => {
      const message = (messageId: string, createdAt: number) => ({
        messageId,
        createdAt,
        content: {
          html: `<h1>${messageId}</h1><script>parent.document.title = 'taken'</script>
          <img src="x:" onerror="parent.document.title = 'taken'"><a class="button" href="https://kivo.example/offer">More</a>`,
        },
      });
      // The newer message stands first in the list, so showing simply the first one would fail the
      // test.
      await simulator.patch({
        inAppMessages: [message('Newer', 2), message('Older', 1)],
        homes: { 7: { phones: { 5: { settings: { specialOffersEnabled: true } } } } },
      });
      const phone = await PhonePage.open(page, HOME, app);
      const dialog = page.getByRole('dialog', { name: 'Message' });
      const frame = dialog.frameLocator('iframe');
      await expect(frame.getByRole('heading', { name: 'Older' })).toBeVisible();
      // The dialog has to reach its final place before the link is measured. The click goes to
      // fixed coordinates and would miss a link that is still moving.
      await expect.poll(async () => (await dialog.boundingBox())?.y).toBe(0);
      const { x, y } = (await frame.getByRole('link', { name: 'More' }).boundingBox())!;
      await page.mouse.click(x + 20, y + 20);
      await expect.poll(() => phone.payloadsOf('openUrl')).toEqual([{ url: 'https://kivo.example/offer' }]);
      // Both the script and the failing image would set the title to "taken" if anything in the
      // message could run.
      expect(await page.title()).not.toBe('taken');

      await dialog.getByRole('button', { name: 'Close' }).click();
      await expect(dialog).toBeHidden();
      const events = async () =>
        (await simulator.requests('POST /messaging/api/events')).map(({ path }) => path.split('/').at(-1));
      // Polling for the complete list checks the order too: opened, clicked, closed, and then
      // consumed.
      await expect.poll(events).toEqual(['trackInAppOpen', 'trackInAppClick', 'trackInAppClose', 'inAppConsume']);
    });
});

test('the updating page leads on to the home screen, or closes a web view of its own', async ({ home, context }) => {
  const page = await home();
  await page.goto('/en/updating');
  await onHomeScreen(page);
  // The host is added to a new page, so the browser page above stays without one. There the
  // updating page moves on, here it asks the host once to close the window.
  const phone = await PhonePage.open(await context.newPage(), '/en/web-view/updating');
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
});
