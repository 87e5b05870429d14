/*
 * Walks through choosing the existing heating system for a device: search a model, see whether it
 * fits, confirm it, and reach the instructions. The hook before each test starts a simulated home
 * and signs in, so a test begins by opening an address or the phone page. Failures are queued in
 * the simulator, and requests held back, before the click that triggers them. What was stored is
 * judged by the recorded PUT bodies, not only by what the screen says.
 */
import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { type Simulator, expect, expectAccessible, holdRequests, stopPageClock, test } from './support.ts';

const DEVICE = '/en/main/settings/home/rooms-and-devices/device';
const [THERMOSTAT, EXTENSION, OPTIMISER] = ['XU7250018003', 'KD7250018004', 'ZP7450018104'];

/**
 * Playwright ignores `exact` for a regular expression, so `/Linea/` counts every button whose name
 * contains the word.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/**
 * Limited to the dialog, because the page has buttons such as "Back" of its own.
 */
const inPanel = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const search = (page: Page) => page.getByRole('searchbox');
const confirm = (page: Page) => button(page, 'Confirm model selection');
const openSearch = (page: Page) => page.locator('app-installation-information [kivoButton]').first().click();
const writes = async (simulator: Simulator) => (await simulator.requests('PUT instructions')).map(({ body }) => body);

/**
 * `fill` replaces whatever was typed before, and the exact name keeps "Hestia Dial" from also
 * matching "Hestia Dial 16 A".
 */
async function pick(page: Page, model: string): Promise<void> {
  await search(page).fill(model);
  await button(page, model).click();
}

test.beforeEach(async ({ simulator }, { title }) => {
  // The title picks the home: a test with "heat pump" in its name gets `uninstalled-lumo`, the
  // others `uninstalled-classic`. Renaming a test can therefore change its data.
  await simulator.start({ fixture: title.includes('heat pump') ? 'uninstalled-lumo' : 'uninstalled-classic' });
  await simulator.signIn();
});

test('the search pages, recovers from a failure, and starts afresh for the next device', async ({
  page,
  simulator,
}) => {
  await page.goto(`${DEVICE}/${THERMOSTAT}`);
  await button(page, 'Installation Instructions').click();
  await openSearch(page);

  // This failure sits in the body, as a list of errors, so the page has to look there and not just
  // at the status.
  await simulator.answer({ method: 'POST', path: 'zarn', body: { errors: [{ message: 'busy' }] } });
  await search(page).fill('Linea');
  await button(page, 'Try again').click();
  await expect(button(page, /Linea/)).toHaveCount(25);
  await expect(button(page, /Linea/).first().locator('img')).toHaveAttribute('src', /dial-thermostat/);
  await expect(button(page, /Linea/).last().locator('img')).toHaveAttribute('src', /no-image/);
  await expect(button(page, 'I cannot find my device')).toBeHidden();
  await expectAccessible(page);
  // The first page holds 25 models and the second adds five. Only with all 30 shown does the way
  // out for a missing device appear, which is why it was hidden before.
  await button(page, 'Show more models').click();
  await expect(button(page, /Linea/)).toHaveCount(30);
  await button(page, 'I cannot find my device').click();
  await expect(heading(page, 'Couldn’t find device')).toBeVisible();
  await button(page, 'OK').click();

  await pick(page, 'Hestia Timer 7');
  await expect(heading(page, 'You selected a time programmer')).toBeVisible();
  await inPanel(page, 'Back').click();
  // Going back from a verdict keeps the search text and its results, whereas the next device below
  // must start with an empty field.
  await expect(search(page)).toHaveValue('Hestia Timer 7');
  await expect(button(page, 'Hestia Timer 7')).toBeVisible();
  await search(page).press('Escape');
  await expect(page).toHaveURL(`${DEVICE}/${THERMOSTAT}`);

  await button(page, 'Back').click();
  await page.getByText(EXTENSION).click();
  await button(page, 'Installation Instructions').click();
  await openSearch(page);
  await expect(search(page)).toHaveValue('');
  // This model can be confirmed for the thermostat in other tests; for this device it is turned
  // down, so the verdict depends on the device as well as the model.
  await pick(page, 'Hestia Dial');
  await expect(page.getByText('The Dequa is not made to replace a wired room thermostat.')).toBeVisible();
});

