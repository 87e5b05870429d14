/*
 * Follows the pin on the map and the address typed beside it until both are sent to the backend,
 * first while a home is set up and then when its address is changed. The search for addresses and
 * the map are simulated too, so tests can delay them or let them fail. For the setup, goToAddress,
 * fillAddress and createHome run in this order, and the last returns what was sent. The outer hook
 * starts with a new user, and the tests for an existing home start the simulator again over it.
 */
import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, expect, stopPageClock, test } from './support.ts';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
const pin = (page: Page) => page.getByRole('button', { name: 'Your home', exact: true });

/**
 * Expects the first page of the home setup and leaves the page at the address step, which
 * createHome completes.
 */
async function goToAddress(page: Page): Promise<void> {
  await page.getByRole('checkbox', { name: 'Devices' }).click();
  await press(page, 'Continue');
  await page.getByRole('textbox', { name: 'Home name' }).fill('Lake House');
  await press(page, 'Continue');
}

/**
 * The city is the part that decides between a known and an unknown address: "Starnberg" is found,
 * "Atlantis" is not.
 */
async function fillAddress(page: Page, city: string): Promise<void> {
  await page.getByLabel('Country').selectOption('Germany');
  await page.getByPlaceholder('Address line 1').fill('Seeweg 4');
  await page.getByPlaceholder('Postcode').fill('82319');
  await page.getByPlaceholder('City').fill(city);
}

/**
 * The click does not wait for the request, so its record is polled for before the body is taken.
 * The geolocation is optional because it is left out when there was no map.
 */
async function createHome(page: Page, simulator: Simulator) {
  await press(page, 'Create home');
  await expect.poll(async () => (await simulator.requests('POST /v2/homes')).length).toBeGreaterThan(0);
  const [{ body }] = await simulator.requests('POST /v2/homes');
  return body as { address: { city: string }; geolocation?: { latitude: number; longitude: number } };
}

test.beforeEach(({ simulator }) => simulator.start({ fixture: 'new-user' }));

test.describe('in a browser', () => {
  test.beforeEach(async ({ page, simulator }) => {
    await simulator.signIn();
    await page.goto('/en/home-setup/start');
  });

  test('the pin follows the address, then the mouse and the arrow keys', async ({ page, simulator }) => {
    await goToAddress(page);
    await fillAddress(page, 'Atlantis');
    await expect(page.getByText('Address not found on the map.')).toBeVisible();
    await expect(pin(page)).toBeHidden();
    // With the clock stopped, the pauses between typed letters do not count and no search starts
    // halfway. After it resumes there is one search for the whole text, which makes two with the
    // one for "Atlantis".
    await stopPageClock(page);
    await page.getByPlaceholder('City').pressSequentially(' or Starnberg');
    await page.clock.resume();
    // Hovering waits for the pin to appear and stand still, and leaves the mouse on it, ready for
    // the press below.
    await pin(page).hover();
    expect(await simulator.requests('POST /outside/geocode')).toHaveLength(2);

    const box = (await pin(page).boundingBox())!;
    await page.mouse.down();
    // The height stays at the middle of the pin, so the drag changes just the longitude. The arrow
    // key then accounts for the latitude, and each of the two checks covers one way of moving.
    await page.mouse.move(box.x + 100, box.y + box.height / 2, { steps: 3 });
    await page.mouse.up();
    await pin(page).press('ArrowUp');
    const { geolocation } = await createHome(page, simulator);
    expect(geolocation!.longitude).toBeGreaterThan(11.341);
    expect(geolocation!.latitude).toBeGreaterThan(47.99835);
  });

  test('a map that does not load says so, and the address is saved without it', async ({ page, simulator }) => {
    await simulator.answer({ path: '/outside/maps', status: 500, times: 0 });
    await goToAddress(page);
    await expect(page.getByText('The map could not be loaded.')).toBeVisible();
    await fillAddress(page, 'Starnberg');
    expect(await createHome(page, simulator)).not.toHaveProperty('geolocation');
  });

  test('the map comes at the second attempt, with a pin for what was typed meanwhile', async ({ page, simulator }) => {
    await simulator.answer({ path: '/outside/maps', status: 500, times: 2 });
    await goToAddress(page);
    await expect(page.getByText('The map could not be loaded.')).toBeVisible();
    await fillAddress(page, 'Starnberg');
    // Both scripted failures have to be used up before the button is pressed, otherwise the press
    // would meet the second one.
    await expect.poll(() => simulator.requests('GET /outside/maps')).toHaveLength(2);
    await press(page, 'Try again');
    await expect(pin(page)).toBeVisible();
  });
});

