import { openSimulatedPhone } from './phone.ts';
import { expect, test } from './support.ts';

test('the simulated phone opens only the application, and keeps its sign-in to itself', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  const app = await openSimulatedPhone(
    page,
    `?open=${encodeURIComponent("javascript:parent.document.title='taken'//")}`,
  );
  await expect(app.getByRole('heading', { name: 'Elm House' })).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('ngStorage-token'))).toBeNull();
  await page.goto('/en/main/home');
  await expect(page.getByRole('button', { name: /Ann/ })).toBeVisible();
});

test('the simulated phone of a resident without a home begins with the home setup', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'new-user' });
  const app = await openSimulatedPhone(page);
  await app.getByRole('button', { name: 'Agree' }).click();
  await expect(app.getByText('What do you want to set up?')).toBeVisible();
});

test('the simulated phone hands the links of a message back to the application', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'classic' });
  const html = '<a href="kivo://zones/1">Look at the living room</a>';
  await simulator.patch({
    inAppMessages: [{ messageId: 'm', createdAt: 1, content: { html } }],
    homes: { 7: { phones: { 5: { settings: { specialOffersEnabled: true } } } } },
  });
  const app = await openSimulatedPhone(page);
  await app.getByRole('dialog', { name: 'Message' }).frameLocator('iframe').getByRole('link').click();
  await expect(app.getByRole('slider')).toBeVisible();
});
