/*
 * Plays through the invitations, the revoking of access and the deletion of accounts as a user
 * does, against a simulated backend whose state and failures the tests choose. Each test starts
 * the simulator with a fixture and signs in before it opens a page. Scripted answers have to be in
 * place before the click whose request they are meant for. What happened is read from the page
 * and, for deletions of accounts and homes, also from the requests that the simulator has
 * recorded.
 */
import type { Page, Route } from '@playwright/test';
import { PhonePage } from './phone.ts';
import { START, closeError, expect, expectAccessible, test } from './support.ts';

const PEOPLE = '/en/main/settings/home/people';
/**
 * With a plain string the whole name has to match, so "Invite" does not find "Invite people to
 * join home", nor "Delete account" the button "Delete account and home". Playwright ignores exact
 * for a regular expression, which is why the patterns below carry their own ^.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test('invites somebody after a refusal and a failure, and revokes the invitation', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  await page.goto(PEOPLE);
  await button(page, 'Invite people to join home').click();
  const email = page.getByRole('textbox', { name: 'Email address' });
  await email.fill('clara@example.org');
  await email.press('Enter');
  await expect(page.getByText('An invitation has already been sent to this email address.')).toBeVisible();
  await expect(button(page, 'Invite')).toBeDisabled();

  // The failure is used up by the first press of "Invite". The second press sends the same text
  // again and gets through, which shows that the form keeps the address after an error.
  await simulator.answer({ method: 'POST', path: 'invitations$', status: 500 });
  await email.fill('dora+home@example.org');
  await button(page, 'Invite').click();
  await closeError(page);
  await button(page, 'Invite').click();
  // The plus is escaped because it would otherwise repeat the letter before it and miss the
  // address.
  await button(page, /^dora\+home@example.org/).click();
  await expect(page.getByText('Invitation sent to dora+home@example.org on 15 Mar 2025.')).toBeVisible();
  await expectAccessible(page);

  // The list that opens meanwhile is still told of the invitation, and that answer comes last.
  const outdated = [{ token: 'old', email: 'dora+home@example.org', firstSent: START, lastSent: START }];
  let slowLoad: Route | undefined;
  // Storing the route without answering leaves the request hanging until fulfill is called below.
  // The pattern takes the list with or without a query, but not the DELETE, whose path goes on
  // after "invitations/". With times: 1, later loads reach the simulator.
  await page.route(/invitations(\?|$)/, (route) => void (slowLoad = route), { times: 1 });
  await simulator.answer({ method: 'DELETE', path: 'invitations/', delayMs: 1500 });
  await button(page, 'Revoke Invitation').click();
  await expect(button(page, /^clara@example.org/)).toBeVisible();
  await expect(button(page, /^dora/)).toHaveCount(0);
  // This needs the list to have been requested by now, otherwise slowLoad is still undefined. The
  // row for clara is visible before this answer, so the list does not wait for it.
  await slowLoad!.fulfill({ json: outdated });
  await expectAccessible(page);
  await expect(button(page, /^dora/)).toHaveCount(0);
});

test('in the phone app, removes the phone of another person, then the person', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  await PhonePage.open(page, '/en/web-view/settings/home/people');
  await button(page, /^Ben Keller/).click();
  await button(page, "Ben's phone").click();
  await expect(page.getByText('iOS (19.1)')).toBeVisible();
  // What the backend has accepted shows also when the list cannot be loaded again.
  await simulator.answer({ method: 'GET', path: '/users$', status: 500, times: 0 });
  // The list of users fails from here on, so the missing phone and later the missing person can
  // come only from what the application itself remembers of the accepted deletions.
  await button(page, 'Remove device').click();
  await button(page, 'Remove').click();
  await expect(button(page, 'Revoke access')).toBeVisible();
  await expect(button(page, "Ben's phone")).toHaveCount(0);

  await button(page, 'Revoke access').click();
  await button(page, 'Revoke').click();
  await expect(button(page, /^Ann Keller/)).toBeVisible();
  await expect(button(page, /^Ben Keller/)).toHaveCount(0);
  await expect(page).toHaveURL(/settings\/home\/people(\?|$)/);
});

test('the last account takes its home along, also when that needs several attempts', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  // This refusal is meant for the second attempt, since the first one already stops at the home
  // and does not get as far as the account.
  await simulator.answer({ method: 'DELETE', path: '/api/user$', status: 500 });
  await page.goto('/en/main/settings/home/users?expand=true');
  await expect(button(page, 'Delete account and home')).toBeVisible();
  // The home is deleted, but the answer is lost.
  await page.route(/homes\/8\?/, (route) => route.fetch().then(() => route.fulfill({ status: 500 })), { times: 1 });
  // First attempt: the home is deleted but reported as failed. Second: the home is asked for
  // again, then the account is refused. Third: both go through. That gives the five requests
  // expected below, with the home before the account every time.
  for (const fails of [true, true, false]) {
    await button(page, 'Delete account and home').click();
    await page.locator('.dialog-buttons').getByRole('button', { name: 'Delete account and home' }).click();
    if (fails) await closeError(page);
  }
  // Leaving the settings marks the end of the last attempt. Reading the requests earlier could
  // miss the final one.
  await expect(page).not.toHaveURL(/main\/settings/);
  const deleted = (await simulator.requests('DELETE')).map(({ path }) => path.split('/').slice(-2).join('/'));
  expect(deleted).toEqual(['homes/8', 'homes/8', 'api/user', 'homes/8', 'api/user']);
});

test('the home stays when somebody has joined before its last account is deleted', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'lumo' });
  await simulator.signIn();
  await page.goto(`${PEOPLE}/me`);
  await button(page, 'Delete account and home').click();
  const { users } = await simulator.world<{ users: Record<string, object> }>();
  const [lena] = Object.values(users);
  // The dialog is already open, so what it offers rests on the older state. The new user is a copy
  // of the existing one and thereby shares the home.
  await simulator.patch({
    users: { 'ben@example.org': { ...lena, id: 'ben', name: 'Ben', email: 'ben@example.org' } },
  });
  // Locators are evaluated at each use, so this one also finds the dialog that replaces the first,
  // whichever of the two roles it has.
  const dialog = page.getByRole('alertdialog').or(page.getByRole('dialog'));
  await dialog.getByRole('button', { name: 'Delete account and home' }).click();
  await expect(dialog).toContainText("You won't be able to log in");
  // The first confirmation must not have deleted anything, because the user agreed to something
  // that no longer applies.
  expect(await simulator.requests('DELETE')).toEqual([]);
  await dialog.getByRole('button', { name: 'Delete account', exact: true }).click();
  await expect(page).not.toHaveURL(/main\/settings/);
  expect((await simulator.requests('DELETE')).map(({ path }) => path.split('/').at(-1))).toEqual(['user']);
});

test('an account whose home nobody else uses any more is not deleted alone', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  await page.goto(`${PEOPLE}/me`);
  await button(page, 'Delete account').click();
  const { users } = await simulator.world<{ users: Record<string, object> }>();
  const others = Object.keys(users).filter((email) => email !== simulator.users[0].email);
  // Everybody but the signed-in user loses the home while the dialog is open, the reverse of the
  // test above.
  await simulator.patch({ users: Object.fromEntries(others.map((email) => [email, { homes: [] }])) });
  const dialog = page.getByRole('alertdialog').or(page.getByRole('dialog'));
  await dialog.getByRole('button', { name: 'Delete account', exact: true }).click();
  await expect(dialog.getByRole('button', { name: 'Delete account and home' })).toBeVisible();
  expect(await simulator.requests('DELETE')).toEqual([]);
});

test('a list that does not load can be tried again, and an unknown person leads back to it', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  await simulator.answer({ method: 'GET', path: '/users$', status: 500 });
  // The failed load is tried again with success, and as "nobody" is not among the users, the list
  // appears instead of a person.
  await page.goto(`${PEOPLE}/nobody`);
  await button(page, 'Try again').click();
  await expect(button(page, /^Ben Keller/)).toBeVisible();
});

test('a person whose page is left while the access is being revoked goes from the list', async ({
  page,
  simulator,
}) => {
  await simulator.start({ fixture: 'classic' });
  await simulator.signIn();
  await page.goto(PEOPLE);
  await button(page, /^Ben Keller/).click();
  await button(page, 'Revoke access').click();
  // Three seconds leave time to go back while the deletion is still under way.
  await simulator.answer({ method: 'DELETE', path: '/users/', delayMs: 3000 });
  await button(page, 'Revoke').click();
  await page.goBack();
  await expect(button(page, /^Ann Keller/)).toBeVisible();
  await expect(button(page, /^Ben Keller/)).toHaveCount(0);
});

test('the letter of an invitation leads the invited person into the home', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'default' });
  await simulator.signIn();
  await page.goto(`${PEOPLE}/invites/create`);
  await page.getByRole('textbox', { name: 'Email address' }).fill('noah@example.org');
  await button(page, 'Invite').click();
  await expect(button(page, /^noah@example.org/)).toBeVisible();

  await page.goto('/simulator/mail');
  // Without its stored data the browser is no longer signed in as the sender, so the link opens as
  // it would for the invited person.
  await page.evaluate(() => localStorage.clear());
  await page.getByRole('link', { name: 'Ann Keller invites you to Elm House' }).click();
  await button(page, /Noah/).click();
  await button(page, 'Join home').click();
  await button(page, 'Agree').click();
  await expect(page.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  await page.goto(PEOPLE);
  await expect(button(page, /^Noah/)).toBeVisible();
  await expect(button(page, /^noah@example.org/)).toHaveCount(0);
});