test('a thermostat is confirmed with its boiler, and old verdicts in the history do no harm', async ({
  page,
  simulator,
}) => {
  // The address names the confirmation step, but no model has been chosen yet. The page has to
  // offer the start of the flow, where the search can be opened.
  await page.goto(`${DEVICE}/${THERMOSTAT}/installation/SYSTEM_CONFIRMATION`);
  await openSearch(page);
  await pick(page, 'Hestia Dial 16 A');
  await expect(confirm(page)).toBeDisabled();
  await page.getByRole('checkbox').press('Space');
  await expect(confirm(page)).toBeEnabled();
  await expectAccessible(page);
  await inPanel(page, 'Back').click();

  await pick(page, 'Boreal RoomStat');
  await confirm(page).click();
  await expect(heading(page, 'Select your boiler')).toBeVisible();
  await pick(page, 'Hestia Ember 20');
  // With an array, the number and order of elements must match too: first the thermostat, then the
  // boiler.
  await expect(page.locator('app-incompatible-boiler app-system-info')).toHaveText([/RoomStat/, /Ember 20/]);
  await inPanel(page, 'Back').click();
  await pick(page, 'Boreal Compact 18');
  // The read is held so that Escape surely falls between the confirmation and its answer. The
  // confirmation must still go through and lead to the instructions.
  const letGo = await holdRequests(page, 'GET', /wizo.*instructions/);
  await confirm(page).click();
  await page.keyboard.press('Escape');
  letGo();
  await expect(button(page, 'View instructions')).toBeVisible();
  // Thermostat and boiler are stored together in a single write. Neither the first confirmation
  // alone nor the unsuitable boiler may have caused one.
  expect(await writes(simulator)).toEqual([{ systemId: 20, boilerId: 1 }]);

  // One jump over three entries, so the page has to restore the boiler selection without passing
  // through the steps between.
  await page.evaluate(() => history.go(-3));
  await expect(heading(page, 'Select your boiler')).toBeVisible();
  expect(await simulator.requests('DELETE instructions')).toHaveLength(1);

  // A pick that does not fit takes the stored instructions away.
  await inPanel(page, 'Back').click();
  await pick(page, 'Nordlicht Twin');
  await expect(heading(page, 'kivo° is not compatible')).toBeVisible();
  await inPanel(page, 'Back').click();
  await expect(search(page)).toBeVisible();
  await inPanel(page, 'Back').click();
  await expect(page.locator('app-installation-information')).toBeVisible();
});