for (const os of ['ANDROID', 'IOS'] as const)
  test(`the position of the phone fills in the address on ${os}`, async ({ page, simulator }) => {
    const phone = await PhonePage.open(page, '/en/web-view/initial-setup/home/start', { os });
    await press(page, 'Agree');
    await goToAddress(page);
    await press(page, 'Use My Location');
    await expect(page.getByPlaceholder('Address line 1')).toHaveValue('Ulmenweg 7');
    await expect(pin(page)).toBeVisible();

    // The host now refuses a position after having given one. The button changes to lead to the
    // system settings, but the address and the pin from before stay and are saved.
    await phone.push('onNewGeolocation', { success: false });
    await press(page, 'Allow Access');
    expect(await phone.payloadsOf('openSystemSettings')).toHaveLength(1);
    const { address, geolocation } = await createHome(page, simulator);
    expect([address.city, geolocation]).toEqual(['München', { latitude: 48.1371, longitude: 11.5754 }]);
  });

test.describe('the address of a home, in a browser', () => {
  const save = (page: Page) => page.getByRole('button', { name: 'Save', exact: true });
  const city = (page: Page) => page.getByLabel('City', { exact: true });
  let answerSearch: () => void;

  /** The new city is being looked up while the user presses "Save". */
  test.beforeEach(async ({ page, simulator }) => {
    await simulator.start();
    await simulator.signIn();
    // A promise runs its function at once, so answerSearch is set before any test can call it.
    // Searches are held until then, and those that come later pass straight through.
    const answered = new Promise<void>((resolve) => (answerSearch = resolve));
    await page.route('**/outside/geocode', (route) => answered.then(() => route.fallback()));
    await page.goto('/en/main/settings/home/details/address');
    await expect(pin(page)).toBeVisible();
    await city(page).fill('Hamburg');
    // Listening for the request begins before the click, so it cannot be missed. Each test then
    // starts with "Save" pressed and the search still open.
    await Promise.all([page.waitForRequest('**/outside/geocode'), save(page).click()]);
  });

  test('a press on "Save" holds until a slow search ends', async ({ page, simulator }) => {
    // Five seconds are not enough to give up the search, while the ten of the last test in this
    // group are.
    await simulator.pass(5000);
    await expect(save(page)).toBeDisabled();
    await expect(page.getByRole('alert')).toBeHidden();
    answerSearch();
    // The saving follows from the first press, without another one, and carries the position that
    // was found for the new city.
    await expect.poll(() => simulator.requests('PUT /details')).toHaveLength(1);
    const [{ body }] = await simulator.requests('PUT /details');
    expect(body).toMatchObject({ address: { city: 'Hamburg' }, geolocation: { latitude: 53.5772 } });
  });

  test('a pin that is moved meanwhile stays there', async ({ page, simulator }) => {
    await pin(page).press('ArrowUp');
    answerSearch();
    await expect.poll(() => simulator.requests('PUT /details')).toHaveLength(1);
    const [{ body }] = await simulator.requests('PUT /details');
    // Two digits allow a difference of less than 0.005, which leaves room for the small step of
    // the arrow key but not for the 53.5772 of Hamburg.
    expect((body as { geolocation: { latitude: number } }).geolocation.latitude).toBeCloseTo(48.137, 2);
  });

  test('after a search without an answer, the second press saves and the note goes', async ({ page, simulator }) => {
    // answerSearch is not called in this test, so the search stays open even while the second
    // press saves.
    await simulator.pass(10_000);
    await expect(page.getByRole('alert')).toHaveText(/Save again to keep it anyway/);
    await save(page).click();
    await expect.poll(() => simulator.requests('PUT /details')).toHaveLength(1);
    await expect(page.getByRole('alert')).toBeHidden();
    await expect(save(page)).toBeDisabled();
  });
});

// In the first case the search works but does not know the place, so the empty string sets up no
// failure. In the others the search or the map fails for good.
for (const [place, failing] of [
  ['Atlantis', ''],
  ['Hamburg', '/outside/geocode'],
  ['Hamburg', '/outside/maps'],
])
  test(`the phone saves ${place} at the second press when ${failing || 'nothing'} fails, with the pin as it was`, async ({
    page,
    simulator,
  }) => {
    await simulator.start();
    if (failing) await simulator.answer({ path: failing, status: 500, times: 0 });
    const phone = await PhonePage.open(page, '/en/web-view/settings/home/details/address');
    await page.getByLabel('City', { exact: true }).fill(place);
    await press(page, 'Save');
    await expect(page.getByRole('alert')).toHaveText(/Save again to keep it anyway/);
    // The note is on the page by now, so the first press has been dealt with and has sent nothing.
    expect(await simulator.requests('PUT /details')).toEqual([]);
    await press(page, 'Save');
    // The window closes after the saving, so the request can be read without a poll of its own. It
    // holds the new city together with the old latitude.
    await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
    const [{ body }] = await simulator.requests('PUT /details');
    expect(body).toMatchObject({ address: { city: place }, geolocation: { latitude: 48.1371 } });
  });
