import type { Page } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { bodies, button, visit } from './schedule-steps.ts';
import { type Simulator, expect, expectAccessible, test } from './support.ts';

const heading = (page: Page, name: string) => expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
const mailedLinks = async (simulator: Simulator) =>
  (await simulator.world<{ mails: { link: string }[] }>()).mails.map(({ link }) => link);

async function enterNumber(page: Page, number: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Customer number' }).fill(number);
  await button(page, 'Continue').dblclick();
}

test('a resident links the tariff past refusals, and unlinks it past a failure', async ({ page, simulator }) => {
  await visit(page, simulator, 'settings', { fixture: 'tariff-links' });
  await button(page, 'Electricity Tariff').click();
  await button(page, 'Add electricity tariff').click();
  await enterNumber(page, '100000');
  await expect(page.getByRole('alert').getByRole('link', { name: 'contact support' })).toBeVisible();
  await expectAccessible(page);
  await simulator.answer({ method: 'POST', path: 'start-linking', status: 200, body: {} });
  await enterNumber(page, '123456');
  await expect(page.getByRole('alert')).toContainText('could not be sent');
  await simulator.forgetRequests();
  await enterNumber(page, ' 123456');
  await expect(page.getByText("We've sent an email to w•••@example.org, the email")).toBeVisible();
  expect(await bodies(simulator, 'POST start-linking')).toEqual([
    { kelbrixCustomerReference: '123456', locale: 'en', deepLinkAppContext: 'settings' },
  ]);
  await button(page, 'Retry').click();
  await expect(page.getByRole('textbox', { name: 'Customer number' })).toHaveValue(/123456/);

  await simulator.answer({ method: 'POST', path: 'complete-linking', status: 500 });
  await page.goto((await mailedLinks(simulator)).at(-1)!);
  await button(page, 'Try again').click();
  await button(page, 'Done').click();
  await button(page, 'Unlink customer number').click();
  expect(await bodies(simulator, 'PATCH account/link')).toEqual([{ homeId: 120 }]);

  const dialog = page.getByRole('dialog');
  await expect(dialog.getByRole('button')).toHaveText(['Cancel', 'Unlink customer number']);
  await simulator.answer({ method: 'DELETE', path: 'account/link', status: 504 });
  await button(dialog, 'Unlink customer number').click();
  await expect(dialog.getByRole('alert')).toContainText('could not be unlinked');
  await expect
    .poll(async () => JSON.stringify(await bodies(simulator, 'POST /log')))
    .toContain('Deleting account link');
  // The answer is lost, and what is then sent again finds nothing to delete.
  await page.route(
    /account\/link/,
    async (route) => {
      await route.fetch();
      await route.abort('connectionreset');
    },
    { times: 1 },
  );
  await button(dialog, 'Unlink customer number').click();
  await expect(button(page, 'Add electricity tariff')).toBeVisible();

  // The report of the failure has carried the log and the addresses that were visited.
  const told = JSON.stringify([await bodies(simulator, 'POST /log'), await page.evaluate('JSON.stringify(dataLayer)')]);
  expect(told).toContain('verify?token=***');
  expect(told).not.toContain('123456.user-wanda');
  const pagesNamed = (await simulator.requests()).map(({ headers }) => headers['referer']);
  expect(pagesNamed.join()).not.toContain('token=');
});

test('a new user links the tariff, signs in with the mailed link and gets a home', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'new-user' });
  await simulator.signIn();
  await page.goto('/en/home-setup/start');
  await page.getByRole('checkbox', { name: 'Electricity tariff' }).click();
  await button(page, 'Continue').click();
  await enterNumber(page, '123456');
  await heading(page, 'Check your email');

  await page.evaluate(() => localStorage.removeItem('ngStorage-token'));
  await page.goto((await mailedLinks(simulator))[0]);
  await page.getByRole('button', { name: 'Noah' }).click();
  await heading(page, 'Your tariff is linked');
  await expectAccessible(page);
  await button(page, 'Create home').dblclick();
  await expect(page).toHaveURL(/main\/home/);
  expect(await bodies(simulator, 'POST /v2/homes').then(([home]) => home)).toMatchObject({
    name: 'Home',
    address: { addressLine1: 'Uferweg 8', country: 'DEU' },
  });
  await expect.poll(() => bodies(simulator, 'PATCH account/link')).toHaveLength(1);
});

for (const [fixture, name, context] of [
  ['tariff-links', 'Wanda', 'onboarding'],
  ['new-user', 'Noah', 'settings'],
] as const)
  test(`a link of the ${context} is verified after ${name} has signed in`, async ({ page, simulator }) => {
    await simulator.start({ fixture });
    await page.goto(`/en/tariff/${context}/verify?token=cut-off`);
    await page.getByRole('button', { name }).click();
    if (name === 'Wanda') await button(page, 'No thanks').click();
    await heading(page, 'This link does not work');
    expect(await bodies(simulator, 'POST complete-linking')).toEqual([{ verificationToken: 'cut-off' }]);
  });

test('in the phone app each link that fails explains itself', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'tariff-links' });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await heading(page, 'Willow Flat');
  const links = await mailedLinks(simulator);
  // Wanda has a home by now, so the home setup would turn her away.
  links[0] = links[0].replace('/settings/', '/onboarding/');
  for (const title of [
    'This link has expired',
    'This link does not work',
    'Customer number already linked',
    'This link is for another account',
  ]) {
    await phone.push('onDeepLink', { url: `https://app.kivo.example${links.shift()}` });
    await heading(page, title);
  }
  await expect(page.getByText('w•••@example.org')).toBeVisible();
  await button(page, 'Enter customer number').click();
  await enterNumber(page, '123456');
  await expect(page.getByText("We've sent an email to w•••@example.org")).toBeVisible();
  await phone.goBack();
  await button(page, 'Back').click();
  await heading(page, 'Account Linking');
});
