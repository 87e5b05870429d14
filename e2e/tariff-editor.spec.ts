import { PhonePage } from './phone.ts';
import { bodies, button, day, expectBlocks, openBlock, visit } from './schedule-steps.ts';
import { closeError, expect, expectAccessible, test } from './support.ts';

const allDay = (value: number) => [{ start: '00:00', end: '24:00', value }];

test('a first tariff is entered past a failed load and a failed save', async ({ page, simulator }) => {
  await visit(page, simulator, 'settings/skills/equira-hp/tariff/edit/monday/0', { fixture: 'equira-new' });
  await expect(button(page, 'Dynamic')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'Back').click();
  await expect(page).toHaveURL(/main\/home/);

  await simulator.answer({ method: 'GET', path: 'equira[^/]*/homes/110$', status: 500 });
  await page.goto('/en/main/settings/skills/equira-hp/tariff');
  await closeError(page);
  await button(page, 'Try again').click();
  await button(page, 'Flat').click();
  const price = page.getByRole('textbox', { name: 'Cents per kWh' });
  await expect(price).toBeFocused();
  for (const [typed, notice] of [
    ['0', 'above zero'],
    ['-3', 'above zero'],
    ['2x', 'such as 28.5'],
  ]) {
    await price.fill(typed);
    await expect(page.getByRole('alert')).toContainText(notice);
    await expect(button(page, 'Save tariff')).toBeDisabled();
  }
  await expectAccessible(page);

  await price.fill('28,5');
  await simulator.answer({ method: 'PATCH', path: 'homes/110$', status: 500 });
  await price.press('Enter');
  await closeError(page);
  await button(page, 'Save tariff').dblclick();
  await expect(page).toHaveURL(/equira-hp$/);
  const tariff = { type: 'FLAT', schedule: { monday: allDay(28.5), sunday: allDay(28.5) } };
  expect(await bodies(simulator, 'PATCH homes/110')).toMatchObject([{ tariff }, { tariff }]);

  await page.getByRole('button', { name: /Flat$/ }).click();
  await button(page, 'Time of Use').click();
  await button(page, 'Back').click();
  await page.getByRole('button', { name: /Flat$/ }).click();
  await expect(price).toHaveValue('28.5');
  await button(page, 'Dynamic').click();
  await button(page, 'Save tariff').click();
  await expect(page).toHaveURL(/equira-hp$/);
  expect((await bodies(simulator, 'PATCH homes/110')).at(-1)).toEqual({ tariff: { type: 'DYNAMIC' } });
  // The page was reached from here, so the first step back leaves it.
  await page.goBack();
  await expect(page).toHaveURL(/main\/home/);
});

test('in the phone app the banner leads to a week of prices, which is sent as a whole', async ({ page, simulator }) => {
  await simulator.start({ fixture: 'equira-new' });
  const phone = await PhonePage.open(page, '/en/web-view/home');
  await page.getByText('Almost there!').click();
  await button(page, 'Time of Use').click();
  await openBlock(page, 'Monday', '00:00');
  await page.reload();
  await button(page, 'Time of Use').waitFor();
  expect(await phone.goBack()).toMatchObject({ didGoBack: true });
  await page.getByText('Almost there!').click();

  await button(page, 'Time of Use').click();
  await openBlock(page, 'Monday', '18:00');
  await button(page, 'Delete time block').dblclick();
  await button(page, 'Add time block').click();
  await page.getByRole('textbox').fill('-1,5');
  await button(page, 'Save').dblclick();
  await expectBlocks(page, 'Monday', [
    '00:00 - 06:00 10 ct',
    '06:00 - 12:00 35 ct',
    '12:00 - 14:00 -1.5 ct',
    '14:00 - 00:00 35 ct',
  ]);
  await expect(page.getByRole('button', { name: /^12:00/ })).toBeFocused();
  await button(day(page, 'Monday'), 'Copy Schedule').click();
  await button(day(page, 'Sunday'), 'Paste Schedule').click();
  await button(page, 'Save tariff').click();

  await expect(page).toHaveURL(/web-view\/home(\?|$)/);
  await expect(page.getByText('Almost there!')).toBeHidden();
  const values = (...prices: number[]) => prices.map((value) => ({ value }));
  const schedule = { monday: values(10, 35, -1.5, 35), tuesday: values(10, 35, 20), sunday: values(10, 35, -1.5, 35) };
  expect(await bodies(simulator, 'PATCH homes/110')).toMatchObject([
    { tariff: { type: 'STATIC_TIME_OF_USE', schedule } },
  ]);
  expect(await phone.goBack()).toMatchObject({ didGoBack: false });
});

test('a page that closes sends a price at once, although the prices are just being read', async ({
  page,
  simulator,
}) => {
  await visit(page, simulator, 'settings/skills/equira-hp/tariff', { fixture: 'equira-cooling' });
  await openBlock(page, 'Monday', '07:00');
  await page.getByRole('textbox').fill('27');
  await button(page, 'Save').click();
  await simulator.answer({ method: 'GET', path: 'homes/113$', delayMs: 60_000 });
  const isBeingRead = page.waitForRequest((request) => /equira.*homes\/113\b/.test(request.url()));
  await button(page, 'Save tariff').click();
  await isBeingRead;
  await page.evaluate(() => dispatchEvent(new Event('pagehide')));
  await expect.poll(() => bodies(simulator, 'PATCH homes/113')).toHaveLength(1);
});

test('Escape asks before it throws an edited tariff away', async ({ page, simulator }) => {
  await visit(page, simulator, 'home/tariff', { fixture: 'lumo' });
  const questions: string[] = [];
  page.on('dialog', (dialog) => void (questions.push(dialog.message()) === 1 ? dialog.dismiss() : dialog.accept()));
  await button(page, 'Flat').click();
  await page.keyboard.press('Escape');
  await expect.poll(() => questions).toHaveLength(1);
  await expect(page).toHaveURL(/home\/tariff$/);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/main\/home$/);
  expect(questions).toHaveLength(2);
});