test('a refused choice stays unconfirmed, and a failed read is no verdict', async ({ page, simulator }) => {
  // By default one request fails and the next reaches the simulator again, which lets each step
  // below be repeated with success.
  const fail = (method: string, path: string, times = 1) => simulator.answer({ method, path, status: 500, times });
  // Waiting until the heading is gone keeps the next call from taking this error for a new one.
  const dismissError = async () => {
    await expect(heading(page, 'Error')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(heading(page, 'Error')).toBeHidden();
  };
  await page.goto(`${DEVICE}/${THERMOSTAT}/installation`);
  await fail('PUT', 'temperaturesensor');
  await button(page, 'Install as temperature sensor').click();
  await button(page, 'Confirm').click();
  await dismissError();
  // The refused choice was not taken over, so the other option is still on offer.
  await button(page, 'Replace existing room thermostat').click();

  // The example in the placeholder must be a model that can be found: without its "e.g. " it is
  // typed in, and the next line expects "Hestia Dial" among the results.
  await search(page).fill((await search(page).getAttribute('placeholder'))!.replace('e.g. ', ''));
  await button(page, 'Hestia Dial').click();
  await fail('PUT', 'instructions$');
  await confirm(page).click();
  await dismissError();

  await fail('GET', 'wizo.*instructions$', 2);
  await confirm(page).click();
  // The message only needs to be in the page, as the error dialog is still open at this moment.
  await expect(page.getByText('The instructions could not be loaded')).toBeAttached();
  await dismissError();
  await button(page, 'Try again').click();
  await expect(button(page, 'View instructions')).toBeVisible();

  // After a reload the page asks for the model again. When that fails it must report an error, and
  // a retry must bring back the confirmed state.
  await fail('POST', 'zarn');
  await page.reload();
  await dismissError();
  await button(page, 'Try again').click();
  await expect(button(page, 'View instructions')).toBeVisible();
  expect(await writes(simulator)).toHaveLength(3);
});

test('in the phone app a link opens the flow for a heat pump, and closing leaves all its states', async ({
  page,
  simulator,
}) => {
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await expect(page.getByText('Living room')).toBeVisible();
  await phone.push('onDeepLink', { url: `kivo://devices/${OPTIMISER}/resume-installation` });
  await openSearch(page);
  await pick(page, 'Nordlicht Aura Classic');
  await expect(heading(page, 'kivo° is not compatible')).toBeVisible();
  await phone.goBack();
  await pick(page, 'Termavia Brezza 6');
  await confirm(page).click();
  await expect(button(page, 'View instructions')).toBeVisible();
  // One write for two picks: the incompatible model left none, and a heat pump is stored without a
  // boiler.
  expect(await writes(simulator)).toEqual([{ systemId: 51 }]);

  // A link to another device replaces the open flow, also when all its data is there before the page is drawn again.
  await stopPageClock(page);
  await phone.push('onDeepLink', { url: 'kivo://devices/XU7450018103/installation/OVERVIEW' });
  await expect(page).toHaveURL(/XU7450018103/);
  // The clock runs again only after the address has changed, so the switch to the other device
  // happens while the page's time stands still.
  await page.clock.resume();
  await openSearch(page);
  await expect(heading(page, 'Model Selection')).toBeVisible();
  await inPanel(page, 'Close').click();
  // A single "Close" leaves every step of the flow; the pattern ends at the serial number, so no
  // step may remain in the address.
  await expect(page).toHaveURL(/device\/XU7450018103$/);
});

test('a web view of its own stays below its address and closes with the flow', async ({ page }) => {
  const phone = await PhonePage.open(page, `/en/web-view/settings/installation/${THERMOSTAT}/OVERVIEW`);
  await openSearch(page);
  // The flow has to move on below the address it was opened with, not the one used inside the main
  // app.
  await expect(page).toHaveURL(new RegExp(`settings/installation/${THERMOSTAT}/SYSTEM_SELECTOR`));
  await expect(search(page)).toBeVisible();
  await inPanel(page, 'Close').click();
  await expect.poll(() => phone.payloadsOf('closeWindow')).toHaveLength(1);
});

test('an unknown device leads to the list, and a late answer does not reopen a flow that was left', async ({
  page,
  simulator,
  expectError,
}) => {
  expectError(/Could not find device XU0 /);
  await page.goto(`${DEVICE}/XU0/installation`);
  await expect(page).toHaveURL(/rooms-and-devices$/);
  await page.reload();

  await page.getByText(THERMOSTAT).click();
  await button(page, 'Installation Instructions').click();
  await openSearch(page);
  await pick(page, 'Hestia Dial');
  const letGo = await holdRequests(page, 'GET', /wizo.*instructions/);
  // Started before the click and awaited later, so that the answer cannot be missed.
  const answered = page.waitForResponse((answer) => answer.request().method() === 'GET' && /wizo/.test(answer.url()));
  await confirm(page).click();
  await page.evaluate(() => history.go(-3));
  letGo();
  await answered;
  // Gives the late answer time to take effect. Checking the address at once would pass even if the
  // flow were about to reopen.
  await simulator.pass(1000);
  await expect(page).toHaveURL(`${DEVICE}/${THERMOSTAT}`);
});
