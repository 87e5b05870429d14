/*
 * Checks where a signed-in user is led for consent, and what outside services get to hear.
 * `openHome` puts the session and any earlier decision into the browser's storage before the app
 * starts, so patches, cookies and held routes must be prepared before it is called. The simulator
 * stands in for the outside services too, and its recorded requests are the evidence.
 */
import type { Page } from '@playwright/test';
import { type Simulator, expect, test } from './support.ts';

/** Without a decision the user has just signed in. */
async function openHome(page: Page, simulator: Simulator, consent?: boolean, path = ''): Promise<void> {
  const [{ email, token }] = simulator.users;
  // Only `undefined` means undecided; `false` is a refusal and is stored like an agreement, under
  // a key that begins with the user's email.
  const items = {
    'ngStorage-token': token,
    ...(consent === undefined
      ? { freshLogin: 'true' }
      : { persistedStorage: JSON.stringify({ [`${email}.analyticsConsentGranted`]: consent }) }),
  };
  await page.addInitScript((stored) => Object.assign(localStorage, stored), items);
  await page.goto(`/en/main/home${path}`);
}

const homeScreen = (page: Page) => expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();

test.beforeEach(({ simulator }) => simulator.start({}));

test('leads a fresh sign-in to the analytics consent, which knows where to go on', async ({ page, simulator }) => {
  await openHome(page, simulator, undefined, '/zoneV2/1');
  // The encoded part is `/main/home/zoneV2/1`, the page first asked for, without its language.
  await page.waitForURL('**/main/home/consents/analytics?redirect=%2Fmain%2Fhome%2FzoneV2%2F1');
  await expect(page.getByRole('dialog', { name: 'Share usage data' })).toBeVisible();
});

test('asks for the consent that the partner of the home wants', async ({ page, simulator }) => {
  const details = { consentRequired: { partner: 'FLAMARIA', additionalConsents: [] }, consentGranted: null };
  await simulator.patch({ homes: { 7: { details } } });
  await openHome(page, simulator, true);
  await page.waitForURL('**/main/home/consents/data-sharing');
  await expect(page.getByRole('button', { name: 'Accept' })).toBeVisible();
});

// Either reason must be enough by itself: a refusal without a partner, and a partner despite the
// user's agreement.
for (const [situation, consent, partner] of [
  ['after a refusal', false, null],
  ['in homes of a partner that wants none', true, 'KALDERO'],
] as const)
  test(`tells outside services nothing ${situation}, however late the home loads`, async ({ page, simulator }) => {
    await simulator.patch({ homes: { 7: { details: { partner } } } });
    // Left by somebody who had agreed.
    await page.addInitScript(() => {
      document.cookie = `_ga_SIMULATOR=1; path=/; domain=${location.hostname}`;
      document.cookie = '_dd_s_v2=id=1; path=/';
    });
    let loadHome = () => {};
    const isDue = new Promise<void>((resolve) => (loadHome = resolve));
    // Matches the home itself, with or without a query, but not addresses below it such as
    // `/homes/7/details`.
    const home = /\/homes\/7(\?|$)/;
    await page.route(home, (route) => isDue.then(() => route.fallback()));
    await Promise.all([page.waitForRequest(home), openHome(page, simulator, consent)]);
    // Five seconds pass while the home is still unknown, so anything sent too early shows up in
    // the counts below. The second run does the same for the loaded home.
    await page.clock.runFor(5000);
    loadHome();
    await homeScreen(page);
    await page.clock.runFor(5000);
    expect(await simulator.requests('POST /outside/monitoring')).toEqual([]);
    expect(await simulator.requests('GET /analytics/tag.js')).toEqual([]);
    // Google Analytics stays silent for a property while the window has a `ga-disable-` entry with
    // its ID.
    expect(
      await page.evaluate(() => Object.keys(window).filter((name) => name.startsWith('ga-disable-'))),
    ).toHaveLength(1);
    expect(await page.evaluate(() => document.cookie)).not.toMatch(/_ga|_dd/);
  });

test('tells outside services whose pages are open once the user agrees', async ({ page, simulator }) => {
  await openHome(page, simulator, true);
  await homeScreen(page);
  await page.clock.runFor(5000);
  await expect.poll(() => simulator.requests('GET /analytics/tag.js')).toHaveLength(1);
  const told = async () =>
    (await simulator.requests('POST /outside/monitoring')).map(
      ({ body }) => body as { operation: string; values: unknown[] },
    );
  await expect.poll(async () => (await told()).map(({ operation }) => operation)).toContain('startView');
  // Reads without polling, so it relies on the wait for `startView` above.
  const valuesOf = async (name: string) => (await told()).find(({ operation }) => operation === name)?.values;
  expect(await valuesOf('startView')).toEqual([{ name: '/main/home' }]);
  expect(await valuesOf('setGlobalContext')).toMatchObject([{ meta: { homeId: 7 } }]);
});
